using Tidehold.Engine.Ground;

namespace Tidehold.Engine;

/// <summary>A world of objects, isolated from all other scenes.</summary>
public sealed class Scene
{
    readonly List<SceneObject> roots = [];

    internal Scene(Scenes scenes, string path)
    {
        Scenes = scenes;
        Peer = scenes.Peer;
        Path = path;
    }

    public string Path { get; }
    public Scenes Scenes { get; }
    public Peer Peer { get; }

    /// <summary>The scene's colliders: overlap queries and triggers.</summary>
    public GroundSpace Space { get; } = new();

    /// <summary>Where agents can walk here.</summary>
    public Walkable Walkable { get; } = new();

    /// <summary>False from the moment its unloading is requested.</summary>
    public bool IsLoaded { get; internal set; } = true;

    /// <summary>The objects without a parent.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Makes an object. All that <paramref name="build"/> puts on it is in place before any hook runs.</summary>
    public SceneObject Create(string name, Action<SceneObject>? build = null, SceneObject? parent = null)
    {
        var made = new SceneObject(this, name);
        made.Attach(parent);
        build?.Invoke(made);
        if (parent is not { IsBuilding: true }) made.Wake();
        return made;
    }

    /// <summary>Makes an object that carries just this component, and is named after it.</summary>
    public T Add<T>(T component) where T : Component
    {
        Create(typeof(T).Name, made => made.Add(component));
        return component;
    }

    /// <summary>Instantiates a template at a position.</summary>
    public SceneObject Create(Template template, Vector3 position = default, Quaternion? rotation = null, Action<SceneObject>? setUp = null) =>
        Create(template.Name, made =>
        {
            made.LocalPosition = position;
            made.LocalRotation = rotation ?? Quaternion.Identity;
            template.Build(made);
            setUp?.Invoke(made);
        });

    /// <summary>The first component of a kind in the scene.</summary>
    public T? Find<T>() where T : class
    {
        for (var i = 0; i < roots.Count; i++)
            if (roots[i].IsActive && roots[i].GetInChildren<T>() is { } found) return found;
        return null;
    }

    internal void Adopt(SceneObject root) => roots.Add(root);

    internal void Forget(SceneObject root) => roots.Remove(root);

    public override string ToString() => Path;
}
