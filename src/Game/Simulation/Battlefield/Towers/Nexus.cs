namespace Tidehold.Game.Simulation;

/// <summary>The heart of a side. It can be hurt once one of its lanes has fallen; when it falls itself, the match is over.</summary>
public partial class Nexus : Tower
{
    /// <summary>The Nexus has fallen.</summary>
    public readonly Callbacks onDestroy = new();

    public override string? MinimapName => field ??= $"{MinimapSide}Nexus";

    protected override string GlowEffect => "Glow_Nexus";

    public override void IdealBehaviour()
    {
        if (isStunning || IsMatchOver) return;
        if (state == LivingEntityState.Attacking)
        {
            NormalAttackManager();
            if (!IsAttacking() && (attackTarget is not { IsCanTargeted: true } || !IsInAttackRange())) attackTarget = null;
        }
        LookForTarget();
    }

    public override void OnDeath()
    {
        base.OnDeath();
        onDestroy.Invoke();
    }
}
