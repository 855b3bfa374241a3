using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>A shield against all damage. All of an owner's shields are one pool; when it is used up, they all end.</summary>
public class DamageShieldBuff(int id, LivingEntity owner, float damageShieldAdditionStat, int duration)
    : DurationBuff(id, owner, duration, false)
{
    static readonly int[] zeziShields = [BuffID_Zezi_Skill2DamageShield1, BuffID_Zezi_Skill2DamageShield2, BuffID_Zezi_Skill2DamageShield3];
    static readonly int[] taziaShields = [BuffID_Tazia_Skill1DamageShield1, BuffID_Tazia_Skill1DamageShield2, BuffID_Tazia_Skill1DamageShield3];

    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (IsHeld && owner.DamageShield <= 0) OnBuffExpire();
    }

    public override void OnReconnectBuff(Connection conn)
    {
        if (owner.Player is not { } player) return;
        if (OwnerHoldsAny(zeziShields)) player.TargetSendZeziSkill2ShieldVfx(conn, owner.Object);
        if (OwnerHoldsAny(taziaShields)) player.TargetSendHeroSpawnVfx(conn, taziaAuraShieldVfxPrefabPath, owner.Object, 2, false, false);
        if (owner.Holds(BuffID_Axolt_Skill1_DamageShieldBuff)) player.TargetSendHeroSpawnVfx(conn, axoltSkill1VfxPrefabPath, owner.Object, 4, false, false);
    }

    protected override void Begin()
    {
        owner.DamageShield += damageShieldAdditionStat;
        if (owner.Player is not { } player) return;
        if (OwnerHoldsAny(zeziShields)) player.RpcZeziSkill2ShieldVfx();
        if (OwnerHoldsAny(taziaShields)) player.RpcHeroSpawnVfx(taziaAuraShieldVfxPrefabPath, owner.Object, 2, false, false);
        if (owner.Holds(BuffID_Axolt_Skill1_DamageShieldBuff)) player.RpcHeroSpawnVfx(axoltSkill1VfxPrefabPath, owner.Object, 4, false, false);
        if (owner.Holds(BuffID_VampireScythe_DamageShieldBuff)) player.RpcHeroSpawnVfx(vampireScytheVfxPrefabPath, owner.Object, -1, true, true);
    }

    protected override void End()
    {
        owner.DamageShield -= damageShieldAdditionStat;
        if (owner.Player is not { } player) return;
        if (buffID == BuffID_VampireScythe_DamageShieldBuff) player.RpcDestroyVfx("Vampire Scythe");
        if (buffID == BuffID_Axolt_Skill1_DamageShieldBuff) player.RpcDestroyVfx(axoltSkill1VfxPrefabPath);
        if (!IsLastZeziShield) return;
        player.RpcDestroyVfx("AtomicShield_Zezi_Skill2");
        player.RpcZeziSkill2ShieldBoomVfx();
    }

    /// <summary>The shields come in layers; only what was the outermost leaves visibly.</summary>
    bool IsLastZeziShield => buffID switch
    {
        BuffID_Zezi_Skill2DamageShield1 => !owner.Holds(BuffID_Zezi_Skill2DamageShield2),
        BuffID_Zezi_Skill2DamageShield2 => !owner.Holds(BuffID_Zezi_Skill2DamageShield3),
        BuffID_Zezi_Skill2DamageShield3 => true,
        _ => false,
    };

    bool OwnerHoldsAny(int[] ids)
    {
        foreach (var id in ids)
            if (owner.Holds(id)) return true;
        return false;
    }
}
