using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Double Current: a dash that hits opens a second, free one; if that hits too, Orca gets the golden dagger.</summary>
public sealed class OrcaSkill1(Orca orca) : DashSkill(orca, SkillType.Skill1)
{
    [FromContent] public float rawDamage, rawDamageDash2, bonusDamage, slowIntensity, hitWidth, rawDamageGoldenDagger, bonusADGoldenDagger;
    [FromContent] public int slowDuration, secondDashWindow, goldenDaggerDuration;

    public override float AimWidth => hitWidth;

    bool IsSecondDash => orca.Holds(BuffID_Orca_Skill1);

    public override void SetSkillIntensity(int level)
    {
        base.SetSkillIntensity(level);
        if (IsSecondDash) manaUse = 0;
    }

    /// <summary>The cooldown waits for the last dash.</summary>
    public override void OnSpendManaAndStartCooldown() => orca.Mana -= manaUse;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        targets.Clear();
        orca.anim?.Fire(IsSecondDash ? ActionNames.Dash2 : ActionNames.Dash1);
        foreach (var unit in FoesTouching(LaneAhead))
        {
            HitPhysically(unit, bonusDamage, IsSecondDash ? rawDamageDash2 : rawDamage);
            orca.Hinder(MoveSpeedBuff.ByPercent(BuffID_Orca_Skill2Slow, unit, slowIntensity, slowDuration));
        }
        Dash();
        AfterDash();
    }

    /// <summary>No further dash comes.</summary>
    public override void AfterUse()
    {
        SetStateCooldown(0);
        isActive = false;
        SetSkillIntensity(skillLevel);
        StartCooldown();
    }

    void AfterDash()
    {
        ReportHits();
        var hasHit = targets.Count > 0;
        if (IsSecondDash)
        {
            if (hasHit) orca.AddUniqueBuff(new OrcaGoldenDaggerBuff(orca, bonusADGoldenDagger, rawDamageGoldenDagger, goldenDaggerDuration));
            orca.RemoveBuff(BuffID_Orca_Skill1);
        }
        else if (hasHit)
        {
            OpenWindow();
        }
        else
        {
            AfterUse();
        }
    }

    void OpenWindow()
    {
        var window = new DurationBuff(BuffID_Orca_Skill1, orca, secondDashWindow, removeWhenDead: false);
        window.onIsExpireCallback.Add(AfterUse);
        orca.AddUniqueBuff(window);
        manaUse = 0;
        SetStateCooldown(secondDashWindow);
        orca.passiveSkill.SetActiveSkill();
        // By the clock, not by the slide's end: a slide may never start, or be cut short.
        SetUsable(false);
        orca.After(DashSeconds, () => SetUsable(true));
    }
}
