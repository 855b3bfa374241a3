namespace Tidehold.Engine.Timelines;

/// <summary>
/// Callbacks for an action of one unit. <see cref="Exit"/> always comes, also for an action that was asked for
/// and never began, so whatever waits for its end is freed.
/// </summary>
public abstract class ActionBehaviour
{
    public virtual void Enter(ActionPlayer player) { }

    /// <summary>Every frame while the action plays; <see cref="ActionPlayer.Progress"/> tells how far it is.</summary>
    public virtual void Update(ActionPlayer player) { }

    public virtual void Exit(ActionPlayer player) { }
}
