namespace Tidehold.Game.Simulation;

/// <summary>Gatecrasher: Tazia leaps, and her axe comes down on the aimed place and sets it on fire.</summary>
public sealed class TaziaSkillUltimate(Tazia tazia) : CastingSkill(tazia, SkillType.SkillUltimate, SkillTargetType.FreeTransfromTarget), IRelocator
{
    /// <summary>The ticks of the cast in which her action starts, and in which she leaves the ground.</summary>
    const int ActionTick = 2, LeapTick = 7;

    const float LandingProbe = 0.25f;

    [FromContent] public float rawDamageBefore, bonusADBefore, rawDamageAfter, bonusADAfter, slowIntensity, areaRadius, areaOffset;
    [FromContent] public int areaDuration, knockUpDuration, burnDuration;

    Vector3 newPos;
    float fieldOffset;

    public override float AimWidth => areaRadius;

    public override bool CanUse() => tazia.IsEmpowered;

    public override void OnUse(Vector3 indicator)
    {
        OnUse(tazia.Object.Position, indicator);
        targets.Clear();
        var aimed = AimedPlace(indicator);
        fieldOffset = FreeOffset(aimed);
        newPos = aimed - tazia.Object.Forward * fieldOffset;
        OnBeginCasting();
    }

    public override void UpdateCasting()
    {
        base.UpdateCasting();
        if (!tazia.appliedCastingSkill.Contains(this)) return;
        var tick = castingDuration - castingDurationTick;
        if (tick == ActionTick) tazia.anim?.Fire(ActionNames.Ultimate);
        if (tick == LeapTick) Relocate(tazia, newPos);
    }

    public override void OnCastingDone()
    {
        base.OnCastingDone();
        var centre = tazia.Object.Position + tazia.Object.Forward * fieldOffset;
        foreach (var unit in FoesTouching(HitArea.Circle(centre, areaRadius)))
        {
            HitPhysically(unit, bonusADBefore, rawDamageBefore);
            if (unit.Object.Tag != Tags.BigMinion) tazia.Hinder(new KnockUpDebuff(unit, knockUpDuration, stunDuration: knockUpDuration));
        }
        tazia.ShakeScreens();
        var damagePerSec = (rawDamageAfter + bonusADAfter / 100 * tazia.GetCalculatedStats(StatsType.physicalDamage)) * 2;
        tazia.Spawn<TaziaUltimateArea>(TaziaUltimateArea.Template, centre, area => area.Initialize(this, damagePerSec));
        Player?.RpcTaziaUltimateVfx(centre);
    }

    public void Relocate(LivingEntity lv, Vector3 newPos) => lv.StartStepWarp(lv.Object.Position, newPos, DashSkill.DashSeconds);

    protected override void Install() => SetUsable(false);

    /// <summary>
    /// How far before the aimed place she lands. A leap into a wall would end before the first wall on its way, far from the
    /// aim, so she takes the nearest free spot of her line.
    /// </summary>
    float FreeOffset(Vector3 aimed)
    {
        for (var shift = 0f; shift <= areaOffset; shift += LandingProbe)
            foreach (var offset in (ReadOnlySpan<float>)[areaOffset - shift, areaOffset + shift])
                if (tazia.CanDashTo(aimed - tazia.Object.Forward * offset)) return offset;
        return areaOffset;
    }
}
