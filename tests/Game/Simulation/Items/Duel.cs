using System.Globalization;

namespace Tidehold.Game.Tests.Simulation.Items;

/// <summary>A hero with the passives of some items, and a foe. Both have 100 of either damage, 10,000 health and no defence.</summary>
sealed class Duel : IDisposable
{
    public const float Full = 10_000;

    /// <param name="items">Their stats are taken away again, so that the figures are the passives' alone.</param>
    public Duel(string items)
    {
        (Hero, Foe) = (Fighter(Fraction.Blue, 0), Fighter(Fraction.Red, 1));
        foreach (var item in Shelf.Parse(items))
        {
            Buy(item.itemName);
            Arena.Run(() => Hero.TakeItemStats(item.additionStats, item.multiplierStats));
        }
    }

    public Arena Arena { get; } = new();
    public HeroBase Hero { get; }
    public HeroBase Foe { get; }

    public HeroBase Fighter(Fraction side, float x) => Arena.Hero(side, x, 0, (StatsType.maxHealth, Full), (StatsType.magicalDamage, 100));

    public void Buy(string name) => Arena.Run(() =>
    {
        Hero.gold = Shelf.All[name].cumulativeCost;
        Hero.PurchaseItem(name);
    });

    public void Sell(string name) => Arena.Run(() => Hero.SellItem(name));

    public void Wait(int ticks) => Arena.Step(Hero, ticks);

    /// <summary>A normal attack of the hero, in the order in which the hero raises its callbacks. Returns what the foe lost.</summary>
    public float Attack(DamageType type = DamageType.Normal_Physical_Damage) => Loss(Foe, () =>
    {
        List<LivingEntity> targets = [Foe];
        Hero.onDealNormalDamageFirstCallback.Invoke(targets, type);
        Hero.onDealNormalDamageCallback.Invoke(targets, type);
        if (!Hero.isCalDamage) Hero.PhysicalDamageCalculation(100, 0, Hero, Foe, type);
        Hero.onAfterDealNormalDamageCallback.Invoke(targets, type);
        Hero.isCalDamage = false;
    });

    /// <summary>A magical skill of the hero for 100 %. Returns what the foe lost.</summary>
    public float Cast() => Loss(Foe, () =>
    {
        Hero.MagicalDamageCalculation(100, 0, Hero, Foe, DamageType.Skill_Magical_Damage);
        Hero.onUseSkillCallBack.Invoke([Foe], 0, "skill");
    });

    /// <summary>The foe hits the hero. Returns what the hero lost.</summary>
    public float Suffer(float damage, DamageType type = DamageType.Normal_Physical_Damage) => Loss(Hero, () =>
    {
        if (type == DamageType.Skill_Magical_Damage) Foe.MagicalDamageCalculation(0, damage, Foe, Hero, type);
        else Foe.PhysicalDamageCalculation(0, damage, Foe, Hero, type);
    });

    public void Stun() => Arena.Run(() => Hero.onAssignAbnormalStatusCallback.Invoke(Foe, AbnormalStatusType.Stun));

    /// <summary>
    /// Plays a script step by step: "attack", "crit", "cast", "stun", "use", "hit N" and "zap N" (physical and magical damage to
    /// the hero), "wait N". After "=" stands what the foe or the hero must lose by it; for "wait", what the hero must gain.
    /// </summary>
    public void Play(string script)
    {
        foreach (var (number, step) in script.Split(", ").Index())
        {
            var (words, expected) = (step.Split('=')[0].Split(' '), step.Split('=').ElementAtOrDefault(1));
            var amount = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 0;
            var outcome = words[0] switch
            {
                "attack" => Attack(),
                "crit" => Attack(DamageType.Normal_Critical_Physical_Damage),
                "cast" => Cast(),
                "hit" => Suffer(amount),
                "zap" => Suffer(amount, DamageType.Skill_Magical_Damage),
                "stun" => Loss(Hero, Stun),
                "use" => Loss(Hero, Hero.OnUseSkillItem),
                _ => 0 - Loss(Hero, () => Wait(amount)),
            };
            if (expected != null) Assert.Equal($"{number}: {step}", FormattableString.Invariant($"{number}: {string.Join(' ', words)}={outcome}"));
        }
    }

    public float Loss(LivingEntity unit, Action action)
    {
        var before = unit.Health;
        Arena.Run(action);
        return MathF.Round(before - unit.Health, 1);
    }

    public void Dispose() => Arena.Dispose();
}
