using Tidehold.Game.Ui;

namespace Tidehold.Dev.Match;

/// <summary>Stands in for the menu: enters a match, and offers the next try whenever the player is out of it again.</summary>
sealed class MatchLoop
{
    const int Seats = 10;
    const float SecondsToReturn = 1.5f;

    readonly TideholdNetworkManager manager;
    readonly string? ownServerFolder;

    /// <summary>The player has been told why he is out; what follows from that is no news.</summary>
    bool isTold;

    /// <param name="ownServerFolder">Where this machine's server and stand-ins keep their files; null for somebody else's server.</param>
    public MatchLoop(TideholdNetworkManager manager, bool isWatching, string? ownServerFolder)
    {
        (this.manager, this.ownServerFolder) = (manager, ownServerFolder);
        var road = manager.road;
        road.OnHeroSelection.Add(LoadingWaitingCanvas.HideLoading);
        road.OnLoading.Add(static _ => LoadingWaitingCanvas.HideLoading());
        road.OnReturned.Add(() => Offer($"The match is over. OK {(isWatching ? "watches" : "plays")} another."));
        road.OnWatchRefused.Add(why => Offer($"{why} OK asks again."));
        road.OnDisconnected.Add(why => Offer($"The game server is gone: {why}. OK looks for it again."));
    }

    public void Enter()
    {
        isTold = false;
        LoadingWaitingCanvas.ShowLoading("Connecting to Game Server...");
        if (ownServerFolder != null) manager.Run(EnterOwnServer(ownServerFolder));
        else manager.Play();
    }

    void Offer(string text)
    {
        if (isTold) return;
        isTold = true;
        manager.StopClient();
        LoadingWaitingCanvas.HideLoading();
        ErrorNotification.Instance?.DisplayErrorWindow(text, Enter);
    }

    IEnumerator<Wait> EnterOwnServer(string folder)
    {
        var start = TicketlessMatch.StartServer(folder);
        yield return Wait.For(start);
        if (start.Exception is { } failure)
        {
            manager.road.OnDisconnected.Invoke(failure.GetBaseException().Message);
            yield break;
        }
        manager.Play();
        yield return Wait.Until(() => manager.localPlayer != null);
        // Whoever left a match is led back to it at once; others wait, and get company.
        yield return Wait.Seconds(SecondsToReturn);
        if (!manager.isLoadingGameScene && manager.currentGameroom == null) TicketlessMatch.Fill(Seats - 1, folder);
    }
}
