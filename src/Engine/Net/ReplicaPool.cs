namespace Tidehold.Engine.Net;

/// <summary>Keeps a client's replicas of one template ready.</summary>
/// <param name="Take">Gives a hidden replica, which is then placed, filled and shown.</param>
/// <param name="Return">Gets a replica that the server has removed.</param>
public sealed record ReplicaPool(Func<SceneObject> Take, Action<SceneObject> Return);
