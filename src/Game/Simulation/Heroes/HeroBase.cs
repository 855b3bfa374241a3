using Tidehold.Game.Net;

namespace Tidehold.Game.Simulation;

/// <summary>A unit that a player steers.</summary>
public partial class HeroBase : LivingEntity
{
    public PlayerControllerTidehold? playerController;
    public override PlayerControllerTidehold? Player => playerController;
    public override float AimHeight => 1.85f;
    public override float EffectScale => 1;

    /// <summary>The target that the hero chose last.</summary>
    public LivingEntity? currentTarget
    {
        get => field.Live();
        set;
    }

    public BaseSkill? passiveSkill;

    /// <summary>The battle spell that the player chose.</summary>
    public string spellName = "";

    /// <summary>Experience towards the next level.</summary>
    public float currentExp;
    public float gold;
    public float totalGoldGain;

    /// <summary>Steps in which the hero takes no new attack command.</summary>
    public int noCommandTick;

    /// <summary>Delays the moment of the hit within the attack's action.</summary>
    public float animSpeedTimer = 1;

    /// <summary>All gold comes and goes through here.</summary>
    public float Gold
    {
        get => gold;
        set
        {
            totalGoldGain += MathF.Max(value - gold, 0);
            gold = value;
        }
    }

    public override void BeginPlay()
    {
        base.BeginPlay();
        playerController ??= Object.Get<PlayerControllerTidehold>();
    }
}
