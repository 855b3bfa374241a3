namespace Tidehold.Game.Simulation;

/// <summary>A template whose replicas a client keeps ready.</summary>
/// <param name="targetGameObjPath">Its name on the network.</param>
/// <param name="maxCount">How many wait.</param>
public sealed record PoolingData(string targetGameObjPath, int maxCount = 5)
{
    /// <summary>The template, once it has been found.</summary>
    public Template? targetGameObj { get; private set; }

    public void InitializeData(Peer peer)
    {
        if (targetGameObjPath.Length == 0) peer.Log.Error("Target path is empty!");
        else if ((targetGameObj = peer.Network.Templates.Find(targetGameObjPath)) == null) peer.Log.Error("Target gameobject is not found!");
    }
}
