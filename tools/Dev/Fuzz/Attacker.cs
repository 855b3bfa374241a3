using Tidehold.Engine.Net;
using Tidehold.Game;
using Tidehold.Server;

namespace Tidehold.Dev.Fuzz;

/// <summary>
/// A hostile client. It looks into the server for ids, which a real one would learn from the wire, and comes back with its
/// pass whenever it is thrown out.
/// </summary>
/// <param name="hero">With whom it takes a seat, behaving until its match runs. Null for a stranger.</param>
sealed class Attacker(GameServer server, ITransport transport, Nonsense nonsense, Random random, string? hero)
{
    const int MessagesPerFrame = 40, FramesBetweenFloods = 20;

    static readonly RemoteCall[] calls = [.. RemoteCalls.All.All], commands = [.. calls.Where(call => call.Kind == CallKind.Command)];

    readonly RawClient client = new(transport, server.Peer.Network);
    readonly NetWriter arguments = new();
    Connection? connection;
    long countedBefore;
    bool hasSaidReady;

    /// <summary>How many of its messages the server has handled.</summary>
    public long Handled => countedBefore + (connection?.MessagesReceived ?? 0);

    public int Connections { get; private set; }
    public bool IsPlaying => Room?.gameplayManager is { isCompleteInitialize: true };

    PlayerTidehold? Player => connection is { IsClosed: false } ? connection.Player?.Object.Get<PlayerTidehold>() : null;
    Gameroom? Room => Player == null ? null : server.Manager.gamerooms.GetValueOrDefault(Player.currentGameroomID);

    /// <summary>A seated attacker mostly keeps within it: beyond, he would hardly get a command through.</summary>
    bool HasBudget => connection!.Budget.LeftAt(server.Peer.Clock.Now) > NetLimits.BudgetBurst / 4;

    public void Frame(IReadOnlyList<NetComponent> targets)
    {
        client.Poll();
        if (!client.IsConnected) hasSaidReady = false;
        else if (!hasSaidReady) SayReady();
        else if (Player == null) Identify();
        else if (hero != null && !IsPlaying) TakeSeat(hero);
        else if (hero == null || HasBudget || random.Next(FramesBetweenFloods) == 0) Attack(targets);
    }

    void SayReady()
    {
        hasSaidReady = true;
        Connections++;
        client.Send(client.Ready(hero != null || random.Next(2) == 0 ? client.Pass : $"{client.Pass}\n{random.Next()}"));
    }

    void Identify()
    {
        var userID = client.Pass?.Split(' ')[0];
        countedBefore = Handled;
        connection = server.Peer.Network.Server!.Connections.FirstOrDefault(one => one.UserID == userID);
        if (Player != null) Ask(nameof(PlayerTidehold.CmdRequestDataFromServer), userID, reconnecting: true);
    }

    void TakeSeat(string heroName)
    {
        if (Room is not { } room) Ask(nameof(PlayerTidehold.CmdStartMatchMakingRequest));
        else if (room.stage == GameroomStage.HeroSelection && Player!.confirmSelectedHero == "") Ask(nameof(PlayerTidehold.CmdCheckCanSelectHero), heroName);
        else if (room.readyDictionary[Player!]) return;
        else if (room.stage < GameroomStage.Loading) Ask(nameof(PlayerTidehold.CmdSendReadySignal), room.gameroomID);
        else Ask(nameof(PlayerTidehold.CmdReportReadyLoadSceneSignal), room.gameroomID);
    }

    /// <summary>A command as an honest client sends it.</summary>
    void Ask(string method, string? text = null, bool? reconnecting = null)
    {
        arguments.Clear();
        if (text != null) arguments.Write(text);
        if (reconnecting is { } flag) arguments.Write(flag);
        client.Send(client.Call(Player!.NetId, Player.Index, commands.First(call => call.Method == method).Hash, arguments.Written));
    }

    /// <summary>Well-formed messages go deepest. A broken one ends the connection, so it comes last, and not in every frame.</summary>
    void Attack(IReadOnlyList<NetComponent> targets)
    {
        var own = connection!.Owned.SelectMany(owned => owned.Components).ToList();
        for (var i = 0; i < MessagesPerFrame; i++) client.Send(MakeUp(own, targets, isBroken: false));
        if (random.Next(hero == null ? 2 : 12) == 0) client.Send(Mutate(MakeUp(own, targets, isBroken: random.Next(2) == 0)));
    }

    byte[] MakeUp(List<NetComponent> own, IReadOnlyList<NetComponent> targets, bool isBroken)
    {
        var call = Any(random.Next(20) == 0 ? calls : commands);
        // A wrong ticket ends the connection at once.
        if (call.Method == nameof(PlayerTidehold.CmdSendTicketID) && random.Next(20) > 0) call = Any(commands);
        var target = (random.Next(5) > 0 ? own.Find(call.Type.IsInstanceOfType) : null) ?? Any(targets);
        return client.Call(target.NetId, target.Index, call.Hash, nonsense.For(call, isBroken: isBroken));
    }

    byte[] Mutate(byte[] bytes)
    {
        switch (random.Next(5))
        {
            case 0: return bytes[..random.Next(1, bytes.Length)];
            case 1: return [.. bytes, .. bytes[random.Next(bytes.Length)..]];
            case 2: return client.Ready(client.Pass);
            case 3:
                random.NextBytes(bytes.AsSpan(random.Next(bytes.Length)));
                return bytes;
            default:
                bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
                return bytes;
        }
    }

    T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
}
