namespace Tidehold.Engine.Views;

/// <summary>
/// Holds its object at a named place of the model above it, as "hit" or "weapon", through all the model's actions.
/// Only a window knows where that is; elsewhere the object stays where it was put.
/// </summary>
public sealed class AnchorView(string anchor) : Component
{
    public string Anchor { get; } = anchor;
}
