using Tidehold.Client.Widgets;

namespace Tidehold.Client.Overhead;

/// <summary>Words that were laid for one size, in pixels.</summary>
readonly record struct Label(ShapedText Words, float Size);
