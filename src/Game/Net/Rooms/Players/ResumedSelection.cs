namespace Tidehold.Game.Net;

/// <summary>How the hero selection stands for a player who has reconnected to it.</summary>
public sealed record ResumedSelection(float SecondsLeft, string Spell, List<string> Build);
