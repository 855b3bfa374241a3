/*
 * Moves and ends a client's copy of a shot. InitializeClient gives it a direction or a target
 * after StartCopy has set the shared fields; Update then flies it, if it flies by itself, and
 * starts its removal on arrival. That removal invokes destroyCallback, where OnStart has put
 * ShowHit.
 */
namespace Tidehold.Game.Simulation;

/// <summary>A client's replica of the shot.</summary>
public partial class AttackEntity
{
    const float HitSeconds = 1.5f;

    /// <summary>The effect that flies, and the one of the hit.</summary>
    public string? effect, hitParticle;

    /// <summary>The replica flies by itself instead of following the server's.</summary>
    public bool isClientBasedPosition;
    /// <summary>
    /// Set on arrival, so that later frames within reach don't start DelayDead again.
    /// </summary>
    public bool deathClientRun;

    public void InitializeClient(Fraction f, Vector3 dir, SceneObject? owner, SceneObject? parent)
    {
        if (!StartCopy(f, owner, parent)) return;
        startDirection = dir;
    }

    public void InitializeClient(Fraction f, SceneObject? target, SceneObject? owner, SceneObject? parent)
    {
        if (!StartCopy(f, owner, parent)) return;
        this.target = target;
    }

    public override void Update()
    {
        if (!IsClient) return;
        LoseFarTarget();
        if (target is { } aimed && !deathClientRun && Vector3.Distance(Object.Position, AimOf(aimed)) <= StepLength)
        {
            deathClientRun = true;
            Run(DelayDead(delayDestroy));
        }
        if (!isClientBasedPosition) return;
        // The aim is taken anew each frame, so the replica curves after a moving target. Once
        // LoseFarTarget drops the target, it keeps the heading it had then.
        var direction = target is { } at ? Turn.Unit(AimOf(at) - Object.Position) : startDirection;
        // Moves by frame time, not by StepLength: at speed 15 a frame of 0.02 seconds covers 0.3.
        Object.Position += direction * speed * Peer.Clock.Delta;
        Object.Forward = direction;
    }

    bool StartCopy(Fraction f, SceneObject? owner, SceneObject? parent)
    {
        if (!IsClient)
        {
            Peer.Log.Warning("ignored: AttackEntity::InitializeClient needs an active client");
            return false;
        }
        fraction = f;
        this.owner = owner?.Get<LivingEntity>();
        // A replica that follows the server's position is not moved here.
        if (isClientBasedPosition && parent != null) Object.Position = parent.Position;
        return true;
    }

    void ShowFlight()
    {
        if (effect != null) UnitEffects.Show(effect, Object, host: null)?.TakeSide(fraction);
    }

    /// <summary>The hit flies off in the direction in which the shot came.</summary>
    void ShowHit()
    {
        if (hitParticle == null || !IsClient) return;
        // Falls back from the target's hit socket to the target itself, and without a target to
        // the shot's own place.
        var place = target is { } struck ? struck.GetInChildren<SetHitVFXPos>()?.Object ?? struck : Object;
        if (UnitEffects.Show(hitParticle, place, host: null)?.Detach(follow: place) is not { } hit) return;
        hit.TakeSide(fraction);
        hit.Rotation = Turn.Along(place.Position - startPosition, Object.Rotation);
        hit.RemoveAfter(HitSeconds);
    }
}
