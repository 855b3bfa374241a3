namespace Tidehold.Game.Simulation;

/// <summary>Enemy players nearby see the tower's range, and whether it targets them.</summary>
public partial class Tower
{
    /// <summary>What a player's ring of warning tells him.</summary>
    public enum WarningType
    {
        /// <summary>The tower shoots somebody else.</summary>
        Green,
        /// <summary>It has no target yet.</summary>
        Yellow,
        /// <summary>It shoots him.</summary>
        Red,
    }

    const float FadeLevels = 20;

    /// <summary>How far beyond the tower's reach players are warned.</summary>
    public float warningDistanceAdditive = 5;

    /// <summary>Those who see the ring now.</summary>
    public List<PlayerControllerTidehold> playersInWarningRadius = [];

    List<PlayerControllerTidehold> near = [];

    /// <summary>The last warning sent to each. A reconnected player has a new connection and gets it again.</summary>
    readonly Dictionary<PlayerControllerTidehold, (Connection?, WarningType, float)> told = [];

    public void DetectPlayersInRadius()
    {
        near.Clear();
        var found = Around(detectionDistance + warningDistanceAdditive);
        for (var i = 0; i < found.Count; i++)
            if (found[i].Player is { } player) near.Add(player);
        for (var i = 0; i < playersInWarningRadius.Count; i++)
            if (!near.Contains(playersInWarningRadius[i])) CloseWarning(playersInWarningRadius[i]);
        for (var i = 0; i < near.Count; i++) Warn(near[i]);
        (playersInWarningRadius, near) = (near, playersInWarningRadius);
    }

    void Warn(PlayerControllerTidehold player)
    {
        var type = attackTarget == null ? WarningType.Yellow : attackTarget.Player == player ? WarningType.Red : WarningType.Green;
        var beyond = DistanceTo(player.Object.Position) - detectionDistance;
        var fade = MathF.Round(Math.Clamp(beyond / warningDistanceAdditive, 0, 1) * FadeLevels) / FadeLevels;
        var warning = (player.Owner, type, fade);
        if (told.TryGetValue(player, out var before) && before == warning) return;
        told[player] = warning;
        netController?.TargetDisplayWarningAttackIndicator(player.Owner, type);
        netController?.TargetFadeIndicatorTower(player.Owner, fade);
    }

    void CloseWarnings()
    {
        foreach (var player in playersInWarningRadius) CloseWarning(player);
        playersInWarningRadius.Clear();
    }

    void CloseWarning(PlayerControllerTidehold player)
    {
        told.Remove(player);
        if (player.IsLive()) netController?.TargetClosedWarningAttackIndicator(player.Owner);
    }
}
