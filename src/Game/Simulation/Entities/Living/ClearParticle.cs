using Tidehold.Engine.Effects;
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>Puts out the effects on a unit once its action has played for long enough.</summary>
public sealed class ClearParticle : ActionBehaviour
{
    /// <summary>The fraction of the action after which they go.</summary>
    public float timeToDestroy = 1;

    bool isClear;

    public override void Update(ActionPlayer player)
    {
        if (isClear || player.Progress < timeToDestroy) return;
        isClear = true;
        var effects = new List<EffectView>();
        player.Object.GetInChildren(effects);
        foreach (var effect in effects) effect.Remove();
    }
}
