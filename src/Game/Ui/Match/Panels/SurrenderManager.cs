using Tidehold.Engine.Widgets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>The own side's vote about giving up. It paints only what the server has counted, the player's own vote too.</summary>
public sealed class SurrenderManager() : MatchPanel("match/surrender")
{
    const int WaitingTicks = (int)(surrenderWaitingSec * TickRate);
    const float SecondsAfterYes = 5, SecondsAfterNo = 2;

    readonly Gauge[] gauges = null!;
    readonly Widget surrenderOverlay = null!, votePanel = null!, btnsObject = null!, waitingTrack = null!;
    readonly Image waitingBar = null!;
    readonly Text question = null!, neededVotes = null!;

    int shownVotes, waitingTimeTick;
    Engine.Timer? closing;

    public static SurrenderManager? instance => Peer.Current.Find<SurrenderManager>();

    /// <summary>The player's vote: his side, and whether he gives up.</summary>
    public Callbacks<Fraction, bool> onVoteSurrender { get; } = new();

    /// <summary>The vote that opens is the one that the player asked for, so he says yes at once.</summary>
    public bool selfSurrender { get; set; }

    public bool isVoted { get; private set; } = true;

    /// <summary>A vote is open and not yet decided.</summary>
    public bool IsVoting { get; private set; }

    /// <summary>It shrinks once the player has voted.</summary>
    public float Height => votePanel.Size.Y;

    /// <summary>Moves the panel from its corner.</summary>
    public Vector2 Offset { set => surrenderOverlay.AnchoredPosition = value; }

    /// <param name="age">Seconds for which the vote has been open, for a reconnecting player.</param>
    public void OnOpenVote(float age = 0)
    {
        closing?.Stop();
        foreach (var gauge in gauges) gauge.Show(null);
        question.Value = "Give up this match?";
        (shownVotes, waitingTimeTick) = (0, Math.Max(0, WaitingTicks - (int)(age * TickRate)));
        (isVoted, IsVoting) = (false, true);
        btnsObject.IsShown = waitingTrack.IsShown = neededVotes.IsShown = true;
        waitingBar.FillAmount = (float)waitingTimeTick / WaitingTicks;
        Open();
        if (age == 0) UiSound.Play(ConstantParameter.SFX_Surrender);
        if (selfSurrender) OnAcceptedSurrender(isAccepted: true);
    }

    /// <summary>A box for each player of the side, with the votes that count, and how many of them must agree.</summary>
    public void ShowVoters(int players, int yes, int no)
    {
        for (var i = 0; i < gauges.Length; i++)
        {
            gauges[i].IsShown = i < players;
            gauges[i].Show(i < yes ? true : i < yes + no ? false : null);
        }
        shownVotes = yes + no;
        neededVotes.Value = $"{SurrenderVote.Needed(players).Yes} of {players} must agree";
    }

    public void OnAcceptedSurrender(bool isAccepted)
    {
        if (BtnControllerInGame.instance?.hero is { } hero) onVoteSurrender.Invoke(hero.fraction, isAccepted);
        selfSurrender = false;
        MarkVoted();
    }

    /// <summary>The player has had his say: in this client, or before he came back.</summary>
    public void MarkVoted()
    {
        isVoted = true;
        btnsObject.IsShown = waitingTrack.IsShown = false;
    }

    public void OnOtherAcceptedSurrender(bool isAccepted)
    {
        if (shownVotes < gauges.Length) gauges[shownVotes++].Show(isAccepted);
    }

    /// <inheritdoc cref="OnOpenVote"/>
    public void OnVoteDone(bool isAccepted, float age = 0)
    {
        IsVoting = neededVotes.IsShown = false;
        MarkVoted();
        question.Value = isAccepted ? "Your team gives up" : "Your team fights on";
        closing?.Stop();
        closing = After(MathF.Max(0, (isAccepted ? SecondsAfterYes : SecondsAfterNo) - age), Close);
    }

    public void OnHideBtns() => btnsObject.IsShown = false;

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        Every(TickSeconds, Tick);
    }

    void Tick()
    {
        if (!IsOpen) return;
        if (waitingTimeTick > 0) waitingBar.FillAmount = (float)--waitingTimeTick / WaitingTicks;
        else if (!isVoted) OnAcceptedSurrender(isAccepted: false);
    }

    void OnClickAccept() => OnAcceptedSurrender(isAccepted: true);

    void OnClickReject() => OnAcceptedSurrender(isAccepted: false);

    sealed class Gauge : View
    {
        readonly Widget accept = null!, reject = null!;

        public void Show(bool? isAccepted) => (accept.IsShown, reject.IsShown) = (isAccepted == true, isAccepted == false);
    }
}
