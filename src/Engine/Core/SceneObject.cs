namespace Tidehold.Engine;

/// <summary>An object with a transform in a scene; what it is and does comes from its components.</summary>
public sealed partial class SceneObject : IRemovable
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool isBuilding = true;
    bool isShown = true;
    SceneObject? parent;
    Timer? removal;

    internal SceneObject(Scene scene, string name)
    {
        Scene = scene;
        Name = name;
    }

    public string Name { get; set; }

    /// <summary>The kind of thing that others look for, as "Tower".</summary>
    public string Tag { get; set; } = "";

    /// <summary>Which overlap queries see its colliders, 0 to 31.</summary>
    public int Layer { get; set; }

    public Scene Scene { get; internal set; }
    public bool IsRemoved { get; private set; }
    public IReadOnlyList<Component> Components => components;
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Whether the object and everything above it are shown.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>The object's own active flag. Hiding it also ends the routines on it and below.</summary>
    public bool IsShown
    {
        get => isShown;
        set
        {
            isShown = value;
            RefreshActive();
        }
    }

    /// <summary>Setting the parent keeps the world position.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set
        {
            if (value == parent) return;
            for (var above = value; above != null; above = above.parent)
                if (above == this) throw new InvalidOperationException($"{Name} can't hang below itself.");
            var (position, rotation, scale) = (Position, Rotation, Scale);
            Detach();
            Attach(value);
            (Position, Rotation, Scale) = (position, rotation, scale);
        }
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component. While the object is being built, hooks are deferred until it is complete.</summary>
    public T Add<T>(T component) where T : Component
    {
        (component.Object, component.Peer) = (this, Scene.Peer);
        components.Add(component);
        if (!isBuilding) Begin(component);
        return component;
    }

    /// <summary>Creates a child object.</summary>
    public SceneObject AddChild(string name, Action<SceneObject>? build = null) => Scene.Create(name, build, this);

    /// <summary>Removes the object and all below it: from now on they count as gone everywhere.</summary>
    public void Remove()
    {
        if (IsRemoved) return;
        MarkRemoved();
        Detach();
        Scene.Scenes.Remove(this);
    }

    /// <summary><see cref="RemoveAfter"/> was called.</summary>
    public bool HasLifetime => removal != null;

    /// <summary>Removes the object later; the first request wins.</summary>
    public void RemoveAfter(double seconds)
    {
        if (removal != null || IsRemoved) return;
        removal = Add(new DelayedRemoval()).After(seconds, Remove);
    }

    /// <summary>Keeps the object when the scenes around it are replaced.</summary>
    public void KeepAcrossScenes() => MoveTo(Scene.Scenes.Lasting);

    /// <summary>Moves the object, with all below it, into another scene.</summary>
    public void MoveTo(Scene scene)
    {
        Parent = null;
        Scene.Forget(this);
        EnterScene(scene);
        scene.Adopt(this);
    }

    internal void Attach(SceneObject? value)
    {
        parent = value;
        if (value == null) Scene.Adopt(this);
        else value.children.Add(this);
        if (reportsMoves) value?.ReportMoves();
        RefreshActive();
    }

    /// <summary>The creation hooks of everything that was built, from the top down.</summary>
    internal void Wake()
    {
        isBuilding = false;
        // A component that a hook adds has begun already.
        for (int i = 0, built = components.Count; i < built; i++) Begin(components[i]);
        for (var i = 0; i < children.Count; i++)
        {
            var count = children.Count;
            if (children[i].isBuilding) children[i].Wake();
            // A hook removed a child, and the others have moved up.
            if (children.Count < count) i = -1;
        }
    }

    internal bool IsBuilding => isBuilding;

    internal void DropComponent(Component component)
    {
        components.Remove(component);
        followers?.Remove(component);
    }

    internal void RunDestroyedHooks()
    {
        foreach (var component in components) component.Destroy();
        foreach (var child in children) child.RunDestroyedHooks();
    }

    void Begin(Component component)
    {
        component.RunHook(Hook.Created);
        component.RefreshWorking();
        Scene.Peer.Behaviours.Add(component);
    }

    void Detach()
    {
        if (parent == null) Scene.Forget(this);
        else parent.children.Remove(this);
    }

    void MarkRemoved()
    {
        IsRemoved = true;
        for (var i = 0; i < components.Count; i++) components[i].RefreshWorking();
        foreach (var child in children) child.MarkRemoved();
    }

    void EnterScene(Scene scene)
    {
        for (var i = 0; i < components.Count; i++) components[i].SwitchOff();
        Scene = scene;
        for (var i = 0; i < components.Count; i++) components[i].RefreshWorking();
        foreach (var child in children) child.EnterScene(scene);
    }

    void RefreshActive()
    {
        var active = isShown && (parent == null || parent.IsActive);
        if (active == IsActive) return;
        IsActive = active;
        for (var i = 0; i < components.Count; i++)
        {
            if (!active) components[i].StopRoutines();
            components[i].RefreshWorking();
        }
        foreach (var child in children) child.RefreshActive();
    }

    public override string ToString() => Name;

    sealed class DelayedRemoval : Component;
}
