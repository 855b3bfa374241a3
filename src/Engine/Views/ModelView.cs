namespace Tidehold.Engine.Views;

/// <summary>How an object looks. Game code sets it wherever it runs; only a window draws it.</summary>
public sealed class ModelView : Component
{
    readonly List<string> marks = [];

    /// <summary>The model's name in content/models.</summary>
    public string Model { get; set; } = "";

    /// <summary>The action that it shows. A change is cross-faded.</summary>
    public string Pose { get; set; } = "idle";

    /// <summary>How far the action has gone: 0 to 1, and on where it repeats.</summary>
    public float PoseTime { get; set; }

    /// <summary>A pose that it repeats whatever its unit does; null to follow the unit's actions.</summary>
    public string? ForcedPose { get; set; }

    public ViewSide Side { get; set; }

    /// <summary>Heroes get the full rim of light and a stronger outline.</summary>
    public bool IsHero { get; set; }

    /// <summary>The radius that heroes are drawn outside of; 0 for what makes room for them by itself.</summary>
    public float Spacing { get; set; }

    /// <summary>The player's own hero.</summary>
    public bool IsMine { get; set; }

    /// <summary>Draws a hero's shape in the side's colour where something tall hides it.</summary>
    public bool ShowsBehindScenery { get; set; } = true;

    /// <summary>The model's size alone; the object stays as it is.</summary>
    public float Size { get; set; } = 1;


    /// <summary>Sets or clears a named state that changes how the model is drawn, such as being frozen.</summary>
    public void Mark(string name, bool isOn)
    {
        if (!isOn) marks.Remove(name);
        else if (!HasMark(name)) marks.Add(name);
    }

    public bool HasMark(string name) => marks.Contains(name);
}
