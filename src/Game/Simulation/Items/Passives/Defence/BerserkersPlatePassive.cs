/*
 * After 80 ticks without damage dealt or taken, the timer grants move speed and arms a bonus for
 * one hit. OnAttack spends the bonus while the damage is still being worked out. OnCombat then
 * drops the speed, disarms the bonus and restarts the timer.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Out of combat the hero walks faster, and his first physical hit, if it is an attack, is stronger.</summary>
sealed class BerserkersPlatePassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    Aura aura = null!;
    bool isBuffDamageFirstHit;

    protected override void Begin()
    {
        quiet = new QuietTimer(this, BuffID_BerserkersPlate_NoHitTimerBuff, ticks: 80, OnPassiveActive);
        Portrait.OpenCountdown(quiet);
        aura = Aura.Of(this, berserkerPlateVfxPrefabPath, static player => player.RpcBerserkerPlateVfx());
        Listen(Hero.onChangeVaribleBeforeCalDamageCallback, OnAttack);
        Listen(Hero.onDealDamageCallback, OnCombat);
        Listen(Hero.onGetDamageCallback, OnCombat);
    }

    void OnPassiveActive()
    {
        aura.ShowDuring(AddCompanion(MoveSpeedBuff.ByPercent(BuffID_BerserkersPlate_MoveSpeedUp, Hero, 10, Permanent)));
        isBuffDamageFirstHit = true;
    }

    void OnAttack(LivingEntity target, DamageType type)
    {
        if (!isBuffDamageFirstHit || type is DamageType.Skill_Magical_Damage or DamageType.Skill_True_Magical_Damage) return;
        // Other types that get this far show the hit effect and use up the bonus, but gain no
        // damage.
        if (type.IsPhysicalAttack) Hero.additionDamage += 300;
        target.netController?.RpcHitVfx(berserkerPlateHitVfxPrefabPath);
        isBuffDamageFirstHit = false;
    }

    void OnCombat(LivingEntity other, float damage, DamageType type)
    {
        // Needed for damage taken and for magical skills, which OnAttack lets pass: both end the
        // bonus unspent.
        isBuffDamageFirstHit = false;
        Hero.RemoveBuff(BuffID_BerserkersPlate_MoveSpeedUp);
        quiet.Restart();
    }
}
