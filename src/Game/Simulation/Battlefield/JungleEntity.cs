namespace Tidehold.Game.Simulation;

/// <summary>A monster that guards its camp.</summary>
public partial class JungleEntity : LivingEntity
{
    public override float EffectScale => 2;
}
