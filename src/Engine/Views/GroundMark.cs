namespace Tidehold.Engine.Views;

public enum GroundShape
{
    Ring,
    Lane,
    Cone,
}

/// <summary>
/// A shape painted on the ground around its object, ahead of it where it has a direction. Only a window draws it.
/// </summary>
/// <param name="length">How far it reaches from the object.</param>
/// <param name="width">A lane's width; a cone's at its far end.</param>
public sealed class GroundMark(GroundShape shape, float length, float width = 0) : Component
{
    public GroundShape Shape { get; } = shape;
    public float Length { get; } = length;
    public float Width { get; } = width;
    public Vector4 Color { get; set; } = Vector4.One;

    protected override void OnSwitched(bool isOn)
    {
        var shown = Peer.State<ShownMarks>().All;
        if (isOn) shown.Add(this);
        else shown.Remove(this);
    }
}
