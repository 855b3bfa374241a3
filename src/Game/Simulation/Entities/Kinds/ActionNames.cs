namespace Tidehold.Game.Simulation;

/// <summary>The triggers and parameters of units' actions.</summary>
public static class ActionNames
{
    // Triggers
    public const string Attack = "attack", Skill1 = "skill1", Skill2 = "skill2", Ultimate = "ultimate", SpecialIdle = "specialIdle";
    public const string Dash1 = "dash1", Dash2 = "dash2", Skill2Slash = "Skill2_Slash";

    // Parameters
    public const string AttackIndex = "attackIndex", AttackSpeed = "attackSpeed", Speed = "speed";
    public const string IsDead = "isDead", IsMoving = "isMoving", IsStunned = "isStunt", IsWarping = "isWarping", Start = "Start";

    /// <summary>A skill has changed the hero's normal attack.</summary>
    public const string IsEmpowered = "isEmpowered";
}
