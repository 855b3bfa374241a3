/*
 * Guards the hero with a shield that arms itself and is spent by a hero's hit. Arming takes both
 * 200 ticks without damage from heroes and a finished cooldown of 1200 ticks. While armed, the
 * hero holds a marker buff, which also keeps the aura on. The next hero's hit swaps the marker for
 * a one-second reduction buff and starts the cooldown.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a long time without damage from heroes, their next hits lose most of their force for a second.</summary>
sealed class CrownOfKingVurerevizPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    ItemCooldown cooldown = null!;
    Aura aura = null!;

    bool IsArmed => Hero.Holds(BuffID_CrownofKingVurereviz_ReduceDamageBuffPre);

    protected override void Begin()
    {
        quiet = new QuietTimer(this, BuffID_CrownofKingVurereviz_NoHitTimerBuff, ticks: 200, Arm);
        Portrait.OpenCountdown(quiet);
        cooldown = new ItemCooldown(this, ticks: 1200);
        // The quiet timer and the cooldown both call Arm, since either may finish last. The call
        // that comes too early returns at the check there.
        cooldown.WhenReady(Arm);
        aura = Aura.Around(this, crownofKingVurerevizVfxPrefabPath);
        Listen(Hero.onCalBeforeGetDamageCallback, OnBeforeDamage);
        Listen(Hero.onGetDamageCallback, OnResetNoHitTimer);
    }

    void OnResetNoHitTimer(LivingEntity attacker, float damage, DamageType type)
    {
        if (attacker is HeroBase) quiet.Restart();
    }

    void Arm()
    {
        if (!quiet.isActive || !cooldown.IsReady) return;
        aura.ShowDuring(AddCompanion(new DurationBuff(BuffID_CrownofKingVurereviz_ReduceDamageBuffPre, Hero, Permanent, removeWhenDead: false)));
        Portrait.Light();
    }

    void OnBeforeDamage(LivingEntity attacker, float damage, DamageType type)
    {
        if (attacker is not HeroBase) return;
        // The swap comes before the check for the reduction buff, so the hit that breaks the
        // shield is reduced too. Later hits within the 20 ticks skip the swap and are cut as well.
        if (IsArmed)
        {
            Hero.RemoveBuff(BuffID_CrownofKingVurereviz_ReduceDamageBuffPre);
            Hero.AddUniqueBuff(new DurationBuff(BuffID_CrownofKingVurereviz_ReduceDamageBuff, Hero, duration: 20, removeWhenDead: false));
            cooldown.Start();
        }
        if (!Hero.Holds(BuffID_CrownofKingVurereviz_ReduceDamageBuff)) return;
        // A hit of 1000 goes on as 200.
        attacker.damageDeal *= 0.2f;
        Flash(crownofKingVurerevizBoomVfxPrefabPath, Hero, seconds: 1, isDetached: true);
    }
}
