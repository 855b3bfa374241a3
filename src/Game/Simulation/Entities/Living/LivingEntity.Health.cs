namespace Tidehold.Game.Simulation;

/// <summary>Health, mana and shields: kept in slots of the stat blocks and shown to all clients with each change.</summary>
public partial class LivingEntity
{
    const float LowHealth = 0.1f;
    const int HealingPause = 10;

    /// <summary>The player was warned that the hero's health is low.</summary>
    public bool isAlertLowHp;

    /// <summary>Ticks between two turns of regeneration.</summary>
    public int statsTickCount = 100;
    public int statsTick;

    (float Now, float Max) sentHealth, sentMana;
    float healingToShow;
    int healingPause;

    public float Health
    {
        get => normalStats[StatsType.health];
        set
        {
            if (!IsClient) ShowHealing(value);
            StoreHealth(value);
        }
    }

    public float Mana
    {
        get => normalStats[StatsType.mana];
        set
        {
            normalStats[StatsType.mana] = Clamp(value, GetCalculatedStats(StatsType.maxMana));
            var now = (Mana, Max: GetCalculatedStats(StatsType.maxMana));
            if (IsClient || now == sentMana || Replicas is not { } replicas) return;
            sentMana = now;
            replicas.RpcUpdateMana(now.Mana, now.Max);
        }
    }

    public float DamageShield
    {
        get => additionStats[StatsType.damageShield];
        set
        {
            additionStats[StatsType.damageShield] = MathF.Max(value, 0);
            if (!IsClient) Replicas?.RpcUpdateDamageShield(DamageShield);
        }
    }

    public float MagicShield
    {
        get => additionStats[StatsType.magicShield];
        set
        {
            additionStats[StatsType.magicShield] = value;
            if (!IsClient) Replicas?.RpcUpdateMagicalShield(value);
        }
    }

    public float GetHealthPercent() => Share(Health, StatsType.maxHealth);
    public float GetManaPercent() => Share(Mana, StatsType.maxMana);
    public float GetMagicalShieldPercent() => Share(MagicShield, StatsType.maxHealth);
    public float GetDamageShieldPercent() => Share(DamageShield, StatsType.maxHealth);

    /// <summary>Read before a change of what defines the maxima; <see cref="RestorePools"/> comes after it.</summary>
    public PoolShares GetPoolShares() =>
        new(GetHealthPercent(), GetManaPercent(), GetCalculatedStats(StatsType.maxHealth), GetCalculatedStats(StatsType.maxMana));

    /// <summary>Fills health and mana to the same shares of the new maxima. The dead stay dead.</summary>
    public void RestorePools(PoolShares shares)
    {
        if (IsDead) return;
        var (health, mana) = (GetCalculatedStats(StatsType.maxHealth), GetCalculatedStats(StatsType.maxMana));
        if (health != shares.MaxHealth) StoreHealth(shares.Health * health);
        if (mana != shares.MaxMana) Mana = shares.Mana * mana;
    }

    /// <summary>The controller, once spawned: a unit gets its stats before that.</summary>
    EntityNetController? Replicas => netController is { Identity.IsSpawned: true } ? netController : null;

    void StoreHealth(float value)
    {
        var max = GetCalculatedStats(StatsType.maxHealth);
        normalStats[StatsType.health] = Clamp(value, max);
        if (IsClient) return;
        if (sentHealth != (Health, max) && Replicas is { } replicas)
        {
            sentHealth = (Health, max);
            replicas.RpcUpdateHeatlh(Health, max);
        }
        if (Player is not { } player) return;
        var isLow = Health > 0 && Health <= max * LowHealth;
        if (isLow == isAlertLowHp) return;
        isAlertLowHp = isLow;
        player.TargetSendAlertLow(null, isLow);
    }

    /// <summary>
    /// Shows a hero's player what it gains. What comes right after a number is summed up into the next one, so that
    /// steady healing reads as a few numbers and not as a stream.
    /// </summary>
    void ShowHealing(float value)
    {
        var gain = value - Health;
        if (gain <= 0 || Player == null || !IsServer || value > GetCalculatedStats(StatsType.maxHealth)) return;
        healingToShow += gain;
        if (healingPause == 0) SendHealing();
    }

    void SendHealing()
    {
        // It would show as 0.
        if (healingToShow < 1) return;
        Player?.TargetSendHealingReceivingPop(null, healingToShow, Object.Position, netController?.NetId ?? 0);
        healingToShow = 0;
        healingPause = HealingPause;
    }

    void HealingPopManager()
    {
        if (healingPause > 0 && --healingPause == 0) SendHealing();
    }

    void StatsRegenManager()
    {
        if (IsDead) return;
        if (statsTick <= statsTickCount)
        {
            statsTick++;
            return;
        }
        Health += GetCalculatedStats(StatsType.healthRegen) * GetCalculatedStats(StatsType.healingRate);
        Mana += GetCalculatedStats(StatsType.manaRegen);
        statsTick = 0;
    }

    float Share(float value, StatsType max)
    {
        var whole = GetCalculatedStats(max);
        return value == 0 || whole == 0 ? 0 : Math.Clamp(value / whole, 0, 1);
    }

    static float Clamp(float value, float max) => value > max ? max : MathF.Max(value, 0);
}
