using System.Net;
using Tidehold.API;
using Tidehold.Game.Catalogue;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>
/// The backend as the screens see it. Every operation is a routine that its caller runs, and that ends in at most one of
/// its callbacks. A client that goes straight into a match has no facade.
/// </summary>
public sealed partial class TideholdBackEndManager : Component
{
    const string DiscoveryEnvironment = "dev";

    const float SecondsToAnswer = 5;

    readonly BackendOptions options;
    readonly MatchGuide guide;

    /// <summary>Why the backend can't be reached, as <see cref="Ask"/> found last.</summary>
    string? backendOutage;

    TideholdBackEndManager(BackendOptions options, GameCatalogue catalogue)
    {
        this.options = options;
        guide = new MatchGuide(this);
        chatUrl = options.Url;
        var version = typeof(TideholdBackEndManager).Assembly.GetName().Version?.ToString(3) ?? "";
        apiService = new Service(options.Url, options.Url, gameServerDirectorHostURL: "", serviceDiscoveryHostURL: options.Url, version);
        chatService = new ChatService(apiService);
        rankData = catalogue.Ranks;
        allSpellUI = [.. (catalogue.Spells?.Battle ?? []).Select(SpellUI.From)];
    }

    public static TideholdBackEndManager? instance => Peer.Current.Find<TideholdBackEndManager>();

    /// <summary>The player who is logged in; null until his profile was fetched.</summary>
    public static TDHUserProfile? myUserProfile
    {
        get => Peer.Current.State<OwnProfile>().Profile;
        set => Peer.Current.State<OwnProfile>().Profile = value;
    }

    /// <summary>Raised by whoever has replaced or changed <see cref="myUserProfile"/>.</summary>
    public static Callbacks onProfileUpdate => Peer.Current.State<OwnProfile>().Updated;

    public Service apiService { get; }
    public ChatService chatService { get; }
    public string hostURL => apiService.apiHostURL;
    public string matchmakerUrl => apiService.matchMakerFrontendHostURL;
    public string chatUrl { get; private set; }
    public RankSpriteData rankData { get; }
    public IReadOnlyList<SpellUI> allSpellUI { get; }

    /// <summary>Gives a client's peer its facade, which lives as long as the peer.</summary>
    public static TideholdBackEndManager Create(Peer peer, BackendOptions options, GameCatalogue catalogue) => peer.Run(() =>
    {
        if (instance == null) peer.Scenes.Lasting.Add(new TideholdBackEndManager(options, catalogue));
        return instance!;
    });

    /// <summary>Frees what the last scene left behind, at a moment when the pause does no harm.</summary>
    public static void ClearMemory()
    {
        var log = Peer.Current.Log;
        log.Debug($"Total Used Memory : {GC.GetTotalMemory(forceFullCollection: false)}");
        GC.Collect();
        log.Debug($"Total Used Memory After Collection : {GC.GetTotalMemory(forceFullCollection: false)}");
    }

    public Service GetService() => apiService;

    /// <summary>Waits for the backend's programs, where they are this machine's own.</summary>
    public IEnumerator<Wait> StartPrograms(Action<string> failCallback)
    {
        var start = options.StartPrograms();
        yield return Wait.For(start);
        if (start.Exception is { } failure) failCallback(failure.GetBaseException().Message);
    }

    /// <summary>A service that can't be discovered, or only without encryption, keeps its configured host.</summary>
    public IEnumerator<Wait> StartServiceDiscovery()
    {
        if (!options.EnableServiceDiscovery) yield break;
        (string Name, Action<string> Apply)[] services =
        [
            (ServiceNames.Api, apiService.setAPIHostURL),
            (ServiceNames.Matchmaker, apiService.setMatchMakerFrontendHostURL),
            (ServiceNames.Chat, url => chatUrl = url),
        ];
        foreach (var (name, apply) in services)
        {
            var found = new Service.DiscoverServiceResponse();
            yield return Wait.For(apiService.DiscoverService(name, DiscoveryEnvironment, reply => found = reply));
            if (found.serviceURL is { Length: > 0 } url && options.Allows(url)) apply(url);
            // The other two would wait out the same timeout.
            else if (found.isNetworkError) yield break;
        }
    }

    public IEnumerator<Wait> HealthCheck(Action<Service.HealthCheckResponse>? successCallback, Action<Service.HealthCheckResponse>? failCallback) =>
        apiService.HealthCheck(reply =>
        {
            Peer.Log.Info($"service health check status: {reply.status}");
            (reply.status == "good" ? successCallback : failCallback)?.Invoke(reply);
        });

    /// <summary>Where this machine reaches the game server that a ticket names.</summary>
    public string ServerAddress(string connection) => options.GameServer is { } inner && !OwnAddress.Is(connection) ? inner : connection;

    /// <summary>Gives its one answer after a few seconds at the latest, also on a network that swallows every request.</summary>
    public IEnumerator<Wait> Ask<T>(Func<Action<T>, IEnumerator<Wait>> request, Action<T> answer) where T : BaseWSResponse, new()
    {
        var reply = BaseWSResponse.FromNetworkError<T>(0, Engine.Net.Network.NoAnswer);
        var end = Peer.Clock.Now + SecondsToAnswer;
        var asking = Run(request(answered => reply = answered));
        yield return Wait.Until(() => asking.HasEnded || Peer.Clock.Now >= end);
        asking.Stop();
        var hasSessionEnded = reply.Is(HttpStatusCode.Unauthorized);
        backendOutage = reply.success || hasSessionEnded ? null : $"{reply.Reason.TrimEnd('.')}. Trying again…";
        // A match goes on without the backend.
        if (hasSessionEnded && !IsInMatch) EndSession(reply.Reason);
        answer(reply);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Peer.Install<IMatchSession>(this);
        StoredData.SaveLocation = options.DataFolder == null ? null : Path.Combine(options.DataFolder, "StoreData", "tsd.data");
        Listen(onChangeStateMatchMaking, isFindingMatch => Peer.Log.Debug($"finding a match: {isFindingMatch}"));
        Object.Add(guide);
        Run(InitializeRoutine());
    }

    /// <summary>A reply's handler that hands a success on and turns a failure into its reason.</summary>
    static Action<T> Route<T>(Action<T>? success, Action<string>? failure) where T : BaseWSResponse => reply =>
    {
        if (reply.success) success?.Invoke(reply);
        else failure?.Invoke(reply.Reason);
    };

    sealed class OwnProfile
    {
        public TDHUserProfile? Profile { get; set; }
        public Callbacks Updated { get; } = new();
    }
}
