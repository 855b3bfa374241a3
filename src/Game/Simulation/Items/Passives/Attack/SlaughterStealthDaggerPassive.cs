/*
 * Runs two effects side by side. After 160 ticks without damage dealt, the quiet timer grants
 * piercing with no time limit; the next damage dealt removes it and restarts the timer. A kill or
 * an assist grants 40 ticks of invisibility, which a later normal attack ends.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The first hit after a long pause pierces armour. A kill or an assist hides the hero until he attacks.</summary>
sealed class SlaughterStealthDaggerPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    Aura aura = null!, status = null!;
    InvisibilityBuff? stealth;

    protected override void Begin()
    {
        quiet = new QuietTimer(this, BuffID_SlaughterStealthDagger_NoHitTimerBuff, ticks: 160, OnQuiet);
        Portrait.OpenCountdown(quiet);
        aura = Aura.OnHands(this, slaughterStealthDaggerAuraVfxPrefabPath);
        status = new Aura(this, static player => player.RpcSendLethalityStatus(true), static player => player.RpcSendLethalityStatus(false));
        Listen(Hero.onDealDamageCallback, OnDealDamage);
        Listen(Hero.onAfterDealNormalDamageCallback, OnAfterAttack);
        Listen(Hero.onKillCallback, OnKillOrAssist);
        Listen(Hero.onAssistCallback, OnKillOrAssist);
    }

    void OnQuiet()
    {
        var piercing = AddCompanion(new PhysicalDefensePiercingBuff(BuffID_SlaughterStealthDagger_PhysicalDefensePiercing, Hero, 0, 30, Permanent));
        aura.ShowDuring(piercing);
        status.ShowDuring(piercing);
    }

    void OnDealDamage(LivingEntity target, float damage, DamageType type)
    {
        // The timer has to be read before Restart, because its being active is what marks this as
        // the hit after the pause. Only an attack shows the mark, but other damage spends the
        // piercing too.
        if (quiet.isActive && type.IsAttack) Flash(slaughterStealthDaggerMarkVfxPrefabPath, target, seconds: 1, isDetached: true);
        quiet.Restart();
        Hero.RemoveBuff(BuffID_SlaughterStealthDagger_PhysicalDefensePiercing);
    }

    void OnAfterAttack(List<LivingEntity> targets, DamageType type)
    {
        // Stealth that began in this tick was earned by this very attack.
        if (stealth is { IsHeld: true } && stealth.durationTick == stealth.duration) return;
        Hero.RemoveBuff(BuffID_Invisibility);
    }

    void OnKillOrAssist(LivingEntity victim)
    {
        // The buff is kept in the field so that OnAfterAttack can tell one just gained, whose
        // durationTick still equals its duration, from an older one.
        Hero.AddUniqueBuff(stealth = new InvisibilityBuff(BuffID_Invisibility, Hero, duration: 40));
        Flash(slaughterStealthDaggerInvisibleVfxPrefabPath, Hero, seconds: 1, isDetached: true);
    }
}
