using Tidehold.Client.Widgets;

namespace Tidehold.Client.Overhead;

/// <summary>A text shaped for one size, in pixels.</summary>
readonly record struct Label(ShapedText Words, float Size);
