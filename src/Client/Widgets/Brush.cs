using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>The drawing state that a widget inherits from its parents.</summary>
/// <param name="MotionScale">The part of its scale that comes from easing in or out; pictures are painted without it.</param>
readonly record struct Brush(Matrix3x2 ToPixels, Box Clip, Color Ink, float Opacity = 1, float Light = 1, float MotionScale = 1);
