namespace Tidehold.Game.Simulation;

/// <summary>Which of several the hero takes for its target.</summary>
public partial class HeroBase
{
    /// <summary>The target that the hero chose last.</summary>
    public LivingEntity? currentTarget
    {
        get => field.Live();
        set;
    }

    public AttackTargetModeEnum attackTargetMode;

    /// <summary>Whom a player wants his hero to prefer.</summary>
    public enum AttackTargetModeEnum
    {
        LowHpPercent,
        LowHp,
        Nearest,
    }

    public void OnSetTargetingAttackMode(AttackTargetModeEnum mode)
    {
        attackTargetMode = mode;
        Player?.RpcSetAttackTargetMode((byte)mode);
    }

    public override LivingEntity? TargetingLogic(string tag, List<LivingEntity>? targets = null)
    {
        targets ??= GetAllLivingEntitiesOfOpponentInRadius(Scene, Object.Position, fraction, detectionDistance, isAoe: false);
        currentTarget = SetTargetFromSettingWithTag(tag, targets, (byte)attackTargetMode);
        if (currentTarget?.netController is { } chosen) Player?.TargetSendAttackTarget(null, chosen.NetId);
        return currentTarget;
    }
}
