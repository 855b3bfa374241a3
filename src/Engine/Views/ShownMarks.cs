namespace Tidehold.Engine.Views;

/// <summary>The marks on a peer's ground that are switched on, for whoever paints them.</summary>
public sealed class ShownMarks
{
    public List<GroundMark> All { get; } = [];
}
