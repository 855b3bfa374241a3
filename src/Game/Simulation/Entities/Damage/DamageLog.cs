namespace Tidehold.Game.Simulation;

/// <summary>One blow that a hero received.</summary>
public sealed class DamageLog(LivingEntity from, LivingEntity to, float damage, DamageType type, string cause)
{
    /// <summary>The network ids of both ends.</summary>
    public uint damager = from.netController?.NetId ?? 0, receiver = to.netController?.NetId ?? 0;

    /// <summary>The damage before shields.</summary>
    public float damage = damage;
    public float timeSecond = (float)to.Peer.Clock.Now;
    public DamageType damageType = type;
    public string cause = cause;
    public bool isHeroDamageHero = from is HeroBase && to is HeroBase;

    public bool IsHero() => isHeroDamageHero;
    public float GetDamageTakenFromHero() => isHeroDamageHero ? damage : 0;
}
