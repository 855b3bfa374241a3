namespace Tidehold.Game.Net;

/// <summary>The peer's roles and connections: what happens when they begin and end.</summary>
public sealed partial class TideholdNetworkManager
{
    const float ConnectSeconds = 45;

    /// <summary>Client: the own player object, there once the server has let the player in.</summary>
    public PlayerTidehold? localPlayer => Peer.Network.Client?.Player.Live()?.Object.Get<PlayerTidehold>();

    /// <summary>Client: the matchmaker's ticket; without one the player comes back or plays without.</summary>
    public string CurrentTicketID { get; set; } = "";

    /// <summary>Client: the matchmaker's pass for the game server. It works once, and is cleared on entry.</summary>
    public string? ticketPass { get; set; }

    public readonly Callbacks onConnectionEstablishedCallback = new();

    string PassKey => $"Pass of {Peer.Network.Address}:{Peer.Network.Port}";

    /// <summary>Connects to the server.</summary>
    public void Play()
    {
        Peer.Network.Pass = ticketPass ?? Peer.Secrets.Read(PassKey);
        Peer.Network.StartClient();
    }

    public void StopClient() => Peer.Network.StopClient();

    /// <summary>Takes over where a match is played, as "address:port".</summary>
    public void ChangeIpaddress(string ipAndPort)
    {
        var pieces = ipAndPort.Split(':');
        if (pieces.Length < 2 || !ushort.TryParse(pieces[1], out var port))
            throw new ArgumentException($"'{ipAndPort}' is not an address and a port, as in 127.0.0.1:7777.");
        (Peer.Network.Address, Peer.Network.Port) = (pieces[0], port);
    }

    public void SetNetworkPort(string p) => Peer.Network.Port = ushort.Parse(p);

    /// <summary>Connects, and tells once whether the server let the player in.</summary>
    public IEnumerator<Wait> AttemptToConnect(Action? successfulCallback, Action? failConnectCallback)
    {
        if (Peer.Network.IsActive) yield break;
        Play();
        var end = Peer.Clock.Now + ConnectSeconds;
        yield return Wait.Until(() => localPlayer != null || Peer.Network.Client == null || Peer.Clock.Now >= end);
        (localPlayer != null ? successfulCallback : failConnectCallback)?.Invoke();
    }

    /// <summary>Fetches what every match of this server needs.</summary>
    public IEnumerator<Wait> HostingRoutineBackEnd() => backend.Prepare();

    /// <summary>Client: keeps what the server gave the player to be known by, and tells his user id.</summary>
    public string KeepPass()
    {
        ticketPass = null;
        var pass = Peer.Network.Pass ?? "";
        if (pass != Peer.Secrets.Read(PassKey)) Peer.Secrets.Write(PassKey, pass);
        return pass.Split(' ')[0];
    }

    void FollowNetwork()
    {
        var network = Peer.Network;
        network.Calls = RemoteCalls.All;
        network.PlayerTemplate = PlayerTidehold.Template;
        network.Templates.Add(PlayerTidehold.Template);
        network.Templates.Add(GameplayManager.Template);
        network.Arrived = LetIn;
        network.ClientDisconnecting.Add(LeaveHeroes);
        network.ServerStarted.Add(() =>
        {
            status = NetworkStatus.Host;
            isServer = true;
            Run(HostingRoutineBackEnd());
            Run(GetTicketRoutine());
        });
        network.ServerStopped.Add(() => isServer = false);
        network.ClientStarted.Add(() =>
        {
            status = NetworkStatus.Connecting;
            isClient = true;
            isMatchOver = false;
        });
        network.Connected.Add(() =>
        {
            status = NetworkStatus.Connected;
            onConnectionEstablishedCallback.Invoke();
        });
        network.ClientStopped.Add(reason =>
        {
            status = NetworkStatus.Connecting;
            (currentGameroom, isLoadingGameScene) = (null, false);
            if (!isMatchOver) road.OnDisconnected.Invoke(reason);
        });
    }

    /// <summary>Server: heroes stay in their match when their player goes.</summary>
    static void LeaveHeroes(Connection connection)
    {
        foreach (var owned in connection.Owned.ToArray())
            if (owned.Object.Get<PlayerControllerTidehold>() != null) owned.Owner = null;
    }
}
