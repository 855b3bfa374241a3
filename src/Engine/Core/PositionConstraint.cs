namespace Tidehold.Engine;

/// <summary>Keeps its object at the weighted mean of its sources' positions, without rotating it.</summary>
public sealed class PositionConstraint : Component, ILateUpdated
{
    readonly List<(SceneObject Object, float Weight)> sources = [];

    /// <summary>What the object follows; null once that is gone.</summary>
    public SceneObject? Source => sources.Find(static source => !source.Object.IsRemoved).Object;

    public void AddSource(SceneObject source, float weight = 1) => sources.Add((source, weight));

    public void LateUpdate()
    {
        var sum = Vector3.Zero;
        var weights = 0f;
        foreach (var (source, weight) in sources)
        {
            if (source.IsRemoved) continue;
            sum += source.Position * weight;
            weights += weight;
        }
        if (weights > 0) Object.Position = sum / weights;
    }
}
