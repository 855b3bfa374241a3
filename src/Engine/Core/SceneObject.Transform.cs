namespace Tidehold.Engine;

/// <summary>Where the object is: x right, y up, z ahead; yaw turns +z towards +x.</summary>
public sealed partial class SceneObject
{
    /// <summary>A component here or below follows the transform.</summary>
    bool reportsMoves;
    List<Component>? followers;

    public Vector3 LocalPosition { get; set => Place(ref field, value); }
    public Quaternion LocalRotation { get; set => Place(ref field, value); } = Quaternion.Identity;
    public Vector3 LocalScale { get; set => Place(ref field, value); } = Vector3.One;

    public Vector3 Position
    {
        get => parent == null ? LocalPosition : parent.ToWorld(LocalPosition);
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parent == null ? LocalRotation : parent.Rotation * LocalRotation;
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * value);
    }

    /// <summary>The world scale; skew from rotated parents with uneven scale is ignored.</summary>
    public Vector3 Scale
    {
        get => parent == null ? LocalScale : parent.Scale * LocalScale;
        set => LocalScale = parent == null ? value : Divide(value, parent.Scale);
    }

    /// <summary>The direction in which the object looks. Setting it to zero changes nothing.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Turn.Along(value, Rotation);
    }

    public Vector3 ToWorld(Vector3 local) => Position + Vector3.Transform(local * Scale, Rotation);

    public Vector3 ToLocal(Vector3 world) =>
        Divide(Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation)), Scale);

    /// <summary>Notifies a component whenever the object or one of its ancestors moves.</summary>
    internal void ReportMovesTo(Component follower)
    {
        (followers ??= []).Add(follower);
        ReportMoves();
    }

    void ReportMoves()
    {
        for (var at = this; at is { reportsMoves: false }; at = at.parent) at.reportsMoves = true;
    }

    void Place<T>(ref T part, T value) where T : struct, IEquatable<T>
    {
        if (part.Equals(value)) return;
        part = value;
        if (reportsMoves) ReportMove();
    }

    void ReportMove()
    {
        if (followers != null)
            foreach (var follower in followers) follower.OnMoved();
        foreach (var child in children)
            if (child.reportsMoves) child.ReportMove();
    }

    static Vector3 Divide(Vector3 value, Vector3 by) => new(
        by.X == 0 ? 0 : value.X / by.X,
        by.Y == 0 ? 0 : value.Y / by.Y,
        by.Z == 0 ? 0 : value.Z / by.Z);
}
