/*
 * The shield needs two things at once: 200 ticks without magical damage, and an idle cooldown. The
 * timer and the cooldown both call OnActiveMagicalShield when they finish, so the later of the two
 * brings the shield.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a long time without magical hits the hero gains a shield against magic.</summary>
sealed class EmperorWarfarePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    ItemCooldown cooldown = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        quiet = new QuietTimer(this, BuffID_EmperorWarfare_NoHitTimerBuff, ticks: 200, OnActiveMagicalShield);
        Portrait.OpenCountdown(quiet);
        cooldown = new ItemCooldown(this, ticks: 500);
        cooldown.WhenReady(OnActiveMagicalShield);
        aura = Aura.Around(this, emperorWarfareVfxPrefabPath);
        Listen(Hero.onGetDamageCallback, OnGetDamage);
    }

    void OnActiveMagicalShield()
    {
        // Each caller vouches only for its own half, so both are checked here.
        if (quiet.isActive && cooldown.IsIdle)
            cooldown.StartAfter(new MagicShieldBuff(BuffID_EmperorWarfare_MagicalShield, Hero, 300 + 100 * Level, Permanent), aura);
    }

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // Magical hits while the cooldown is in effect leave the timer alone.
        if (!cooldown.IsInEffect && type is DamageType.Normal_Magical_Damage or DamageType.Skill_Magical_Damage or DamageType.Normal_Critical_Magical_Damage)
            quiet.Restart();
    }
}
