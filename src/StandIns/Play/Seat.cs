namespace Tidehold.StandIns;

/// <summary>The stand-in's place in its match.</summary>
static class Seat
{
    /// <summary>Its controller; null unless the match's clock runs.</summary>
    public static PlayerControllerTidehold? Me =>
        GameplayManager.clientInstance is { gameState: GameplayManager.GameState.InProgress, clientGameTick: > 0 } ? PlayerControllerTidehold.instance : null;

    public static int GameTick => GameplayManager.clientInstance!.clientGameTick;
}
