using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Hindering a foe gives the hero a short shield.</summary>
sealed class RevenantGreatShieldPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 80);
        aura = Aura.OnBody(this, revenantGreatShieldVfxPrefabPath);
        Listen(Hero.onAssignAbnormalStatusCallback, OnAssignAbnormalStatus);
    }

    void OnAssignAbnormalStatus(LivingEntity target, AbnormalStatusType status)
    {
        if (!cooldown.IsReady) return;
        var shield = AddCompanion(new DamageShieldBuff(BuffID_RevenantGreatShield_DamageShieldBuff, Hero, 300 + 25 * Level, duration: 40));
        aura.ShowDuring(shield);
        cooldown.Start();
        // The portrait shows the shield first, then what is left of the cooldown.
        Portrait.LightFor(shield);
        shield.onIsExpireCallback.Add(() => Portrait.ShowCooldown(cooldown.TicksLeft));
    }
}
