using System.Diagnostics.CodeAnalysis;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Every blow in a match. The one who deals it calls one of the two calculations.</summary>
public partial class LivingEntity
{
    /// <summary>Defence of this size halves the damage.</summary>
    public const float HalvingDefence = 600;

    /// <summary>The current hit: a percentage of the attacker's stat, and a flat part.</summary>
    public float additionPercent, additionDamage;

    /// <summary>The damage of the current hit before shields. Callbacks may change it.</summary>
    public float damageDeal;

    /// <summary>A callback has dealt the current normal attack's damage itself. Until cleared, hits pass all shields.</summary>
    public bool isCalDamage;

    /// <summary>The unit was killed in this life.</summary>
    public bool isKilledFunctionRun;

    /// <summary>Client: the damage that the bars show as just received.</summary>
    public float damageRecieve;

    int hitsInProgress;

    /// <summary>Hurts a unit by a percentage of this one's attack damage and a flat amount.</summary>
    public void DealPhysical(LivingEntity target, float percent, float flat, DamageType type) =>
        PhysicalDamageCalculation(percent, flat, this, target, type);

    /// <summary>The same by its ability power.</summary>
    public void DealMagical(LivingEntity target, float percent, float flat, DamageType type) =>
        MagicalDamageCalculation(percent, flat, this, target, type);

    /// <summary>Deals damage that follows from the attacker's attack damage. Returns it as it was before shields.</summary>
    public float PhysicalDamageCalculation(float additionPercent, float additionDamage, LivingEntity? attacker, LivingEntity? receiver, DamageType damageType)
    {
        if (!CanHit(attacker, receiver)) return 0;
        var outer = BeginHit(additionPercent, additionDamage);
        onChangeVaribleBeforeCalDamageCallback.Invoke(receiver, damageType);

        if (IsTower(receiver)) damageType = HitRule.WithoutCritical(damageType);
        var rule = HitRule.Physical(damageType);
        var damage = RawDamage(attacker, StatsType.physicalDamage, rule.Formula);
        if (rule.Formula is HitFormula.Defended or HitFormula.Critical)
            damage -= damage * Reduction(attacker, receiver, StatsType.physicalDefensePiercing, StatsType.physicalDefense) / 100;
        if (rule.Formula == HitFormula.Critical)
            damage *= 1 - receiver.multiplierStats[StatsType.criticalDefenseDamage] / 100;

        return FinishHit(receiver, damage, damageType, rule, StatsType.harvest, passesMagicShield: true, outer);
    }

    /// <summary>Deals damage that follows from the attacker's ability power. Returns it as it was before shields.</summary>
    public float MagicalDamageCalculation(float percent, float addition, LivingEntity? attacker, LivingEntity? receiver, DamageType damageType)
    {
        if (!CanHit(attacker, receiver)) return 0;
        var outer = BeginHit(percent, addition);
        // Only skills: raised for everything, it would trigger item effects that are meant for physical hits.
        if (damageType is DamageType.Skill_Magical_Damage or DamageType.Skill_True_Magical_Damage)
            onChangeVaribleBeforeCalDamageCallback.Invoke(receiver, damageType);

        if (IsTower(receiver)) damageType = DamageType.Normal_Magical_Damage;
        var rule = HitRule.Magical(damageType);
        var damage = RawDamage(attacker, StatsType.magicalDamage, rule.Formula);
        if (rule.Formula == HitFormula.Defended)
            damage -= damage * Reduction(attacker, receiver, StatsType.magicalDefensePiercing, StatsType.magicalDefense) / 100;
        if (rule.Formula == HitFormula.Critical)
            damage *= 1 - receiver.GetCalculatedStats(StatsType.criticalDefenseDamage) / 100;

        return FinishHit(receiver, damage, damageType, rule, StatsType.vampireHarvest, passesMagicShield: false, outer);
    }

    static bool IsTower(LivingEntity unit) => unit.Object.Tag == Tags.Tower;

    bool CanHit([NotNullWhen(true)] LivingEntity? attacker, [NotNullWhen(true)] LivingEntity? receiver) =>
        this.IsLive() && attacker.IsLive() && receiver.IsLive() && !receiver.IsDead && !receiver.Holds(BuffID_Immortal) && !IsMatchOver;

