/*
 * Checks two services that belong to a running game, each used inside Peer.Run: the session token,
 * kept by the peer and in its secret store, and the dispatcher that runs routines over frames.
 * Peers sharing one store stand for games on the same machine.
 */
using Tidehold.API;
using Tidehold.Engine.Storage;

namespace Tidehold.Game.Tests.Backend;

public sealed class SessionTests
{
    [Fact]
    public void The_token_outlasts_the_game_until_it_is_cleared_and_each_running_game_keeps_its_own()
    {
        var store = new MemorySecretStore();
        var (one, other) = (new Peer("one") { Secrets = store }, new Peer("other") { Secrets = store });
        one.Run(() => TDHSession.SaveSessionToken("first"));
        Assert.Equal("first", other.Run(TDHSession.GetSessionToken));

        other.Run(() => TDHSession.SaveSessionToken("second"));
        // The store holds "second" by now, but this peer goes on with the token it saved. Only a
        // new peer reads the store's latest.
        Assert.Equal("first", one.Run(TDHSession.GetSessionToken));
        Assert.Equal("second", new Peer("later") { Secrets = store }.Run(TDHSession.GetSessionToken));

        other.Run(TDHSession.ClearSessionToken);
        Assert.Equal("", other.Run(TDHSession.GetSessionToken));
        Assert.Null(store.Read("tdh.api.sessionToken"));
    }

    [Fact]
    public void There_is_one_dispatcher_and_it_runs_what_it_is_given()
    {
        using var peer = new Peer("client");
        var steps = 0;
        peer.Run(() =>
        {
            RoutineDispatcher.Initialize();
            Assert.Same(RoutineDispatcher.CurrentDispatcher(), RoutineDispatcher.CurrentDispatcher());
            RoutineDispatcher.S(Count());
        });
        peer.Frame(0.05);
        // One frame is enough to run the routine on both sides of its yield.
        Assert.Equal(2, steps);
        Assert.Equal("routine is null", Assert.Throws<ArgumentNullException>(() => peer.Run(() => RoutineDispatcher.S(null!))).Message);

        IEnumerator<Wait> Count()
        {
            steps++;
            yield return Wait.NextFrame;
            steps++;
        }
    }
}
