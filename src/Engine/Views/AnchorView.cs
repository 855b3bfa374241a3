namespace Tidehold.Engine.Views;

/// <summary>
/// Attaches its object to a named socket of the parent's model, as "hit" or "weapon", through all the model's actions.
/// Only a window knows where that is; elsewhere the object stays where it was put.
/// </summary>
public sealed class AnchorView(string anchor) : Component
{
    public string Anchor { get; } = anchor;
}
