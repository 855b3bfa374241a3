using Tidehold.Engine.Effects;

namespace Tidehold.Game.Simulation;

/// <summary>Client: whom the tower shoots is seen by a line and by a mark under his feet.</summary>
public partial class Tower
{
    const string LineEffect = "Line_Tower", MarkEffect = "Mark_Target";

    LivingEntity? marked;
    SceneObject? line, mark, glow;

    /// <summary>The light of its crystal, as long as it stands.</summary>
    protected virtual string GlowEffect => "Glow_Tower";

    public override void TickClientOnly()
    {
        base.TickClientOnly();
        if (IsDead) glow.Live()?.Remove();
        else glow ??= UnitEffects.Show(GlowEffect, Object, this);

        var target = attackTarget;
        Mark(target != null && target != this && IsInAttackRange() && target is { IsCanTargeted: true, isFrosting: false } ? target : null);
    }

    void Mark(LivingEntity? target)
    {
        if (target == marked) return;
        marked = target;
        line?.Remove();
        mark?.Remove();
        line = mark = null;
        if (target == null) return;
        line = UnitEffects.Show(LineEffect, Object, this);
        line?.Position = Object.Position + offet;
        line?.GetInChildren<EffectView>()?.Target = target.Object;
        mark = UnitEffects.Show(MarkEffect, target.Object, this);
    }
}
