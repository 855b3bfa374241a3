using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Hides a camp's marker while the player's side knows that the camp is empty. Who hasn't seen it cleared goes on
/// seeing the marker.
/// </summary>
/// <param name="firstSpawnTick">The match's tick in which the camp is first there.</param>
/// <param name="respawnTick">Ticks until a cleared camp is there again.</param>
public sealed class JungleRespawnTimer(Widget marker, int firstSpawnTick, int respawnTick)
{
    /// <summary>Ticks left until the camp is back.</summary>
    int currentTick;

    /// <summary>The side waits for the camp to come back.</summary>
    bool isKnown = true;

    /// <summary>The camp was cleared just now, whether anybody saw it or not.</summary>
    public void StartCountRespawn() => currentTick = respawnTick;

    /// <summary>The side has seen the camp.</summary>
    /// <param name="ticks">Ticks since it was cleared.</param>
    public void SetIsKnown(bool isKnown, int ticks)
    {
        // A reconnecting player also hears of earlier clearings.
        if (ticks >= respawnTick) return;
        currentTick = respawnTick - ticks;
        this.isKnown = isKnown;
    }

    public void Tick(int matchTick)
    {
        if (matchTick >= firstSpawnTick)
        {
            if (currentTick > 0) currentTick--;
            if (currentTick < 1) isKnown = false;
        }
        marker.Opacity = isKnown ? 0 : 1;
    }
}
