/*
 * Checks that a client has a match session once it has signed in, and that friend requests sent
 * through it report their failures and show up in its list.
 */
using Tidehold.Game.Backend;

namespace Tidehold.Menus.Tests;

public sealed class MatchSessionTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task A_match_asks_for_friends_only_with_a_session_and_learns_who_was_asked()
    {
        using var client = new ShownClient(shared.Backend);
        Assert.Null(client.Peer.Run(() => IMatchSession.Current));
        await client.SignIn();
        var session = client.Peer.Run(() => IMatchSession.Current)!;
        var other = await shared.Backend.Guest();
        List<string> failures = [], known = [];

        await Finish(() => session.AskFriendship(other.ID, failures.Add));
        Assert.Empty(failures);
        await Finish(() => session.AskFriendship("nobody", failures.Add));
        Assert.Single(failures);
        await Finish(() => session.ListFriendsAndAsked(known.AddRange));
        Assert.Equal([other.ID], known);

        // Starts the routine on the peer and waits for its end, so that the asserts that follow
        // find the callbacks already made.
        Task Finish(Func<IEnumerator<Wait>> call)
        {
            var routine = client.Peer.Run(() => client.Manager.Run(call()));
            return client.Until(() => routine.HasEnded);
        }
    }
}
