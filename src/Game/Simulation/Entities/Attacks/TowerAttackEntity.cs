namespace Tidehold.Game.Simulation;

/// <summary>A tower's shot. Its hit shows a player whether it is a friend's or an enemy's.</summary>
public class TowerAttackEntity : AttackEntity
{
    public Template? redhit, blueHit;
}
