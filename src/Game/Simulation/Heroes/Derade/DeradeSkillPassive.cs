/*
 * Speeds Derade up when he moves with an enemy hero ahead of him. Install hooks OnUse to his move
 * callback, so the check runs on movement, and FacesEnemyHero does the search.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Fixed Bearing: Derade walks faster while an enemy hero is in the quarter circle before him.</summary>
public sealed class DeradeSkillPassive(Derade derade) : BaseSkill(derade, SkillType.Passive, SkillTargetType.Default)
{
    static readonly float CosineOfHalfAngle = MathF.Cos(MathF.PI / 4);

    [FromContent] public float moveSpeedUpBuffIntensity;
    [FromContent] public int moveSpeedUpBuffDuration;

    readonly List<LivingEntity> around = [];

    public override void OnUse()
    {
        if (!FacesEnemyHero()) return;
        // A running buff gets its full time back instead of being added again, so the speed
        // outlasts the last successful check by one duration.
        if (derade.GetBuffByID(BuffID_Derade_Passive_MovementSpeedUp) is DurationBuff running) running.durationTick = running.duration;
        else derade.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Derade_Passive_MovementSpeedUp, derade, moveSpeedUpBuffIntensity, moveSpeedUpBuffDuration));
    }

    protected override void Install() => derade.onMoveCallback.Add(OnUse);

    bool FacesEnemyHero()
    {
        var (from, ahead) = (derade.Object.Position, derade.Object.Forward);
        // The dot product of two unit vectors is the cosine of the angle between them, and the
        // limit is about 0.707, for 45 degrees to either side. A hero 30 degrees off gives 0.866
        // and counts; one 60 degrees off gives 0.5 and doesn't.
        foreach (var unit in LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(derade.Scene, from, derade.fraction, skillRadius, isAoe: false, around))
            if (unit is HeroBase && Vector3.Dot(Turn.Unit(unit.Object.Position - from), ahead) >= CosineOfHalfAngle) return true;
        return false;
    }
}
