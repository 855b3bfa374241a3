namespace Tidehold.Game.Simulation.Passives;

/// <summary>Cancels a killing blow. An aura shows while it is ready.</summary>
abstract class LastStandPassive(int id, HeroBase hero, int cooldownTicks, string readyEffect) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;
    Aura ready = null!;

    public bool IsReady => cooldown.IsReady;

    /// <summary>Whether something else saves the hero from this blow.</summary>
    protected virtual bool IsNeedless => false;

    protected override void Begin()
    {
        Portrait.Open(isLitWhenReady: true);
        cooldown = new ItemCooldown(this, cooldownTicks);
        ready = Aura.OnBody(this, readyEffect);
        ready.IsOn = IsReady;
        cooldown.WhenReady(() => ready.IsOn = true);
        Listen(Hero.onCalledBeforeGetDamage, OnCalBeforeGetDamage);
    }

    /// <summary>Must make the hero immortal: that is what cancels the blow.</summary>
    protected abstract void Save();

    void OnCalBeforeGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        if (Hero.IsDead || Hero.Health > damage || !IsReady || IsNeedless) return;
        ready.IsOn = false;
        Save();
        cooldown.Start();
    }
}
