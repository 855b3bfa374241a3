namespace Tidehold.Game.Simulation;

/// <summary>How a buff with a duration stands among its player's mini-portraits.</summary>
public enum BuffPortrait
{
    None,

    /// <summary>Runs down and removes itself.</summary>
    Countdown,

    /// <summary>Lit, with a timer, until the server removes it.</summary>
    Active,

    /// <summary>The same without the timer, for a buff that is renewed all the time.</summary>
    Lit,
}
