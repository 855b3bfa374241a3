/*
 * The curse is a timed buff that listens for damage to its owner. Begin subscribes and shows the
 * mark only for the Axolt id; with another id the class itself just counts down. OnGetDamage
 * answers a fitting blow with magic damage from the curse's user and ends the buff, and End swaps
 * the mark for a burst.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Marks its owner. The next blow of a hero other than the one who laid the curse sets it off.</summary>
public class CurseDebuff : DurationBuff
{
    readonly LivingEntity user;

    public CurseDebuff(int id, LivingEntity user, LivingEntity owner, int duration) : base(id, owner, duration, removeWhenDead: false)
    {
        this.user = user;
        if (IsAxolts) abnormalStatusType = AbnormalStatusType.AxoltCurse;
    }

    bool IsAxolts => buffID == BuffID_Axolt_Passive_CurseDebuff;

    public void OnGetDamage(LivingEntity attacker, float damage, DamageType damageType)
    {
        if (attacker is not HeroBase || attacker == user || user is not HeroBase { passiveSkill: ICurse curse }) return;
        // This damage names the user as attacker, so if it raises the callback again, the check
        // above stops it from setting off the curse twice.
        user.DealMagical(owner, curse.bonusAP, curse.rawDamage, DamageType.Normal_Magical_Damage);
        owner.netController?.RpcHitVfx(axoltSkillPassiveHitVfxPrefabPath);
        OnBuffExpire();
    }

    protected override void Begin()
    {
        if (!IsAxolts) return;
        Listen(owner.onGetDamageCallback, OnGetDamage);
        owner.netController?.RpcCurseDebuffVfx(axoltSkillPassiveVfxPrefabPath, owner.Object, time: 0, hasToSetNullParent: false);
    }

    protected override void End()
    {
        if (!IsAxolts) return;
        owner.netController?.RpcDestroyVfx(axoltSkillPassiveVfxPrefabPath);
        // Also shown when the curse merely runs out; a dead owner gets no burst.
        if (!owner.IsDead) owner.netController?.RpcCurseDebuffVfx(axoltSkillPassiveBoomVfxPrefabPath, owner.Object, time: 1, hasToSetNullParent: false);
    }
}
