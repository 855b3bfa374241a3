/*
 * Checks how the backend places matches on servers that it asks a cluster for, with test doubles
 * for the cluster and for both game servers. The configured server takes two players, so one 1v1
 * match fills it and the next match needs an allocation. Tests make players with Search, let the
 * matchmaker run, and compare the address in the first player's ticket with the two doubles. The
 * number of allocation calls recorded by the cluster shows whether the backend asked again or
 * reused what it had.
 */
using System.Runtime.CompilerServices;
using Microsoft.AspNetCore.Http;

namespace Tidehold.Services.Tests.Hosting;

/// <summary>The backend as the director of a fleet.</summary>
public sealed class AllocationTests : IAsyncLifetime
{
    readonly TestCluster cluster = new();
    readonly TestGameServer named = new(), allocated = new();
    TestBackend backend = null!;

    string[] Settings => [.. cluster.BackendSettings, .. named.As("harbour", players: 2)];
    int Allocations => cluster.Calls.Count(call => call == "allocation");

    public async ValueTask InitializeAsync()
    {
        // The cluster hands out the port of the second double, so an allocated address can be told
        // from the configured one. Port and state are set before the backend starts.
        cluster.Port = allocated.Port;
        cluster.ChangeState("Ready");
        await cluster.Start();
        backend = await TestBackend.Start(Settings);
    }

    public async ValueTask DisposeAsync()
    {
        await backend.DisposeAsync();
        await cluster.DisposeAsync();
        named.Dispose();
        allocated.Dispose();
    }

    [Fact]
    public async Task A_server_is_allocated_when_none_has_room_is_found_after_a_restart_and_forgotten_when_it_falls_silent()
    {
        Assert.Equal(named.Address, await ServerOf(await Search()));
        Assert.Equal(0, Allocations);
        Assert.Equal(allocated.Address, await ServerOf(await Search()));

        // The count staying at 1 after the restart shows that the third match went to the server
        // already allocated, not to a new one.
        backend = await backend.Restart(Settings);
        Assert.Equal(allocated.Address, await ServerOf(await Search()));
        Assert.Equal(1, Allocations);

        backend.Time.Advance(TimeSpan.FromSeconds(40));
        await backend.GameServer.Post($"/director/v1/gameserver/{TestCluster.ServerName}/usage", new ServerUsageReport(4));
        // The last report is 40 seconds old in the first round and 80 in the second, so the server
        // must be kept at 40 and forgotten by 80.
        foreach (var isKnown in (bool[])[true, false])
        {
            backend.Time.Advance(TimeSpan.FromSeconds(40));
            await backend.Get<Fleet>().ForgetDead();
            Assert.Equal(isKnown, backend.Get<Fleet>().Servers().Count == 1);
        }
    }

    [Fact]
    public async Task A_slow_allocation_is_the_only_one_and_holds_up_no_other_match()
    {
        var reply = new TaskCompletionSource<IResult>();
        cluster.OnAllocation = () => reply.Task;
        // Six players can't fit on the configured server, which takes two, so this match must be
        // allocated.
        await Search("gamemode.rank.3v3", count: 6);
        await Until(() => Allocations > 0);

        var others = await Search();
        // Awaited while the allocation is still unanswered: if the matchmaker waited for the
        // reply, this call would not return.
        await backend.Get<Matchmaker>().FindMatches();
        Assert.Equal(named.Address, await ServerOf(others));

        Assert.Equal(1, Allocations);
        reply.SetResult(Results.StatusCode(500));
    }

    [Theory]
    [InlineData(403, "{}")]
    [InlineData(201, "no JSON")]
    [InlineData(201, """{"status":{"state":"UnAllocated"}}""")]
    [InlineData(201, """{"status":{"state":"Allocated","gameServerName":"a","ports":[{"port":7000}]}}""")]
    [InlineData(201, """{"status":{"state":"Allocated","gameServerName":"a","address":"127.0.0.1","ports":[{"port":70000}]}}""")]
    public async Task Players_go_on_waiting_through_a_failed_allocation(int status, string reply)
    {
        cluster.OnAllocation = () =>
        {
            // Only the first request gets the bad reply. The handler removes itself, so the second
            // request gets the double's usual answer.
            cluster.OnAllocation = null;
            return Task.FromResult(Results.Text(reply, "application/json", statusCode: status));
        };
        var players = await Search("gamemode.rank.3v3", count: 6);

        await Patience.Until(() => Allocations == 2, () =>
        {
            // Whoever is silent is passed over.
            foreach (var player in players) backend.Get<Presence>().Touch(player.ID, "");
            backend.Time.Advance(TimeSpan.FromMilliseconds(100));
            return backend.Get<Matchmaker>().FindMatches();
        });

        Assert.Equal(allocated.Address, await ServerOf(players));
        // One server in the fleet means that the failed reply left no entry behind.
        Assert.Single(backend.Get<Fleet>().Servers());
    }

    [Fact]
    public async Task The_token_goes_to_no_cluster_that_the_authority_does_not_vouch_for()
    {
        using var other = new TestCertificate();
        // The folder holds the right token beside a certificate of another authority, so only the
        // certificate can make the request fail. The count of 0 below shows that no allocation
        // call arrived.
        File.WriteAllText(Path.Combine(other.Folder, "token"), TestCluster.Token);
        var fleet = backend.Get<Settings>().Fleet!;
        fleet.ServiceAccount = other.Folder;

        await Assert.ThrowsAsync<HttpRequestException>(() => AgonesAllocation.Request(fleet));

        Assert.Equal(0, Allocations);
    }

    async Task<TestPlayer[]> Search(string mode = "gamemode.rank.1v1", int count = 2)
    {
        var players = await backend.Guests(count);
        foreach (var player in players) await player.Post($"/matchmaker/v1/ticket?gameMode={mode}");
        return players;
    }

    async Task<string> ServerOf(TestPlayer[] players)
    {
        // Asking for the first player is enough, since those who searched together are expected in
        // one match.
        await backend.FindMatch(players[0].ID);
        return (string)(await players[0].Get("/matchmaker/v1/match/ongoing"))["ticket"]!["connection"]!;
    }

    Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") =>
        Patience.Until(condition, backend.Get<Matchmaker>().FindMatches, goal);
}
