/*
 * Turns Bullock's death into a delayed burst: the death callback runs OnUse, which starts a
 * casting that can't be interrupted, and OnCastingDone deals the damage.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Last Ember: a moment after Bullock's death, his body bursts.</summary>
public sealed class BullockSkillPassive(Bullock bullock) : CastingSkill(bullock, SkillType.Passive, SkillTargetType.NoTarget, canInterrupt: false)
{
    [FromContent] public float rawDamage, bonusAP;

    public override void OnUse()
    {
        base.OnUse();
        targets.Clear();
        bullock.ShowEffect(bullockPassiveVfx, seconds: 3);
        OnBeginCasting();
    }

    public override void OnCastingDone()
    {
        base.OnCastingDone();
        // The position is read now and not at death, so the burst is centred on where the body is
        // by then.
        foreach (var unit in FoesWithin(bullock.Object.Position, skillRadius)) HitMagically(unit, bonusAP, rawDamage);
    }

    protected override void Install() => bullock.onEntityDeadCallback.Add(OnUse);
}
