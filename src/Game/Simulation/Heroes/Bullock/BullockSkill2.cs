/*
 * Toggles a mode in which Bullock's attacks are paid for in mana and turned into magical hits that
 * jump from foe to foe. Install hooks it to his attack and death callbacks, and Switch is the one
 * place that turns the mode on or off. An attack first passes OnBeginAttack, which takes the mana,
 * and then OnAttack, which deals the damage. From there Hit and OnChainAttack call each other
 * until the jumps or the fresh foes run out.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Chain Furnace: while it is on, Bullock's attacks cost mana, deal magical damage and jump to further foes.</summary>
public sealed class BullockSkill2(Bullock bullock) : BaseSkill(bullock, SkillType.Skill2, SkillTargetType.NoTarget, isStopWhenUse: false)
{
    /// <summary>A jump looks at so many of the nearest, the one that it leaves among them.</summary>
    const int JumpCandidates = 3;

    [FromContent] public float rawDamage, bonusAP, criticalBonusAP, manaUseWhenAttack, attackSpeedUpIntensity, jumpRadius;
    [FromContent] public int jumpCount;

    /// <summary>
    /// The first holds whom the chains have hit since the last strike, so that they don't return to
    /// them; the second is a working list for the search.
    /// </summary>
    readonly List<LivingEntity> damagedTargets = [], around = [];

    /// <summary>An attack was paid for. It is never cleared, so the shot that finds too little mana still jumps.</summary>
    bool canUseSkill;

    public bool isToggleUseSkill { get; private set; }

    public override bool ReplacesAttack => isToggleUseSkill;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        Switch(!isToggleUseSkill);
        bullock.anim?.Fire(ActionNames.Skill2);
        AfterUse();
    }

    protected override void Install()
    {
        bullock.onDealNormalDamageCallback.Add(OnAttack);
        bullock.onBeginAttackCallback.Add(OnBeginAttack);
        bullock.onEntityDeadCallback.Add(OnDead);
    }

    void OnDead() => Switch(isOn: false);

    void Switch(bool isOn)
    {
        // Death and lack of mana both ask for off, whether it is on or not; without this they
        // would repeat the buff removal and the messages.
        if (isToggleUseSkill == isOn) return;
        isToggleUseSkill = isOn;
        // The buff has no end of its own, so turning off must remove it. Bullock.isSkill2Active
        // also reads it to choose the hand that shots leave from.
        if (isOn) bullock.AddUniqueBuff(new AttackSpeedBuff(BuffID_Bullock_Skill2BuffAttackSpeedUp, bullock, attackSpeedUpIntensity, DurationBuff.Endless));
        else bullock.RemoveBuff(BuffID_Bullock_Skill2BuffAttackSpeedUp);
        bullock.attackEntityPrefab = isOn ? bullock.attack2EntityPrefab : bullock.shots[nameof(bullock.attackEntityPrefab)];
        bullock.anim?.Set(ActionNames.IsEmpowered, isOn);
        Player?.TargetSendActiveSkillActive(null, skillIndex - 1, isOn);
    }

    void OnBeginAttack(List<LivingEntity> aimedAt)
    {
        if (!isToggleUseSkill || bullock.Mana < manaUseWhenAttack) return;
        bullock.Mana -= manaUseWhenAttack;
        Player?.RpcBullockAttackSet2VFX(bullock.Object, aimedAt[0].Object, isBullock: true);
        canUseSkill = true;
    }

    void OnAttack(List<LivingEntity> struck, DamageType type)
    {
        // A flag that is already set keeps this from dealing damage again; it is set below once
        // the hits are dealt.
        if (struck.Count == 0 || !isToggleUseSkill || bullock.isCalDamage || !canUseSkill) return;
        damagedTargets.Clear();
        foreach (var unit in struck) Hit(unit, jumpCount, isCritical: type == DamageType.Normal_Critical_Physical_Damage);
        bullock.isCalDamage = true;
        // Having exactly the cost left also ends the mode: at 20 a shot, 60 mana falls to 40 and
        // it stays on, then to 20 and it goes off.
        if (bullock.Mana <= manaUseWhenAttack) Switch(isOn: false);
    }

    /// <summary>
    /// The jumps keep the critical result of the strike that began them. A jumpCount of 2 lets one
    /// struck foe lead to two more, with 2, 1 and then 0 jumps left.
    /// </summary>
    void Hit(LivingEntity unit, int jumpsLeft, bool isCritical)
    {
        var type = isCritical ? DamageType.Normal_Critical_Magical_Damage : DamageType.Normal_Magical_Damage;
        bullock.DealMagical(unit, isCritical ? criticalBonusAP : bonusAP, rawDamage, type);
        damagedTargets.Add(unit);
        OnChainAttack(unit, jumpsLeft, isCritical);
    }

    void OnChainAttack(LivingEntity from, int times, bool isCritical)
    {
        if (times < 1) return;
        // Foes that can't be targeted are dropped before the three are taken, so they use up no
        // place. If those three have all been hit, the chain ends, even with others in range.
        var next = LivingEntity.GetAllLivingEntitiesOfOpponentInRadius(bullock.Scene, from.Object.Position, bullock.fraction, jumpRadius, isAoe: true, around)
            .Where(CanTarget).Take(JumpCandidates).FirstOrDefault(unit => !damagedTargets.Contains(unit));
        if (next == null) return;
        // The next hit is a callback given to the shot. The prefab is read anew per jump, so jumps
        // made after the mode goes off use the ordinary one.
        bullock.InstantiateAttackToTarget(unit => Hit(unit, times - 1, isCritical), next, from.Object, bullock.attackEntityPrefab!);
        Player?.RpcBullockAttackSet2VFX(from.Object, next.Object, isBullock: false);
    }
}
