namespace Tidehold.Game.Simulation;

/// <summary>The fire attack: a mark on the ground ahead, its blow two seconds later, then three seconds of burning ground.</summary>
public sealed partial class Dragon
{
    const int ShotsBeforeFire = 3;
    const float FireDamage = 500, FireDistance = 4;

    /// <summary>Ticks since the mark appeared. The breath begins early, so that its flame leaves the jaw as the mark strikes.</summary>
    const int BreathTick = 30, BurnTick = 40, FireEndTick = 100;

    public Template fireAoePrefabs = null!, fireOnTheGround = null!;

    /// <summary>Shots since the last fire attack.</summary>
    public int attackCounter;

    /// <summary>A fire attack is under way: the Dragon stays and faces its mark, even if it has given up meanwhile.</summary>
    public bool inFiringAOEState;

    public Vector3 fireAoeIndicatorPos;
    public SceneObject? fireAoeIndicatorGameObject, fireOnTheGroundGameObject;

    int fireTick;

    void SpawnAoeFireAttackIndicator()
    {
        (inFiringAOEState, fireTick) = (true, 0);
        if (attackTarget is { } target) Object.Forward = (target.Object.Position - Object.Position) with { Y = 0 };
        fireAoeIndicatorPos = Object.Position + Object.Forward * FireDistance;
        var mark = SpawnBlow(fireAoePrefabs, fireAoeIndicatorPos, unit => Maul(unit, percent: 100, FireDamage));
        mark.netController?.RpcInitializeClientDragonFireAoeIndicator((byte)fraction, Object);
        fireAoeIndicatorGameObject = mark.Object;
    }

    void TickFire()
    {
        agent!.IsStopped = true;
        Object.Forward = fireAoeIndicatorPos - Object.Position;
        switch (++fireTick)
        {
            case BreathTick: anim?.Fire(JungleActions.Breath); break;
            case BurnTick: SpawnAoeFireAttack(); break;
            case FireEndTick: AfterFiring(); break;
        }
    }

    void SpawnAoeFireAttack()
    {
        var fire = Spawn<DragonFireOnTheGround>(fireOnTheGround, fireAoeIndicatorPos, made => made.Initialize(this));
        fire.netController?.RpcInitializeClientDragonFireAoe((byte)fraction, Object);
        fireOnTheGroundGameObject = fire.Object;
    }

    void AfterFiring()
    {
        (inFiringAOEState, attackCounter) = (false, 0);
        ClearAttackTick();
        State = LivingEntityState.Idle;
    }

    void CancelFireAoe()
    {
        fireAoeIndicatorGameObject?.Remove();
        fireOnTheGroundGameObject?.Remove();
    }
}
