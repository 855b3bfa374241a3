using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Every hero's own: health and mana come back over four seconds.</summary>
public sealed class RecoverySpell(LivingEntity owner) : Spell("Recovery", owner, 1200, isRecovery: true)
{
    const int RecoveryDuration = 80;
    const float RecoveryIntensity = 2.5f;

    protected override void Cast()
    {
        AddWithCountdown(new RecoveryHpBuff(BuffID_Recovery_RecoveryHpBuff, owner, RecoveryDuration, 0, RecoveryIntensity, 1, true));
        owner.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpBuff, owner, RecoveryDuration, 0, RecoveryIntensity));
    }

    public override void OnReconnectBuff(Connection conn) => ShowCountdownAgain(conn, BuffID_Recovery_RecoveryHpBuff);
}

/// <summary>Heals the hero twice and each friend around once, and hastens them all for a moment.</summary>
public sealed class HealSpell(LivingEntity owner) : Spell("Heal", owner, 2400)
{
    const float HealIntensity = 10;
    const float MoveSpeedIntensity = 20;
    const int MoveSpeedDuration = 20;
    const float ReachBeyondRewards = 3;

    public override void OnUse()
    {
        if (!owner.IsDead) base.OnUse();
    }

    protected override void Cast()
    {
        Mend(owner);
        foreach (var friend in LivingEntity.GetHeroesOfAlliesInRadius(owner.Scene, owner.Object.Position, owner.fraction, ReachBeyondRewards))
            if (!friend.IsDead) Mend(friend);
    }

    void Mend(LivingEntity friend)
    {
        friend.Player?.RpcHeroSpawnVfx(fastHealVfxPrefabPath, friend.Object, 1, false, false);
        friend.Health += friend.GetCalculatedStats(StatsType.maxHealth) * HealIntensity / 100 * owner.GetCalculatedStats(StatsType.healingRate);
        friend.AddUniqueBuff(new MoveSpeedBuff(BuffID_Heal_MoveSpeedUpBuff, friend, 0, MoveSpeedIntensity, MoveSpeedDuration));
    }
}

/// <summary>Walks faster for seven seconds.</summary>
public sealed class SprintSpell(LivingEntity owner) : Spell("Sprint", owner, 2000)
{
    const float MoveSpeedIntensity = 30;
    const int MoveSpeedDuration = 140;

    protected override void Cast()
    {
        Player?.RpcSpeedVFX(10);
        AddWithCountdown(new MoveSpeedBuff(BuffID_Sprint_MoveSpeedUpBuff, owner, 0, MoveSpeedIntensity, MoveSpeedDuration));
    }

    public override void OnReconnectBuff(Connection conn) => ShowCountdownAgain(conn, BuffID_Sprint_MoveSpeedUpBuff);
}

/// <summary>Stands firmer and strikes faster for six seconds.</summary>
public sealed class RoarSpell(LivingEntity owner) : Spell("Roar", owner, 1200)
{
    const float ResistanceIntensity = 20;
    const float AttackSpeedIntensity = 40;
    const int Duration = 120;

    protected override void Cast()
    {
        Player?.RpcHeroSpawnVfx(roarVfxPrefabPath, owner.Object, 6, false, false);
        var resistance = new ResistanceBuff(BuffID_Roar_ResistanceUpBuff, owner, ResistanceIntensity, Duration);
        resistance.onIsExpireCallback.Add(() => Player?.TargetSendRemoveBuffMiniportrait(null, BuffID_Roar_ResistanceUpBuff));
        owner.AddUniqueBuff(resistance);
        owner.AddUniqueBuff(new AttackSpeedBuff(BuffID_Roar_AttackSpeedUpBuff, owner, AttackSpeedIntensity, Duration));
        ShowPortrait(null, Duration);
    }

    public override void OnReconnectBuff(Connection conn)
    {
        if (HeldFor(conn, BuffID_Roar_ResistanceUpBuff) is { } buff) ShowPortrait(conn, buff.durationTick);
    }

    void ShowPortrait(Connection? conn, int steps)
    {
        Player?.TargetSendAddBuffMiniportrait(conn, BuffID_Roar_ResistanceUpBuff, false, false, false, false);
        Player?.TargetSendBuffMiniportraitIsActive(conn, BuffID_Roar_ResistanceUpBuff, true, steps);
    }
}

/// <summary>Ends what hinders the hero and keeps it off for a moment. The one spell that works in fetters.</summary>
public sealed class PurifySpell(LivingEntity owner) : Spell("Purify", owner, 2400)
{
    const int ImmueAbnormalStatusDuration = 30;

    protected override void Cast()
    {
        Player?.RpcPurifyVFX();
        owner.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, owner, ImmueAbnormalStatusDuration));
    }
}
