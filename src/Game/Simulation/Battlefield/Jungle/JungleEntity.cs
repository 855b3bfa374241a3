namespace Tidehold.Game.Simulation;

/// <summary>A monster that guards its camp.</summary>
public partial class JungleEntity : LivingEntity
{
    /// <summary>How long it goes on chasing or keeps awake, from 1 down to 0.</summary>
    public float barValue;

    /// <summary>Its home.</summary>
    public JungleCampSpawner? campParent;

    public override float EffectScale => 2;
}
