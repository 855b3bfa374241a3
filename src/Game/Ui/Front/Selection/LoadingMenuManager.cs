using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>Who plays, and which keys a player needs. It covers the match until that can be played.</summary>
public sealed class LoadingMenuManager : Component, IUpdated
{
    readonly Rows<LoadingPlayerProfileManager, BasicPlayerInfo> allies = null!, enemies = null!;
    readonly Image leftSideImageBar = null!, rightSideImageBar = null!;
    readonly Text percentLeftSide = null!, percentRightSide = null!;
    Widget loadingCanvas = new();
    float targetPercent;
    int shownPercent = -1;
    bool hasMatchStarted;

    static MatchRoad Road => TideholdNetworkManager.instance.road;

    public void Update()
    {
        if (!loadingCanvas.IsShown) return;
        leftSideImageBar.GlideTo(targetPercent);
        rightSideImageBar.GlideTo(targetPercent);
        var percent = (int)MathF.Round(leftSideImageBar.FillAmount * 100);
        if (percent != shownPercent) percentLeftSide.Value = percentRightSide.Value = $"{percent}%";
        shownPercent = percent;
        if (hasMatchStarted && Peer.State<DisplayState>().IsMapPainted()) loadingCanvas.IsShown = false;
    }

    protected override void OnCreated()
    {
        loadingCanvas = Screens.Current!.Prepare("front/match-loading", this);
        Listen(Road.OnLoading, ShowPlayers);
        Listen(Road.OnLoaded, TideholdBackEndManager.ClearMemory);
        Listen(Road.OnLoadingProgress, percent => targetPercent = percent);
        Listen(Road.OnMatchStarted, _ => (hasMatchStarted, targetPercent) = (true, 100));
    }

    void ShowPlayers(List<BasicPlayerInfo> players)
    {
        allies.Show(players.Where(Road.IsAlly));
        enemies.Show(players.Where(static player => !Road.IsAlly(player)));
        loadingCanvas.IsShown = true;
    }
}
