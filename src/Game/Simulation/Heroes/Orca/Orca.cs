namespace Tidehold.Game.Simulation;

/// <summary>The diver with two daggers: in and out again, with a wave to break free and the water to hide in.</summary>
public sealed class Orca : HeroBase
{
    public override void OnRespawn()
    {
        base.OnRespawn();
        // Her death took the glow from her daggers, not their charge.
        if (passiveSkill.isActive) passiveSkill.SetActiveSkill();
    }
}
