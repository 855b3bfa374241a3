/*
 * Starts and stops the search through the backend, while the panel follows the backend's event and
 * not the clicks. FollowSearch subscribes when the page is created, and RefreshSearch runs from
 * the page's Update as long as the party has members.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The search for a match, up to the prompt that it has been found.</summary>
public sealed partial class BtnControllerLobby
{
    readonly Button findMatchBtn = null!;
    readonly Widget waitingForLeader = null!;
    readonly FindingMatchTimerManager findingPanel = null!;

    public void OnFindAMatch()
    {
        LoadingWaitingCanvas.ShowLoading("Creating request, please wait.");
        Backend.Run(Backend.StartMatchMaking());
    }

    public void OnStopMatchMaking()
    {
        UiSound.Play(ConstantParameter.SFX_Cancel_MatchMaking);
        Backend.Run(Backend.StopMatchMaking());
    }

    public void OnStartCountingFindMatch()
    {
        SetFindingPanelOn(true);
        UiSound.Play(ConstantParameter.SFX_Solo);
    }

    public void OnStopCountingFindMatch() => SetFindingPanelOn(false);

    public void SetFindingPanelOn(bool value)
    {
        // Showing and counting start together, but a match that is found stops only the counting,
        // so the panel stays with its time frozen.
        findingPanel.IsShown = findingPanel.counting = value;
        if (!value) findingPanel.ResetCount();
    }

    void FollowSearch()
    {
        Listen(Backend.onChangeStateMatchMaking, isFindingMatch =>
        {
            if (isFindingMatch) OnStartCountingFindMatch();
            else OnStopCountingFindMatch();
        });
        Listen(TideholdNetworkManager.instance.road.OnMatchFound, _ => findingPanel.counting = false);
    }

    void RefreshSearch()
    {
        // While the panel is hidden, exactly one of these two shows, depending on who leads.
        findMatchBtn.IsShown = !findingPanel.IsShown && IsLeader;
        waitingForLeader.IsShown = !findingPanel.IsShown && !IsLeader;
        findingPanel.Count(Peer.Clock.Delta);
    }
}
