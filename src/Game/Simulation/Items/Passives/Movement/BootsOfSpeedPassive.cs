/*
 * Gives a permanent 50 speed, and 60 more once the hero has neither dealt nor taken damage for 80
 * ticks, four seconds. The quiet timer adds the second buff, and either damage callback removes it
 * and starts the wait again.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Fast, and faster still out of combat.</summary>
sealed class BootsOfSpeedPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        AddCompanion(MoveSpeedBuff.ByAmount(BuffID_BootsofSpeed_Speed, Hero, 50, Permanent));
        quiet = new QuietTimer(this, BuffID_BootsofSpeed_NoHit, ticks: 80, OnActivePassive);
        Portrait.OpenCountdown(quiet);
        aura = Aura.OnBody(this, bootsOfSpeedVfxPrefabPath);
        Listen(Hero.onDealDamageCallback, OnResetCooldown);
        Listen(Hero.onGetDamageCallback, OnResetCooldown);
    }

    void OnActivePassive() => aura.ShowDuring(AddCompanion(MoveSpeedBuff.ByAmount(BuffID_BootsofSpeed_Passive, Hero, 60, Permanent)));

    /// <summary>
    /// One handler serves both directions of damage, so "other" may be a victim or an attacker.
    /// Unlike a check for heroes only, damage from or to minions and monsters also counts as
    /// combat.
    /// </summary>
    void OnResetCooldown(LivingEntity other, float damage, DamageType type)
    {
        Hero.RemoveBuff(BuffID_BootsofSpeed_Passive);
        quiet.Restart();
    }
}
