using System.Runtime.CompilerServices;

namespace Tidehold.Engine;

/// <summary>Finding components on the object, above and below it. What was removed is never found.</summary>
public sealed partial class SceneObject
{
    // Inlined, the type test is a comparison; in shared generic code it is a call into the runtime.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsRemoved) return found;
        return null;
    }

    /// <summary>The nearest one on the object itself or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at != null; at = at.parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first one on the object or below it, in tree order, among active objects.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < children.Count; i++)
            if (children[i].IsActive && children[i].GetInChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds all of them on the object and below it to a list, in tree order, among active objects.</summary>
    public void GetInChildren<T>(List<T> results) where T : class
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsRemoved) results.Add(found);
        for (var i = 0; i < children.Count; i++)
            if (children[i].IsActive) children[i].GetInChildren(results);
    }

    /// <summary>The first object below this one with a name.</summary>
    public SceneObject? Child(string name)
    {
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Name == name) return children[i];
            if (children[i].Child(name) is { } found) return found;
        }
        return null;
    }
}
