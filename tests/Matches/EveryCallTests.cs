/*
 * Takes the calls listed in RemoteCalls.All and puts them through a running two-player match, so a
 * newly declared call is tested without a line being added here. Nonsense makes the payloads, On
 * finds a component to receive a call, and Try reads a payload into it and turns an exception into
 * text. Send goes the other way and invokes the sending method by reflection. The tests share one
 * match field, which Renew replaces when a call has cost the player his connection.
 */
using System.Reflection;
using Tidehold.Dev.Fuzz;
using Tidehold.Engine.Net;
using Tidehold.Game;

namespace Tidehold.Matches.Tests;

/// <summary>All remote calls of the game, by their declarations: none is forgotten when one is added.</summary>
public sealed class EveryCallTests : IDisposable
{
    /// <summary>
    /// Not readonly, because Renew puts a new match here. The initializer runs before the
    /// constructor body, which already reads the spawned objects from it.
    /// </summary>
    TestMatch match = TestMatch.Start(players: 2, "Axolt", "Axolt");
    readonly Nonsense nonsense;

    public EveryCallTests() => nonsense = new Nonsense(seed: 7, [.. match.Server.Peer.Network.Server!.Spawned.Keys]);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Only_the_owner_gives_commands()
    {
        var player = match.Players[0];
        var reached = new List<string>();
        // The same calls with the same authority flags, but the handlers only note the method's
        // name, so what gets through can be seen without being carried out.
        match.Server.Peer.Network.Calls = new CallRegistry([.. RemoteCalls.All.All.Select(call => new RemoteCall(
            call.Kind, call.Type, call.Key, (_, _) => reached.Add(call.Method), call.RequiresAuthority))]);

        // He has lost his hero and himself and hasn't heard of it yet.
        match.Do(() =>
        {
            // ToArray takes a copy first, so the loop holds even if clearing an owner changes the
            // Owned collection.
            foreach (var own in match.Server.Peer.Network.Server!.Connections[0].Owned.ToArray()) own.Owner = null;
        });
        foreach (var call in Commands) player.Do(() => Send(call, On(player.Peer, call.Type)));
        match.Run(0.2);

        // A call may arrive more than once, hence Distinct. The expected names aren't reduced, so
        // two authority-free commands of the same name would break the comparison.
        Assert.Equal(Commands.Where(call => !call.RequiresAuthority).Select(call => call.Method).Order(), reached.Distinct().Order());
    }

    [Fact]
    public void No_command_takes_a_number_that_is_none()
    {
        var tried = 0;
        foreach (var call in Commands.Where(call => call.Key.Contains("Single") || call.Key.Contains("Vector3")))
        {
            var reader = new NetReader(_ => null) { IsStrict = true };
            reader.Load(nonsense.For(call, number: float.NaN));
            // Nothing is there to carry the command out; it must not get that far.
            call.Read(null!, reader);
            Assert.Equal("a number is not finite", reader.Refusal);
            tried++;
        }
        // Without a lower bound the test would pass with nothing tried, should the words searched
        // for no longer occur in the keys.
        Assert.InRange(tried, 7, 100);
    }

    /// <summary>
    /// These numbers are finite, so the check for NaN doesn't stop them. 2e19 squared is 4e38, more
    /// than a float's 3.4e38, so a squared length becomes infinite.
    /// </summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(2e19f)]
    [InlineData(-3e38f)]
    public void No_huge_number_in_a_command_disturbs_the_frames_that_follow(float number)
    {
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        foreach (var call in Commands.Where(call => call.Key.Contains("Single") || call.Key.Contains("Vector3")))
        {
            Assert.Null(Try(match.Server.Peer, call, nonsense.For(call, number)));
            match.Run(0.2);
        }
    }

    [Fact]
    public void Whatever_arrives_is_borne()
    {
        var failures = new List<string>();
        // Types for which no component was found. Try returns null for them just as for a success,
        // so they are collected separately.
        var absent = new HashSet<string>();
        foreach (var call in RemoteCalls.All.All)
        {
            // Some calls send the player home.
            if (match.Players[0].Peer.Network.Client == null) Renew();
            var peer = call.Kind == CallKind.Command ? match.Server.Peer : match.Players[0].Peer;
            if (On(peer, call.Type) == null) absent.Add(call.Type.Name);
            // Rounds 0, 3, 6 and so on up to 27 are broken payloads: ten of thirty. The first
            // failure ends the rounds, so a call is reported once.
            for (var round = 0; round < 30; round++)
                if (Try(peer, call, nonsense.For(call, isBroken: round % 3 == 0)) is { } failure)
                {
                    failures.Add($"{call}: {failure}");
                    break;
                }
        }
        // Effects that don't exist are complained of, and rightly so.
        match.Players[0].Forgive();
        Assert.True(failures.Count == 0, string.Join("\n", failures));
        // Keeps calls from being skipped unnoticed: this is the one type that may lack a
        // component.
        Assert.Equal([nameof(VFXNetController)], absent);
    }

    void Renew()
    {
        match.Players[0].Forgive();
        match.Dispose();
        // Started like the first match, since nonsense keeps the keys it got from that one.
        match = TestMatch.Start(players: 2, "Axolt", "Axolt");
    }

    static IEnumerable<RemoteCall> Commands => RemoteCalls.All.All.Where(call => call.Kind == CallKind.Command);

    static string? Try(Peer peer, RemoteCall call, byte[] payload)
    {
        if (On(peer, call.Type) is not { } target) return null;
        var reader = new NetReader(id => peer.Network.Find(id)?.Get<NetObject>()) { IsStrict = call.Kind == CallKind.Command };
        reader.Load(payload);
        try
        {
            peer.Run(() => call.Read(target, reader));
            return null;
        }
        catch (Exception e)
        {
            return $"{e.GetType().Name} {string.Join(" ", e.StackTrace?.Split('\n').Take(3) ?? [])}";
        }
    }

    /// <summary>A component that the call can be made on: the player's own where he has one.</summary>
    static NetComponent? On(Peer peer, Type type) => peer.Run(() =>
    {
        if (((NetSide?)peer.Network.Server ?? peer.Network.Client)?.Spawned.Values is not { } spawned) return null;
        // True sorts above false, so objects that are the peer's own or have an owner come first;
        // the lowest NetId then makes the choice repeatable.
        return spawned.OrderByDescending(one => one.IsMine || one.Owner != null).ThenBy(one => one.NetId)
            .SelectMany(one => one.Components).FirstOrDefault(type.IsInstanceOfType);
    });

    /// <summary>Calls the operation that sends it, with as little as it takes.</summary>
    static void Send(RemoteCall call, NetComponent? on)
    {
        var sender = call.Type.GetMethod(call.Method, BindingFlags.Public | BindingFlags.Instance)!;
        sender.Invoke(on, [.. sender.GetParameters().Select(parameter =>
            parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType)
            : parameter.ParameterType == typeof(string) ? "" : parameter.ParameterType == typeof(List<string>) ? new List<string>() : null)]);
    }
}
