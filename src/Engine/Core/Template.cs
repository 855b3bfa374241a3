namespace Tidehold.Engine;

/// <summary>A named recipe for scene objects. Copies bear its name, by which others find them.</summary>
public sealed record Template(string Name, Action<SceneObject> Build);
