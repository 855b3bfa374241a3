namespace Tidehold.Client.Models;

/// <summary>A thing that can be drawn: its joints, its actions and its named places.</summary>
public sealed class GameModel
{
    static readonly char[] digits = [.. "0123456789"];

    readonly Dictionary<string, (int Joint, Vector3 At)> anchors = [];
    readonly Dictionary<string, Pose> poses = [];

    internal GameModel(string name, ModelFile file, Skeleton skeleton, Paints paints)
    {
        (Name, File, Skeleton, Paints) = (name, file, skeleton, paints);
        foreach (var (anchor, place) in file.Anchors) anchors[anchor] = (skeleton.Find(place.On), place.At);
        foreach (var (action, pose) in file.Poses) poses[action] = new Pose(pose, skeleton);
    }

    public string Name { get; }
    public Skeleton Skeleton { get; }
    public IReadOnlyDictionary<string, Pose> Poses => poses;
    public IReadOnlyDictionary<string, (int Joint, Vector3 At)> Anchors => anchors;

    internal ModelFile File { get; }
    internal Paints Paints { get; }

    /// <summary>The pose of an action. A model without a second attack shows its first, and one without the action stands idle.</summary>
    public Pose? Find(string action) =>
        poses.GetValueOrDefault(action) ?? poses.GetValueOrDefault(action.TrimEnd(digits)) ?? poses.GetValueOrDefault("idle");

    /// <summary>Builds and paints the mesh. This takes a while: ask the library, which keeps it.</summary>
    internal ModelMesh Build(Detail detail)
    {
        var builder = new MeshBuilder(Skeleton);
        foreach (var part in File.Parts) builder.Add(part, detail);
        new VertexPainter(builder, Paints, File.Ground).Paint();
        return new ModelMesh([.. builder.Vertices], [.. builder.Triangles.Select(i => checked((ushort)i))]);
    }
}
