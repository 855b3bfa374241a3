namespace Tidehold.Client.Models;

/// <summary>A point that a model bends at. Its parent always comes before it.</summary>
/// <param name="At">From the parent.</param>
/// <param name="Rest">In the model, while nothing is bent.</param>
public sealed record Joint(string Name, int Parent, Vector3 At, Vector3 Rest);
