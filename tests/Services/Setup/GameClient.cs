/*
 * Drives the game's own service code against a backend, frame by frame. Calls are routines that
 * run on a component inside a Peer, and Until advances that Peer's frames until a routine has
 * ended or another condition holds. Ask collects the replies of a call, Get also demands success,
 * and SignUp and FollowTicket build on Get. Whatever touches the game's static state goes through
 * Peer.Run.
 */
using System.Runtime.CompilerServices;
using Tidehold.API;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Services.Tests;

/// <summary>A running game, as far as it speaks to the backend.</summary>
public sealed class GameClient : IDisposable
{
    /// <summary>
    /// Routines need a component to run on; this one is added to the lasting scene before the first
    /// call can start.
    /// </summary>
    readonly Caller caller = new();

    public GameClient(string host, string? adminKey = null, string name = "client", ITransport? transport = null)
    {
        Peer = new Peer(name, log: new Log(name, (level, text) => Log.Add($"{level} {text}")) { Least = LogLevel.Debug });
        // A given transport replaces the peer's own before anything connects; null leaves that one
        // in place.
        if (transport != null) Peer.Run(() => Peer.Network.Transport = transport);
        Peer.Run(static () => WebService.timeout = Patience.Longest);
        Peer.Scenes.Lasting.Create("Caller", made => made.Add(caller));
        Service = new Service(host, host, host, host, "1.0") { adminKey = adminKey };
        Chat = new ChatService(Service);
    }

    public Peer Peer { get; }
    public Service Service { get; }
    public ChatService Chat { get; }
    public List<string> Log { get; } = [];

    public Routine Start(IEnumerator<Wait> steps) => Peer.Run(() => caller.Run(steps));

    /// <summary>The one reply to a call.</summary>
    public async Task<T> Ask<T>(Func<Action<T>, IEnumerator<Wait>> call) where T : BaseWSResponse
    {
        // Replies are gathered in a list, not a single variable, so that a callback made twice or
        // not at all fails the test.
        var replies = new List<T>();
        var routine = Start(call(replies.Add));
        // The routine's end is awaited, not the first reply, or a second reply would go unseen.
        await Until(() => routine.HasEnded);
        return Assert.Single(replies);
    }

    /// <summary>The same, and it must have gone well.</summary>
    public async Task<T> Get<T>(Func<Action<T>, IEnumerator<Wait>> call) where T : BaseWSResponse
    {
        var reply = await Ask(call);
        Assert.True(reply.success, $"{reply.requestURL}: {reply.errorMsg}");
        return reply;
    }

    public async Task<string> SignUp()
    {
        var reply = await Get<Service.SignUpAsGuestResponse>(Service.SignUpAsGuest);
        // Saved in the peer's session, so that later calls through the game's services are made as
        // this guest.
        Peer.Run(() => TDHSession.SaveSessionToken(reply.sessionToken));
        return reply.userID!;
    }

    /// <summary>Connects to the game server of the player's match.</summary>
    public async Task FollowTicket()
    {
        // Needs an ongoing match: the ticket and its connection are taken as present.
        var ticket = (await Get<Service.GetOngoingMatchResponse>(Service.GetOngoingMatch)).ticket!;
        Peer.Run(() =>
        {
            var manager = TideholdNetworkManager.instance;
            (manager.CurrentTicketID, manager.ticketPass) = (ticket.ticketMatchmakerID!, ticket.pass);
            // The ticket, its pass and the address are all set before Play, which starts the
            // connection.
            manager.ChangeIpaddress(ticket.connection!);
            manager.Play();
        });
    }

    /// <summary>Runs frames until the condition holds.</summary>
    public Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") =>
        Patience.Until(condition, () => Peer.Frame(0.05), goal);

    public void Dispose() => Peer.Dispose();

    sealed class Caller : Component;
}
