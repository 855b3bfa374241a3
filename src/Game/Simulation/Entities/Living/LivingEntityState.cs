namespace Tidehold.Game.Simulation;

/// <summary>What a unit is doing.</summary>
public enum LivingEntityState
{
    Idle,
    Moving,
    MoveToEnemy,
    MoveToLane,
    Attacking,
    Dead,
    ReadyAttack,
    Casting,
}