    /// <summary>The whole hit before any defence.</summary>
    float RawDamage(LivingEntity attacker, StatsType attack, HitFormula formula)
    {
        var damage = attacker.GetCalculatedStats(attack);
        if (formula is HitFormula.Critical or HitFormula.TrueCritical)
            damage = damage * attacker.GetCalculatedStats(StatsType.criticalMultiplier) / 100;
        return additionDamage + damage * additionPercent / 100;
    }

    /// <summary>What the receiver's defence takes off, in percent.</summary>
    static float Reduction(LivingEntity attacker, LivingEntity receiver, StatsType piercing, StatsType defence)
    {
        var flat = attacker.normalStats[piercing] + attacker.additionStats[piercing];
        var left = MathF.Max(receiver.GetCalculatedStats(defence) - flat, 0);
        return MathF.Max(left / (left + HalvingDefence) * 100 - attacker.multiplierStats[piercing], 0);
    }

    HitValues BeginHit(float percent, float addition)
    {
        var outer = new HitValues(additionPercent, additionDamage, damageDeal);
        (additionPercent, additionDamage) = (percent, addition);
        hitsInProgress++;
        return outer;
    }

    float FinishHit(LivingEntity receiver, float damage, DamageType type, HitRule rule, StatsType lifesteal, bool passesMagicShield, HitValues outer)
    {
        damageDeal = damage;
        var isTaken = Land(receiver, type, rule, lifesteal, passesMagicShield);
        var dealt = isTaken ? damageDeal : 0;
        // A callback that strikes on its own must not change the hit that triggered it.
        if (--hitsInProgress > 0) (additionPercent, additionDamage, damageDeal) = outer;
        return dealt;
    }

    bool Land(LivingEntity receiver, DamageType type, HitRule rule, StatsType lifesteal, bool passesMagicShield)
    {
        onCalBeforeDealDamageCallback.Invoke(receiver, damageDeal, type);
        receiver.onCalBeforeGetDamageCallback.Invoke(this, damageDeal, type);
        if (HitRule.IsReported(type)) onDealDamageCallback.Invoke(receiver, damageDeal, type);
        // A further blow of a callback's may have been the last one.
        if (receiver.IsDead) return false;

        var stolenPercent = rule.Heals && !IsTower(receiver) && !IsDead ? GetCalculatedStats(lifesteal) : 0;
        if (stolenPercent != 0) Health += GetCalculatedStats(StatsType.healingRate) * (damageDeal * stolenPercent / 100);

        var left = damageDeal;
        if (rule.IsShielded && !isCalDamage)
        {
            if (!passesMagicShield && receiver.MagicShield > 0) receiver.MagicShield -= Absorb(receiver.MagicShield, ref left);
            if (receiver.DamageShield > 0) receiver.DamageShield -= Absorb(receiver.DamageShield, ref left);
        }
        receiver.onCalledBeforeGetDamage.Invoke(this, left, type);

        // A callback may have saved the receiver.
        if (receiver.Holds(BuffID_Immortal)) return false;
        receiver.Health -= left;
        receiver.onGetDamageCallback.Invoke(this, damageDeal, type);
        if (!receiver.IsDead || receiver.isKilledFunctionRun || receiver.onKilledCallback.IsEmpty) return true;
        receiver.isKilledFunctionRun = true;
        receiver.onKilledCallback.Invoke(this);
        return true;
    }

    static float Absorb(float shield, ref float damage)
    {
        var absorbed = MathF.Min(shield, damage);
        damage -= absorbed;
        return absorbed;
    }

    /// <summary>Shows the numbers to the players on both ends of a blow.</summary>
    void ReportDamage(LivingEntity attacker, float damage, DamageType type)
    {
        var id = netController?.NetId ?? 0;
        if (attacker.IsLive() && attacker is HeroBase hero)
        {
            if (!heroSubscripter.Contains(hero)) heroSubscripter.Add(hero);
            hero.Player?.TargetSendDamagePop(null, damage, Object.Position, type, id);
        }
        if (!Object.IsActive || Player == null) return;
        Player.TargetSendDamageReceivingPop(null, damage, Object.Position, type, id);
        bars?.SetDamageBar();
    }

    readonly record struct HitValues(float Percent, float Addition, float Damage);
}
