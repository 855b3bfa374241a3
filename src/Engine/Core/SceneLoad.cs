namespace Tidehold.Engine;

/// <summary>A scene load in progress.</summary>
public sealed class SceneLoad(string path, bool replacesOthers)
{
    public string Path { get; } = path;
    public bool ReplacesOthers { get; } = replacesOthers;
    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene; null when it could not be built.</summary>
    public Scene? Scene { get; internal set; }

    public IEnumerator<Wait> Wait()
    {
        yield return Engine.Wait.Until(() => IsDone);
    }
}
