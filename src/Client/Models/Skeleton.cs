namespace Tidehold.Client.Models;

/// <summary>The joints of a model. Number 0 is the root, on the ground under it.</summary>
public sealed class Skeleton
{
    readonly List<Joint> joints = [new Joint("root", -1, Vector3.Zero, Vector3.Zero)];
    readonly Dictionary<string, int> numbers = new() { ["root"] = 0 };

    /// <summary>Builds the joints and the right twins of the left ones. Unknown names are reported.</summary>
    public Skeleton(Dictionary<string, JointFile> files, Action<string, string> report)
    {
        foreach (var (name, file) in files)
        {
            if (!numbers.TryGetValue(file.On, out var parent))
            {
                report($"joints.{name}.on", $"there is no joint '{file.On}' above it");
                continue;
            }
            Add(name, parent, file.At);
            if (name.EndsWith('L') && !files.ContainsKey(Twin(name)))
                Add(Twin(name), numbers.GetValueOrDefault(Twin(file.On), parent), file.At with { X = -file.At.X });
        }
    }

    public IReadOnlyList<Joint> Joints => joints;

    /// <summary>The joint's number, or -1.</summary>
    public int Find(string name) => numbers.GetValueOrDefault(name, -1);

    /// <summary>The same joint on the other side of the body, or itself.</summary>
    public int FindTwin(string name) => numbers.TryGetValue(Twin(name), out var twin) ? twin : Find(name);

    void Add(string name, int parent, Vector3 at)
    {
        numbers[name] = joints.Count;
        joints.Add(new Joint(name, parent, at, joints[parent].Rest + at));
    }

    static string Twin(string name) => name[^1] switch
    {
        'L' => name[..^1] + "R",
        'R' => name[..^1] + "L",
        _ => name,
    };
}
