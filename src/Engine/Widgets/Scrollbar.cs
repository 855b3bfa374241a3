namespace Tidehold.Engine.Widgets;

/// <summary>A value from 0 to 1 on a line.</summary>
public sealed class Scrollbar : Slider;
