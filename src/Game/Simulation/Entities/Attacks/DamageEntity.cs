namespace Tidehold.Game.Simulation;

/// <summary>A telegraphed area attack.</summary>
public partial class DamageEntity : BaseEntity
{
    public LivingEntity? owner;

    /// <summary>Ticks until the blow, and until the object is gone; both count from the beginning.</summary>
    public int delayDamageTick, delayDestroyTick;
    public bool isDamaged;

    /// <summary>What the blow does to each enemy of its owner.</summary>
    public Action<LivingEntity>? onDamageAction;
    public float preComputeRadius = 4;

    /// <summary>The effect on the ground, and the one on each unit struck.</summary>
    public string? effect, hitPrefab;

    readonly List<LivingEntity> around = [];

    public void Initialize(Action<LivingEntity> ac, LivingEntity owner)
    {
        (onDamageAction, this.owner) = (ac, owner);
        fraction = Fraction.Neutral;
    }

    public void InitializeClient(Fraction f, LivingEntity? owner)
    {
        if (!IsClient)
        {
            Peer.Log.Warning($"ignored: {GetType().Name}::InitializeClient needs an active client");
            return;
        }
        (fraction, this.owner) = (f, owner);
        if (effect != null) UnitEffects.Show(effect, Object, owner);
    }

    public override void Tick()
    {
        if (delayDamageTick > 0) delayDamageTick--;
        else if (!isDamaged) Strike();
        if (delayDestroyTick > 0) delayDestroyTick--;
        else if (isDamaged) Object.Remove();
    }

    protected void Strike()
    {
        isDamaged = true;
        LivingEntity.GetLivingEntityInRadius(Scene, Object.Position, preComputeRadius, around);
        for (var i = 0; i < around.Count; i++)
        {
            var unit = around[i];
            if (unit.fraction == owner?.fraction || unit.IsDead) continue;
            onDamageAction?.Invoke(unit);
            if (hitPrefab != null) unit.netController?.RpcSpawnHitVfx(hitPrefab, duration: 0.5f);
        }
    }
}
