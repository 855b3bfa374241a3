using Tidehold.Game.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Matches.Tests.Rooms;

public sealed class ObserverTests
{
    [Fact]
    public void A_running_match_can_be_found_and_watched_where_the_server_allows_it()
    {
        using var match = TestMatch.Open(observers: true);
        match.Join("Axolt");
        match.Join("Yano");
        match.RunUntil(() => match.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, within: 30);
        var guest = match.Join();

        guest.Do(static me => me.CmdRequestAllGameroomID());
        match.RunUntil(() => guest.Manager.available_gameroomIDs.Count > 0, within: 1);
        guest.Do(me => me.CmdRequestJoinRoom(guest.Manager.available_gameroomIDs[0]));
        match.RunUntil(() => guest.Peer.Run(static () => GameplayManager.clientInstance) != null, within: 1);

        Assert.True(guest.Manager.isSpectating && guest.Manager.IsSpectator());
        Assert.Null(guest.Controller);
        Assert.NotNull(guest.Copy(match.Room.gameplayManager!.blueHeroes[0]));
        Assert.Equal(2, match.Room.allPlayer.Count);

        match.Do(() => match.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
        match.RunUntil(() => match.Manager.gamerooms.Count == 0, within: 12);
        match.RunUntil(() => guest.Peer.Run(static () => GameplayManager.clientInstance) == null, within: 1);
    }

    [Fact]
    public void Elsewhere_nobody_watches()
    {
        using var match = TestMatch.Start();
        var guest = match.Join();

        guest.Do(me => me.CmdRequestJoinRoom(match.Room.gameroomID));
        match.Run(0.5);

        Assert.Null(guest.Peer.Run(static () => GameplayManager.clientInstance));
    }
}
