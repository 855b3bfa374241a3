using Tidehold.API;
using Tidehold.Engine.Net;
using Tidehold.Engine.Storage;
using Tidehold.Game;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.StandIns;

/// <summary>The stand-ins of one machine. It watches the backend's queues and sends as many as people lack for a match.</summary>
/// <param name="secretsOf">Where the guest of each number keeps his token.</param>
/// <param name="plug">Each one's transport; UDP unless everybody plays in one process.</param>
public sealed class Crew(
    GameData data, BackendOptions backend, string serverKey, Func<int, ISecretStore> secretsOf, Func<ITransport>? plug = null, Func<string, Log>? logOf = null) : IDisposable
{
    const float SecondsBeforeFilling = 5, SecondsBetweenPolls = 1;

    /// <summary>Polls that a full queue may stand before it gets one more: parties of two and two and two make no sides of three.</summary>
    const int StuckPolls = 3;

    readonly Peer peer = new("crew", log: logOf?.Invoke("crew"));
    readonly SortedDictionary<int, (StandIn Player, Queueing Queueing)> members = [];
    readonly Dictionary<string, int> pollsWhileFull = [];
    Routine? watch;

    /// <summary>The backend is gone, and no match needs it any more.</summary>
    public bool HasEnded => watch is { HasEnded: true };

    /// <summary>Those who are searching or playing.</summary>
    public IEnumerable<StandIn> Players => members.Values.Select(static member => member.Player);

    public void Frame(double seconds)
    {
        watch ??= peer.Run(() => RoutineDispatcher.S(Watch()));
        peer.Frame(seconds);
        foreach (var (player, _) in members.Values) player.Frame(seconds);
        foreach (var (number, member) in members.Where(static entry => entry.Value.Queueing.State == QueueState.Done).ToList())
        {
            members.Remove(number);
            member.Player.Dispose();
            if (member.Queueing.HasDropped) Send(number, gameMode: null);
        }
    }

    public void Dispose()
    {
        foreach (var (player, _) in members.Values) player.Dispose();
        peer.Dispose();
    }

    IEnumerator<Wait> Watch()
    {
        var service = Service.ForGameServer(backend.Url, serverKey);
        // An earlier crew may have left seats empty.
        for (var number = 0; TideholdBackEndManager.HasGuest(secretsOf(number)); number++) Send(number, gameMode: null);
        for (var failures = 0; failures < TDHMatchMakingClient.MostFailedPolls || IsPlaying;)
        {
            yield return Wait.Seconds(SecondsBetweenPolls);
            // The count tells people from stand-ins only while none of these is entering or leaving a queue.
            var wasSettled = IsSettled;
            var reply = new Service.GetMMQueuesResponse();
            yield return Wait.For(service.GetMMQueues(answer => reply = answer));
            failures = reply.success ? 0 : failures + 1;
            if (reply.success && wasSettled && IsSettled) Staff(reply.queues!);
        }
        peer.Log.Info("The backend is gone");
    }

    bool IsPlaying => members.Values.Any(static member => member.Queueing.State == QueueState.Playing);

    bool IsSettled => members.Values.All(static member => member.Queueing.State != QueueState.Changing);

    void Staff(List<MMQueue> queues)
    {
        var waiting = members.Values.Select(static member => member.Queueing)
            .Where(static queueing => queueing.State == QueueState.Waiting).ToLookup(static queueing => queueing.GameMode);
        foreach (var standIns in waiting)
        {
            var hasPeople = queues.Exists(queue => queue.gameMode == standIns.Key && queue.players > standIns.Count());
            if (hasPeople) continue;
            foreach (var queueing in standIns) queueing.Withdraw();
        }
        foreach (var queue in queues) Fill(queue, waiting[queue.gameMode].Count());
        foreach (var mode in pollsWhileFull.Keys.Except(queues.Select(static queue => queue.gameMode)).ToList()) pollsWhileFull.Remove(mode);
    }

    /// <summary>Sends stand-ins for a queue's empty seats, but never so many that they could play without people.</summary>
    void Fill(MMQueue queue, int standIns)
    {
        var polls = queue.players >= queue.seats ? pollsWhileFull.GetValueOrDefault(queue.gameMode) + 1 : 0;
        pollsWhileFull[queue.gameMode] = polls;
        if (queue.players <= standIns || queue.waitedSeconds < SecondsBeforeFilling) return;
        var missing = polls >= StuckPolls ? 1 : queue.seats - queue.players;
        for (var i = Math.Min(missing, queue.seats - 1 - standIns); i > 0; i--) Send(FreeNumber, queue.gameMode);
    }

    int FreeNumber => Enumerable.Range(0, members.Count + 1).First(number => !members.ContainsKey(number));

    void Send(int number, string? gameMode)
    {
        var name = $"stand-in {number + 1}";
        var player = new StandIn(name, data, wish: Random.Shared.Next(), seed: Random.Shared.Next(), plug?.Invoke(), logOf?.Invoke(name), secretsOf(number));
        var queueing = new Queueing(TideholdBackEndManager.Create(player.Peer, backend, data.Catalogue), player, number, gameMode, IsStandIn);
        player.Entry.WaitsFor = queueing.IsSomebodyChoosing;
        // One that has dropped out has no vote until he is back.
        player.Voting.IsStandIn = userID => members.Values.Any(member => member.Player.Manager.localPlayer?.userID == userID);
        members[number] = (player, queueing);
        player.Peer.Run(() => player.Peer.Scenes.Lasting.Create(nameof(Queueing), made => made.Add(queueing)));
    }

    bool IsStandIn(string? userID) => members.Values.Any(member => member.Queueing.UserID == userID);
}
