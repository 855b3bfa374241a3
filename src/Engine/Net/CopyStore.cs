namespace Tidehold.Engine.Net;

/// <summary>Keeps a client's copies of one template ready.</summary>
/// <param name="Take">Gives a hidden copy, which is then placed, filled and shown.</param>
/// <param name="Return">Gets a copy that the server has removed.</param>
public sealed record CopyStore(Func<SceneObject> Take, Action<SceneObject> Return);
