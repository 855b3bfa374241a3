/*
 * Looks at the living minions and notes those that stay idle or overlap for several seconds in a
 * row. Each minion has a Stand that carries its last place and two counters from one call to the
 * next. The counters mean seconds only because Tick calls CheckWaves once a second.
 */
namespace Tidehold.Dev.Survey;

/// <summary>Minions keep moving or fight, and none stands in another.</summary>
public sealed partial class Referee
{
    const float Step = 0.5f, Inside = 0.5f;
    const int SecondsIdle = 10, SecondsInside = 3;

    readonly Dictionary<Minion, Stand> stands = [];

    /// <summary>Once a second.</summary>
    void CheckWaves()
    {
        List<Minion> minions = [.. match.Scene.Roots.Select(static root => root.Get<Minion>()).OfType<Minion>().Where(static minion => !minion.IsDead)];
        foreach (var minion in minions)
        {
            var stand = stands.GetValueOrDefault(minion) ?? (stands[minion] = new Stand());
            var isBusy = minion.IsStopped || minion.waitForAttackAnimator || minion.DistanceTo(stand.Place) > Step;
            // The place moves only when the minion is busy, so slow steps add up: at 0.3 a second
            // it is idle after the first, but 0.6 away after the next and busy again.
            if (isBusy) stand.Place = minion.Object.Position;
            stand.Idle = isBusy ? 0 : stand.Idle + 1;
            // Equality notes a long stretch once, when it reaches the limit, and not every second
            // after it.
            if (stand.Idle == SecondsIdle) Note("a minion stands idle", $"{Name(minion)} {minion.state} at {minion.Object.Position:0}");

            var other = minions.Find(other => other != minion && other.DistanceTo(minion) < Inside);
            stand.Inside = other == null ? 0 : stand.Inside + 1;
            if (stand.Inside == SecondsInside) Note("a minion stands inside another", $"{Name(minion)} in {Name(other)}");
        }
    }

    sealed class Stand
    {
        public Vector3 Place;
        public int Idle, Inside;
    }
}
