using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Keeps enemies out of a side's fountain. Nothing can target it, and nothing hurts it.</summary>
public sealed class FountainGuardian : Tower
{
    /// <summary>Its side and kind would make the name of the Nexus.</summary>
    protected override string GlowEffect => "Glow_Guardian";

    public override string? MinimapName => null;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient) return;
        AddUniqueBuff(new PermanentBuff(BuffID_InternalImmortal, this, removeWhenDead: false));
        // The first buff prevents targeting; this one also blocks untargeted damage, such as reflection.
        AddUniqueBuff(new ImmortalBuff(BuffID_Immortal, DurationBuff.Endless));
    }

    public override void Tick()
    {
        BuffManager();
        BehaviourManager();
        DetectPlayersInRadius();
    }
}
