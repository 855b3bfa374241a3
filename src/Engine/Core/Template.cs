namespace Tidehold.Engine;

/// <summary>A named recipe for scene objects. Its instances bear its name.</summary>
public sealed record Template(string Name, Action<SceneObject> Build);
