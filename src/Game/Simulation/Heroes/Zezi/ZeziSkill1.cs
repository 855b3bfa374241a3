/*
 * Throws Zezi's orb on the first press and bursts it on the second; isReleased, read from
 * zezi.skill1Orb, tells the two apart. The throw goes through the WaitForAnim coroutine, and
 * AfterUseSkillState1 then opens the window for the second press. AfterUse closes the cycle: the
 * orb calls it when it bursts, and the coroutine when Zezi falls during the wind-up.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Skipping Stone: throws an orb; a second press, paid again, bursts it early. The cooldown starts with the burst.</summary>
public sealed class ZeziSkill1(Zezi zezi) : BaseSkill(zezi, SkillType.Skill1, SkillTargetType.AOETarget)
{
    public const float WindUpSeconds = 29f / 72;
    const float StartOffset = 1;
    const int DetonationWindow = 10;

    [FromContent] public float rawDamageExploded, bonusAPExploded, slowIntensityExploded, explosionRadius;
    [FromContent] public float rawDamageTrail, bonusAPTrail, slowIntensityTrail, trailRadius, orbSpeed;
    [FromContent] public int slowDurationExploded, slowDurationTrail;

    public bool isReleased => zezi.skill1Orb != null;
    public override float AimWidth => trailRadius * 2;

    /// <summary>
    /// Takes only the mana and leaves the cooldown to AfterUse, or it would run while the orb still
    /// flies.
    /// </summary>
    public override void OnSpendManaAndStartCooldown() => zezi.Mana -= manaUse;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        targets.Clear();
        if (isReleased) zezi.OnUseSkill1ToExplode();
        else zezi.Run(WaitForAnim(zezi.Object.Forward));
    }

    /// <summary>The orb has burst.</summary>
    public override void AfterUse()
    {
        SetStateCooldown(0);
        base.AfterUse();
        StartCooldown();
    }

    /// <summary>
    /// Undoes the HideAim(true) of the throw, so the aim stays hidden until the cooldown is over.
    /// </summary>
    protected override void Install() => onAfterCooldownCallback.Add(() => HideAim(false));

    IEnumerator<Wait> WaitForAnim(Vector3 direction)
    {
        zezi.isSkilling = true;
        zezi.anim?.Fire(ActionNames.Skill1);
        HideAim(true);
        // Until the orb exists isReleased is false, so a press during the wind-up would throw a
        // second one.
        SetUsable(false);
        yield return Wait.Seconds(WindUpSeconds);
        // No orb will come to call AfterUse, so it is called here and the cooldown starts all the
        // same.
        if (zezi.HasFallen)
        {
            zezi.isSkilling = false;
            SetUsable(true);
            AfterUse();
            yield break;
        }
        // The direction dates from the press, the position from now. With skillRadius 10 the orb
        // starts 1 ahead of her and is aimed at 10.
        zezi.OnInstantiateSkill1Orb(zezi.Object.Position + direction * StartOffset, zezi.Object.Position + direction * skillRadius);
        AfterUseSkillState1();
    }

    /// <summary>The orb flies: Zezi is free, and a second press bursts it.</summary>
    void AfterUseSkillState1()
    {
        zezi.isSkilling = false;
        SetStateCooldown(DetonationWindow);
        SetUsable(true);
    }

    void HideAim(bool isHidden) => Player?.TargetSendHideIndicatorSkill(null, skillIndex, isHidden);
}
