/*
 * Covers the view with a message and a percentage until the player is in the match. OnStart
 * listens to the network's road, and each stage goes to Tell, which also brings the page back if
 * it was hidden. Update checks every time whether play has begun and the map is painted, and then
 * hides it. AssetPercentage and AssetText write to the same widgets without showing the page.
 */
using System.Globalization;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Ui.Front;

/// <summary>Covers the time until the player stands in a match, and tells what it is waiting for.</summary>
public sealed class LoadingScreen : Component, ILoadingScreen, IUpdated
{
    readonly Widget page = null!;
    readonly Text message = null!, percent = null!;
    readonly Image progress = null!;

    public static Template Template { get; } = new(nameof(LoadingScreen), made => made.Add<LoadingScreen>());

    public static LoadingScreen? instance => Peer.Current.Find<LoadingScreen>();

    /// <summary>Whether the window has its picture of the map.</summary>
    public Func<bool> IsMapPainted { get; set; } = static () => true;

    public float AssetPercentage { set => ShowShare(value); }
    public string AssetText { set => message.Value = value; }

    /// <summary>
    /// Without a client instance the pattern fails as well, so null needs no test of its own.
    /// </summary>
    static bool IsPlaying => GameplayManager.clientInstance is { clientGameTick: > 0 } && PlayerControllerTidehold.instance != null;

    public void Update()
    {
        if (page.IsShown && IsPlaying && IsMapPainted()) page.IsShown = false;
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        // Installed under the interface too, for those who look it up by that type.
        Peer.Install<ILoadingScreen>(this);
        Screens.Current!.Show("front/loading", this);
    }

    protected override void OnStart()
    {
        var road = TideholdNetworkManager.instance.road;
        Tell("Connecting...", 0);
        Listen(road.OnEntered, () => Tell("Waiting for players...", 10));
        Listen(road.OnHeroSelection, () => Tell("Choosing heroes...", 25));
        Listen(road.OnLoading, _ => Tell("Loading the map...", 40));
        // Maps the placing onto the last 60 percent, on from the 40 of the stage before: a share
        // of 50 shows 70, and 100 shows 100.
        Listen(road.OnLoadingProgress, share => Tell("Placing everybody...", 40 + share * 0.6f));
        Listen(road.OnDisconnected, _ => Tell("Connecting...", 0));
    }

    void Tell(string what, float share)
    {
        page.IsShown = true;
        message.Value = what;
        ShowShare(share);
    }

    void ShowShare(float share)
    {
        // The text is rounded to whole percents, while the bar takes the exact share as a
        // fraction: 69.6 gives "70%" and 0.696.
        percent.Value = string.Create(CultureInfo.InvariantCulture, $"{share:0}%");
        progress.FillAmount = share / 100;
    }
}
