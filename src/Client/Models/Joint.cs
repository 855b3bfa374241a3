namespace Tidehold.Client.Models;

/// <summary>A bone of a model's skeleton. Its parent always comes before it.</summary>
/// <param name="At">From the parent.</param>
/// <param name="Rest">In model space, in the rest pose.</param>
public sealed record Joint(string Name, int Parent, Vector3 At, Vector3 Rest);
