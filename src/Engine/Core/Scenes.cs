using Tidehold.Engine.Ground;

namespace Tidehold.Engine;

/// <summary>The scenes of a peer: those it knows how to build, and those that are loaded.</summary>
public sealed class Scenes
{
    readonly Dictionary<string, Action<Scene>> builders = [];
    readonly List<Scene> loaded = [];
    readonly List<SceneLoad> loads = [];
    readonly Queue<SceneObject> removedObjects = [];
    readonly Queue<Component> removedComponents = [];

    internal Scenes(Peer peer)
    {
        Peer = peer;
        Lasting = new Scene(this, "Lasting");
        Active = Lasting;
    }

    public Peer Peer { get; }

    /// <summary>Holds what outlives every change of scene.</summary>
    public Scene Lasting { get; }

    /// <summary>The default scene for new objects.</summary>
    public Scene Active { get; set; }

    /// <summary>The loaded scenes, oldest first.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Whether a load has been started and is not finished yet.</summary>
    public bool IsLoading => loads.Count > 0;

    /// <summary>Registers a scene's builder under its path.</summary>
    public void Define(string path, Action<Scene> build) => builders[path] = build;

    /// <summary>Starts loading a scene; it is ready in one of the next frames.</summary>
    public SceneLoad Load(string path, bool replaceOthers = true)
    {
        if (!builders.ContainsKey(path)) throw new ArgumentException($"No scene '{path}' is defined; known are {string.Join(", ", builders.Keys)}.");
        var load = new SceneLoad(path, replaceOthers);
        loads.Add(load);
        return load;
    }

    /// <summary>Removes a scene with all that is in it.</summary>
    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        scene.IsLoaded = false;
        foreach (var root in scene.Roots.ToArray()) root.Remove();
        if (Active == scene) Active = loaded.Count > 0 ? loaded[0] : Lasting;
    }

    /// <summary>Moves the agents, then raises the triggers' enter and leave events.</summary>
    internal void StepGround(float seconds)
    {
        StepGround(Lasting, seconds);
        for (var i = 0; i < loaded.Count; i++) StepGround(loaded[i], seconds);
    }

    void StepGround(Scene scene, float seconds)
    {
        try
        {
            scene.Walkable.Step(seconds);
            foreach (var crossing in scene.Space.Step()) Collider.Raise(crossing);
        }
        catch (Exception e)
        {
            Peer.Log.Failure($"The ground step of {scene}", e);
        }
    }

    internal void FinishLoads()
    {
        if (loads.Count == 0) return;
        var due = loads.ToArray();
        loads.Clear();
        foreach (var load in due) Finish(load);
    }

    void Finish(SceneLoad load)
    {
        if (load.ReplacesOthers)
            foreach (var old in loaded.ToArray()) Unload(old);
        var scene = new Scene(this, load.Path);
        loaded.Add(scene);
        if (load.ReplacesOthers) Active = scene;
        try
        {
            builders[load.Path](scene);
            load.Scene = scene;
        }
        catch (Exception e)
        {
            Peer.Log.Failure($"Building the scene {load.Path}", e);
            Unload(scene);
        }
        load.IsDone = true;
    }

    internal void Remove(SceneObject target) => removedObjects.Enqueue(target);

    internal void Remove(Component target) => removedComponents.Enqueue(target);

    /// <summary>Runs the destruction hooks; what they remove goes in the same frame.</summary>
    internal void FinishRemovals()
    {
        if (removedObjects.Count == 0 && removedComponents.Count == 0) return;
        while (removedComponents.Count > 0 || removedObjects.Count > 0)
        {
            if (removedComponents.TryDequeue(out var component))
            {
                component.Destroy();
                component.Object.DropComponent(component);
            }
            else
            {
                removedObjects.Dequeue().RunDestroyedHooks();
            }
        }
        Peer.Behaviours.ForgetRemoved();
    }

    internal void UnloadAll()
    {
        foreach (var scene in loaded.ToArray()) Unload(scene);
        // Scenes go first: their objects' hooks may still use the lasting ones.
        FinishRemovals();
        foreach (var root in Lasting.Roots.ToArray()) root.Remove();
        FinishRemovals();
    }
}
