namespace Tidehold.Game.Catalogue;

/// <summary>How a hero strikes, as its page tells.</summary>
public enum AttackType
{
    Melee,
    Range,
}
