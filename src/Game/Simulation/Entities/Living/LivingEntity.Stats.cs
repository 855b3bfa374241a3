namespace Tidehold.Game.Simulation;

/// <summary>The unit's numbers: what it is by kind and level, and what items and buffs add.</summary>
public partial class LivingEntity
{
    /// <summary>In percent.</summary>
    public const float CooldownCap = 40, ResistanceCap = 80;

    public const int MaxLevel = 15;

    /// <summary>The kind's numbers at level 0.</summary>
    public BasicStatDatabase? dataBase;
    public BasicStatDatabase? statsUpOnLevelUpDatabase;

    /// <summary>The kind's numbers as they were at the start; never written.</summary>
    public BasicStats originalStats = new();

    /// <summary>What a hero gains with each level.</summary>
    public BasicStats statsUpOnLevelUp = new();

    /// <summary>Base and level together. Two slots hold the current health and mana.</summary>
    public BasicStats normalStats = new();

    /// <summary>Flat additions. Two slots hold the current shields.</summary>
    public BasicStats additionStats = new();

    /// <summary>Additions in percent.</summary>
    public BasicStats multiplierStats = new();

    /// <summary>How far healing can be reduced, in percent: -70 leaves 30 %. 0 without a reduction.</summary>
    public float maxReduceHealthRegen;

    float walkSpeedOfItems;
    bool areStatsDirty;
    float[]? sentStats;
    (float, float, float, float) sentStrength;

    /// <summary>The effective value of a stat.</summary>
    public float GetCalculatedStats(StatsType type)
    {
        var normal = normalStats[type];
        var addition = additionStats[type];
        var multiplier = multiplierStats[type];
        return type switch
        {
            StatsType.walkSpeed => (normal + addition) * (multiplier + 100) / 100 * UsualWalkSpeed / UsualWalkStat,
            StatsType.cooldown => MathF.Min(normal + addition + multiplier, CooldownCap),
            StatsType.resistance => MathF.Min(normal + addition + multiplier, ResistanceCap),
            StatsType.harvest or StatsType.vampireHarvest or StatsType.criticalRate or StatsType.criticalMultiplier
                or StatsType.criticalDefenseDamage => normal + addition + multiplier,
            StatsType.healingRate => (MathF.Max(multiplier, maxReduceHealthRegen) + 100) / 100,
            _ => (normal + addition) * (multiplier + 100) / 100,
        };
    }

    public string GetDatabaseStatsName() => dataBase?.name ?? "";

    /// <summary>Gives a unit other than a hero the numbers of a level. It keeps its share of health.</summary>
    public void CalculateLevelUpStat(int level)
    {
        if (dataBase == null) return;
        var share = GetHealthPercent();
        if (share == 0) share = 1;
        normalStats = new BasicStats(dataBase.stats.stats);
        if (statsUpOnLevelUpDatabase == null) return;
        for (var i = 0; i < BasicStats.Count; i++)
            normalStats.stats[i] += statsUpOnLevelUpDatabase.stats.stats[i] * level;
        entityLevel = level;
        if (Health > 0) Health = share * GetCalculatedStats(StatsType.maxHealth);
    }

    public virtual void OnEntityLevelUp()
    {
        if (entityLevel < MaxLevel) entityLevel++;
        onEntityLevelUpCallback.Invoke();
    }

    /// <summary>Adds what an item gives. Health and mana keep their shares of the new maxima.</summary>
    public void AddItemStats(BasicStats addition, BasicStats multiplier) => ChangeItemStats(addition, multiplier, sign: 1);

    /// <summary>Takes back what an item gave.</summary>
    public void TakeItemStats(BasicStats addition, BasicStats multiplier) => ChangeItemStats(addition, multiplier, sign: -1);

    /// <summary>Sends the hero's stats at the end of the tick, if they have changed.</summary>
    public void SendHeroStats() => areStatsDirty = true;

    void FlushHeroStats()
    {
        if (!areStatsDirty) return;
        areStatsDirty = false;
        if (Player is { } player && NoteChanges())
            player.RpcSendHeroStats(normalStats, additionStats, multiplierStats);
    }

    /// <summary>Once a second, for units without a player: what their replicas can't know.</summary>
    void SendStrength()
    {
        var strength = (GetCalculatedStats(StatsType.physicalDamage), GetCalculatedStats(StatsType.magicalDamage),
            GetCalculatedStats(StatsType.physicalDefense), GetCalculatedStats(StatsType.magicalDefense));
        if (strength == sentStrength) return;
        sentStrength = strength;
        netController?.RpcUpdateStrength(strength.Item1, strength.Item2, strength.Item3, strength.Item4);
    }

    /// <summary>Whether any block differs from what was sent last. All three are noted, so none may be skipped.</summary>
    bool NoteChanges() => NoteChanges(normalStats, place: 0) | NoteChanges(additionStats, place: 1) | NoteChanges(multiplierStats, place: 2);

    bool NoteChanges(BasicStats block, int place)
    {
        var told = (sentStats ??= new float[3 * BasicStats.Count]).AsSpan(place * BasicStats.Count, BasicStats.Count);
        var hasChanged = false;
        for (var i = 0; i < told.Length; i++)
        {
            // Health, mana and shields have calls of their own.
            if (told[i] == block.stats[i] || (StatsType)i is StatsType.health or StatsType.mana or StatsType.damageShield or StatsType.magicShield) continue;
            told[i] = block.stats[i];
            hasChanged = true;
        }
        return hasChanged;
    }

    void ChangeItemStats(BasicStats addition, BasicStats multiplier, int sign)
    {
        var shares = GetPoolShares();
        walkSpeedOfItems += sign * multiplier[StatsType.walkSpeed];
        ChangeStats(addition, multiplier, sign);
        RestorePools(shares);
        onStatsChangeCallback.Invoke();
        SendHeroStats();
    }

    void ChangeStats(BasicStats? addition, BasicStats? multiplier, int sign)
    {
        if (addition != null)
            for (var i = 0; i < BasicStats.Count; i++) additionStats.stats[i] += sign * addition.stats[i];
        if (multiplier != null)
        {
            for (var i = 0; i < BasicStats.Count; i++)
                if (i != (int)StatsType.walkSpeed) multiplierStats.stats[i] += sign * multiplier.stats[i];
            if (multiplier[StatsType.walkSpeed] != 0) multiplierStats[StatsType.walkSpeed] = ComposeWalkSpeed();
        }
        UpdateWalkSpeed();
    }

    /// <summary>
    /// The sum of the items, compounded with each buff. It is always computed anew: multiplying buffs in and dividing them
    /// out again would lose a little each time, and everything at -100 %.
    /// </summary>
    float ComposeWalkSpeed()
    {
        var speed = 100 + walkSpeedOfItems;
        foreach (var buff in appliedBuff) speed = speed * (buff.WalkSpeedPercent + 100) / 100;
        return speed - 100;
    }
}
