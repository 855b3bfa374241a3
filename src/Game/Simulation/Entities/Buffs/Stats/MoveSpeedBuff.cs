using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Makes its owner faster or slower, and shows by its id where that comes from.</summary>
public class MoveSpeedBuff : StatBuff
{
    public MoveSpeedBuff(int id, LivingEntity owner, float moveSpeedAdditionStat, float moveSpeedMultipierStat, int duration)
        : base(StatsType.walkSpeed, id, owner, moveSpeedAdditionStat, moveSpeedMultipierStat, duration)
    {
        if (moveSpeedAdditionStat < 0 || moveSpeedMultipierStat < 0) MarkAsHarm(AbnormalStatusType.Slow);
    }

    bool IsOrcaSlow => buffID is BuffID_Orca_SlowDebuff or BuffID_Orca_Skill2Slow;
    bool IsAxoltSlow => buffID is BuffID_Axolt_SkillUltimate_SlowDebuff or BuffID_Axolt_Skill2_SlowDebuff;
    bool IsSpringy => buffID is BuffID_BootsofSpeed_Passive or BuffID_SmallDragon_MoveSpeed;
    bool OwnerHoldsOrcaSlow => owner.Holds(BuffID_Orca_SlowDebuff) || owner.Holds(BuffID_Orca_Skill2Slow);

    public override void OnReconnectBuff(Connection conn)
    {
        owner.Player?.RpcSetPlayerWalkSpeed(owner.GetCalculatedStats(StatsType.walkSpeed));
        if (owner.IsDead) return;
        var unit = owner.netController;
        if (OwnerHoldsOrcaSlow) unit?.TargetSendOrcaSlowDebuffVfx(conn, owner.Object);
        else if (IsAxoltSlow) unit?.TargetSendAxoltSlowDebuffVfx(conn, owner.Object);
        else if (owner.Holds(BuffID_PandoraLegacy_SlowDebuff)) unit?.TargetSendPandoraLegacyVFX(conn, owner.Object);
        else if (owner.Holds(BuffID_SteadyPierce_SlowDebuff)) unit?.TargetSendSteadyPierceVFX(conn, owner.Object);

        if (owner.Player is not { } player) return;
        if (owner.Holds(BuffID_Derade_Passive_MovementSpeedUp))
            player.TargetSendHeroSpawnVfx(conn, deradePassiveVfxPrefabPath, owner.Object, 1, false, false);
        if (buffID == BuffID_Axolt_Skill1_MoveSpeedUpBuff)
            player.TargetSendAddBuffCountdownToRemoveMiniportrait(null, buffID, durationTick);
    }

    protected override void Begin()
    {
        if (abnormalStatusType == AbnormalStatusType.Slow) owner.Player?.TargetSendTextAlert(null, "Slow down");
        TakeSpeed();
        if (owner.IsDead || owner.IsUnhindered) return;

        if (owner.netController is { } unit)
        {
            if (OwnerHoldsOrcaSlow) unit.RpcOrcaSlowDebuffVfx();
            if (IsAxoltSlow) unit.RpcAxoltSlowDebuffVfx();
            if (owner.Holds(BuffID_PandoraLegacy_SlowDebuff)) unit.RpcPandoraLegacyVFX();
            if (owner.Holds(BuffID_SteadyPierce_SlowDebuff)) unit.RpcSteadyPierceVFX();
        }

        if (owner.Player is not { } player) return;
        if (owner.Holds(BuffID_Derade_Passive_MovementSpeedUp))
            player.RpcHeroSpawnVfx(deradePassiveVfxPrefabPath, owner.Object, -1, false, false);
        if (owner.Holds(BuffID_BootsofSpeed_Passive) || owner.Holds(BuffID_SmallDragon_MoveSpeed))
            player.RpcHeroSpawnVfx(bootsOfSpeedVfxPrefabPath, owner.Object, -1, false, false);
        if (buffID == BuffID_Axolt_Skill1_MoveSpeedUpBuff)
            player.TargetSendAddBuffCountdownToRemoveMiniportrait(null, buffID, durationTick);
    }

    protected override void End()
    {
        TakeSpeed();
        if (owner.IsDead) return;
        if (EffectName is { } effect) owner.netController?.RpcDestroyVfx(effect);
        if (buffID == BuffID_Axolt_Skill1_MoveSpeedUpBuff) owner.Player?.TargetSendRemoveBuffMiniportrait(null, buffID);
    }

    string? EffectName => this switch
    {
        { IsSpringy: true } => "Boots of speed",
        { IsOrcaSlow: true } => "Water_Orca_Slow",
        { IsAxoltSlow: true } => axoltSlowVfxPrefabPath,
        { buffID: BuffID_Derade_Passive_MovementSpeedUp } => deradePassiveVfxPrefabPath,
        { buffID: BuffID_SteadyPierce_SlowDebuff } => "Steady Pierce",
        { buffID: BuffID_PandoraLegacy_SlowDebuff } => "Vizovur Azuvur",
        _ => null,
    };

    /// <summary>Walks at the new speed, on the player's screen too.</summary>
    void TakeSpeed()
    {
        var speed = owner.GetCalculatedStats(StatsType.walkSpeed);
        owner.SetAgentSpeed(speed);
        owner.Player?.RpcSetPlayerWalkSpeed(speed);
    }
}
