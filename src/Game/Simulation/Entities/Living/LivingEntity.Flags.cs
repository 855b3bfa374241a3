using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>What the unit is in the middle of, and what follows from it.</summary>
public partial class LivingEntity
{
    public bool isWarping, isPrepareWarping, isSummonMiniBoss, isKnockback, isSkilling, isCasting;
    public bool isStunning, isReviving, isFrosting, isKnockUp, isSleeping;

    /// <summary>Whether anything keeps the unit from acting. Setting it writes all these flags.</summary>
    public bool IsStopped
    {
        get => isSkilling || isWarping || isCasting || isSummonMiniBoss || IsCanUseSpell;
        set => isSkilling = isWarping = isCasting = isSummonMiniBoss =
            isKnockback = isStunning = isReviving = isFrosting = isKnockUp = isSleeping = value;
    }

    /// <summary>True while the unit may NOT use a spell.</summary>
    public bool IsCanUseSpell => isKnockback || isStunning || isReviving || isFrosting || isKnockUp || isSleeping;

    public bool IsUsingSkill
    {
        get => isSkilling || isCasting;
        set => isSkilling = isCasting = value;
    }

    public bool IsDead => Health <= 0;
    public bool CheckDeath() => IsDead;

    /// <summary>Dead, or struck down and about to rise again.</summary>
    public bool HasFallen => IsDead || isReviving;

    /// <summary>The match is decided: nobody attacks or is hurt any more.</summary>
    protected bool IsMatchOver => GameplayManager.GetGameplayByID(gameRoomID) is { gameState: GameplayManager.GameState.End };

    public bool IsImmortal => Holds(BuffID_Immortal) || Holds(BuffID_InternalImmortal);
    public bool IsInvisibility => Holds(BuffID_Invisibility);
    public bool IsCanTargeted => !HasFallen && !IsImmortal && !Holds(BuffID_IsReviving);

    /// <summary>Frozen, and so immune to other crowd control.</summary>
    public bool IsFrozen => Holds(BuffID_FrostDebuff) || Holds(BuffID_HeartofUndying_Frost);

    /// <summary>Immune to crowd control.</summary>
    public bool IsUnhindered => Holds(BuffID_ImmuneAbnormalStatus) || IsFrozen;
}
