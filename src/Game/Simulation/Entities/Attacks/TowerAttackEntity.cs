namespace Tidehold.Game.Simulation;

/// <summary>A tower's shot. Its hit shows a player whether it is a friend's or an enemy's.</summary>
public class TowerAttackEntity : AttackEntity
{
    /// <summary>The effects of an enemy's and of a friend's hit.</summary>
    public string? redhit, blueHit;
}
