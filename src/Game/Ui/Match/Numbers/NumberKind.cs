namespace Tidehold.Game.Ui.Match;

/// <summary>What a number means to the player, and so where it stands.</summary>
public enum NumberKind
{
    /// <summary>Damage dealt, health given or gold earned: over the unit.</summary>
    Achieved,

    /// <summary>Damage or healing that the player's own hero received: quietly, at his feet.</summary>
    Received,
}
