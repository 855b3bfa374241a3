/*
 * Runs several matches on one server, at the same time and one after another. The first test
 * breaks one match and checks that the other keeps its pace and that their players see nothing of
 * each other. The second plays ten matches with the same two clients and checks that no room,
 * scene, spawned object or match stays in memory.
 */
using System.Runtime.CompilerServices;
using Tidehold.Engine.Net;

namespace Tidehold.Matches.Tests.Rooms;

public sealed class ManyRoomsTests
{
    [Fact]
    public void Matches_side_by_side_never_meet_and_one_that_fails_costs_the_other_no_tick()
    {
        using var match = TestMatch.Start();
        var rooms = match;
        rooms.Join("Axolt");
        rooms.Join("Axolt");
        rooms.RunUntil(() => rooms.Manager.gamerooms.Values.All(static room => room.gameplayManager is { isCompleteInitialize: true }), within: 25);
        var other = rooms.Manager.gamerooms.Values.Single(room => room.gameplayManager != match.Match).gameplayManager!;
        rooms.Run(31);

        var tick = other.gameTick;
        // A null at the head of the list makes the first match fail in its own tick, while the
        // second has to go on.
        match.Do(() => match.Match.allPlayers.Insert(0, null!));
        rooms.Run(10);

        rooms.ExpectError(nameof(GameplayManager));
        // Twenty ticks a second for ten seconds; a single one lost to the broken match would show.
        Assert.Equal(tick + 200, other.gameTick);
        // Private copies are left out, as they would differ even between two players of the same
        // match.
        HashSet<uint>[] seen = [.. rooms.Players.Select(player => player.Peer.Network.Client!.Spawned.Values
            .Where(static copy => !copy.IsPrivate).Select(static copy => copy.NetId).ToHashSet())];
        // Two empty sets would be equal and wouldn't overlap, so the checks below mean something
        // only if there is something in them.
        Assert.NotEmpty(seen[0]);
        Assert.True(seen[0].SetEquals(seen[1]) && seen[2].SetEquals(seen[3]));
        Assert.False(seen[0].Overlaps(seen[2]));
    }

    [Fact]
    public void Matches_in_a_row_leave_nothing_behind()
    {
        using var rooms = TestMatch.Open();
        rooms.Join("Axolt");
        rooms.Join("Yano");

        // Weak references, so that the list itself doesn't keep the matches alive.
        var left = new List<WeakReference>();
        for (var i = 0; i < 10; i++) PlayOne(rooms, left);
        rooms.Run(1);
        GC.Collect();

        Assert.Empty(rooms.Manager.gamerooms);
        Assert.Empty(rooms.Server.Peer.Scenes.Loaded);
        Assert.Empty(rooms.Server.Peer.Network.Server!.Spawned);
        // The last one may still be in a variable of the loop.
        Assert.InRange(left.Count(static match => match.IsAlive), 0, 1);
    }

    /// <summary>
    /// Without inlining, the strong reference in the local variable match ends with this call and
    /// can't hold the match back from the collection in the test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void PlayOne(TestMatch rooms, List<WeakReference> left)
    {
        foreach (var player in rooms.Players) player.Do(player.Manager.Play);
        rooms.RunUntil(() => rooms.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, within: 25);
        var match = rooms.Room.gameplayManager!;
        left.Add(new WeakReference(match));
        rooms.Run(15);
        rooms.Server.Peer.Run(() => match.OnDestroyNexus(Fraction.Blue));
        rooms.RunUntil(() => rooms.Manager.gamerooms.Count == 0, within: 12);
        // The players have to leave the results before the next round can call Play again.
        rooms.LeaveResults();
    }
}
