/*
 * Shows the match-found prompt and its countdown, driven by the events of Manager.road.
 * OnMatchFound fills both sides and opens the overlay, SetReady marks those who accept, and a
 * disconnect hides it. Update only draws the time: when progress reaches 0 it sends nothing and
 * leaves the overlay open.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The prompt that a match is found. It lies over whichever page is open; the server decides what comes of it.</summary>
public sealed class MatchfoundManager : Component, IUpdated
{
    readonly Rows<PlayerProfileManager, BasicPlayerInfo> allies = null!, opponents = null!;
    readonly Image bar = null!;
    readonly Text timeLeft = null!;
    readonly Widget accept = null!, waiting = null!;
    Widget matchFoundOverlay = new();
    float progress = 1;
    /// <summary>
    /// No countdown gives -1, so the first Update writes the text.
    /// </summary>
    int shownSeconds = -1;

    static TideholdNetworkManager Manager => TideholdNetworkManager.instance;

    public void OnMatchFound(List<BasicPlayerInfo> players)
    {
        progress = 1;
        // Showing the rows makes each icon wait again, so a SetReady has to come after this to
        // last.
        allies.Show(players.Where(Manager.road.IsAlly));
        opponents.Show(players.Where(static player => !Manager.road.IsAlly(player)));
        (accept.IsShown, waiting.IsShown, matchFoundOverlay.IsShown) = (true, false, true);
        Screens.Current!.Focused = null;
        ErrorNotification.Instance?.WithdrawQuestion();
        LoadingWaitingCanvas.HideLoading();
        UiSound.Play(ConstantParameter.SFX_Match_Found);
    }

    public void OnAcceptMatch()
    {
        (accept.IsShown, waiting.IsShown) = (false, true);
        UiSound.Play(ConstantParameter.SFX_Accept);
        if (Manager.localPlayer is { } player) player.CmdSendReadySignal(player.currentGameroomID);
    }

    /// <param name="index">A player's connection id.</param>
    public void SetReady(string index)
    {
        allies.Concat(opponents).FirstOrDefault(icon => icon.Value.CardKey == index)?.SetOverlayOnOff(isWaiting: false);
        // A player who returns may have accepted before.
        if (index == Manager.road.Me?.CardKey) (accept.IsShown, waiting.IsShown) = (false, true);
    }

    public void Update()
    {
        if (!matchFoundOverlay.IsShown) return;
        bar.FillAmount = progress;
        // progress is the share of AcceptSeconds that is left, from 1 down to 0: at 0.5 half the
        // bar and half the seconds remain. The limit at 0 keeps a long frame from making it
        // negative.
        progress = Math.Max(0, progress - Peer.Clock.Delta / TideholdNetworkManager.AcceptSeconds);
        var seconds = (int)MathF.Round(progress * TideholdNetworkManager.AcceptSeconds);
        if (seconds != shownSeconds) timeLeft.Value = $"Time: {seconds} seconds left";
        shownSeconds = seconds;
    }

    protected override void OnCreated()
    {
        matchFoundOverlay = Screens.Current!.Prepare("front/match-found", this);
        Listen(Manager.road.OnMatchFound, OnMatchFound);
        // OnMatchFound sets progress back to 1, so the resumed time only holds if this event comes
        // after it.
        Listen(Manager.road.OnAcceptingResumed, secondsLeft => progress = secondsLeft / TideholdNetworkManager.AcceptSeconds);
        Listen(Manager.road.OnPlayerReady, SetReady);
        // Every way out of a match that didn't come about ends the connection.
        Listen(Manager.road.OnDisconnected, _ => matchFoundOverlay.IsShown = false);
    }
}
