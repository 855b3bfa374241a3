using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// The interface over a running match, laid out in match/hud. Its buttons reach the server through the
/// action table, and what the server tells arrives through the calls of the hero's controller.
/// </summary>
public sealed partial class BtnControllerInGame : Component, IUpdated
{
    const float WelcomeSeconds = 4;

    readonly Widget blockInPutFromPlayer = null!, welcomeToTidefield = null!;

    bool isInitialized;

    /// <summary>Seconds since the last tick.</summary>
    float now;

    /// <summary>The interface of the match that is shown; null on a server.</summary>
    public static BtnControllerInGame? instance => Peer.Current.Find<BtnControllerInGame>();

    /// <summary>The player's hero.</summary>
    public HeroBase? hero
    {
        get => field.Live();
        set;
    }

    /// <summary>The one-time set-up; the controller answers it by asking the server for what is shown.</summary>
    public void Initialization()
    {
        if (isInitialized) return;
        isInitialized = true;
        StaticClass.InGame = true;
        SetOverallKill(teamKill: 0, opponentKill: 0);
        SetKillDeathAssist(kill: 0, dead: 0, assist: 0);
        OnStartConnected.Invoke();
    }

    public void Update()
    {
        Aim();
        now += Peer.Clock.Delta;
        while (now >= TickSeconds)
        {
            now -= TickSeconds;
            if (Manager.isClient && !blockInPutFromPlayer.IsShown) Tick();
        }
    }

    /// <summary>Covers everything: the match is over.</summary>
    public void SetEndGame()
    {
        blockInPutFromPlayer.IsShown = true;
        BattleStatsAndHeroStatsManager.instance?.isEndGame = true;
        ReleaseView();
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("match/hud", this);
        SetUpButtons();
        scoreboardBtn.Events.Up.Add(OnScoreboardUp);
        Listen(Manager.road.OnMatchStarted, StartMatch);
    }

    protected override void OnStart() => Initialization();

    protected override void OnDestroyed() => ReleaseView();

    /// <summary>The camera and the keys outlast the match: they keep neither the grey of death nor an aim's hold on Esc.</summary>
    void ReleaseView()
    {
        Peer.Find<CameraView>()?.Grey = 0;
        Input.Current.Reserve(Key.Escape, isReserved: false);
    }

    void Tick()
    {
        PlaceShopButton();
        TickItems();
        OnUpdateCooldown();
        OnUpdateMatchTimer();
    }

    void StartMatch(bool isReturning)
    {
        matchTimerTick = GameplayManager.clientInstance?.clientGameTick ?? 0;
        // Before the replayed calls, which mark towers and camps on it.
        SetMinimapWithFraction(Manager.currentFraction);
        OnStartCountTiming(isReturning);
        if (isReturning) return;
        welcomeToTidefield.IsShown = true;
        After(WelcomeSeconds, () => welcomeToTidefield.IsShown = false);
    }

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;
}
