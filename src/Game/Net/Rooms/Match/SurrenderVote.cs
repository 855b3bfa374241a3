using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>A side's vote about giving up. It can be called late in the match, and again some time after the last one.</summary>
public sealed class SurrenderVote(GameplayManager match, Fraction side)
{
    /// <summary>How many yes decide, and how many no, by the number of players.</summary>
    static readonly (int Yes, int No)[] needed = [(1, 1), (2, 1), (2, 2), (3, 2), (4, 2)];

    readonly Dictionary<PlayerControllerTidehold, bool> votes = [];
    double? ended;

    /// <summary>What the side's panels show.</summary>
    (int Players, int Yes, int No) told;

    /// <summary>How many votes decide among a side's players.</summary>
    public static (int Yes, int No) Needed(int players) => needed[Math.Clamp(players, 1, needed.Length) - 1];

    public bool IsWaiting { get; private set; }

    /// <summary>A player wants to give up.</summary>
    public void Call(PlayerControllerTidehold player)
    {
        var now = match.Peer.Clock.Now;
        var earliest = ended is { } last ? last + canSurrenderCooldownInSec : player.timeStart + canSurrenderInSec;
        if (IsWaiting || now < earliest) return;
        IsWaiting = true;
        votes.Clear();
        told = default;
        TellVoters(player);
        player.RpcSendSurrenderRequest(side);
        match.Run(CountdownToAutoRejectSurrender(player));
    }

    /// <summary>Counts each player once.</summary>
    public void Vote(PlayerControllerTidehold player, bool isAccept)
    {
        if (!IsWaiting || !votes.TryAdd(player, isAccept)) return;
        player.RpcSendAcceptedSurrender(side, isAccept);
        told = isAccept ? told with { Yes = told.Yes + 1 } : told with { No = told.No + 1 };
        Decide(player);
    }

    void Decide(PlayerControllerTidehold player)
    {
        var players = match.VotersOf(side);
        if (players < 1 || players > needed.Length) return;
        var (yes, no) = Needed(players);
        if (Count(isAccept: true) >= yes) End(player, isAccepted: true);
        else if (Count(isAccept: false) >= no) End(player, isAccepted: false);
    }

    /// <summary>Who has left doesn't decide for those who play on.</summary>
    int Count(bool isAccept) => votes.Count(vote => vote.Value == isAccept && vote.Key.Owner != null);

    IEnumerator<Wait> CountdownToAutoRejectSurrender(PlayerControllerTidehold player)
    {
        for (var i = 0; i < surrenderWaitingSec; i++)
        {
            yield return Wait.Seconds(1);
            if (!IsWaiting) yield break;
            TellVoters(player);
            // Other votes decide once somebody has left.
            Decide(player);
            if (!IsWaiting) yield break;
        }
        End(player, isAccepted: false);
    }

    /// <summary>Also when somebody leaves or comes back while the vote is open.</summary>
    void TellVoters(PlayerControllerTidehold player)
    {
        var standing = Standing();
        if (standing == told) return;
        told = standing;
        player.RpcSendSurrenderVoters(side, told.Players, told.Yes, told.No);
    }

    (int Players, int Yes, int No) Standing() => (match.VotersOf(side), Count(isAccept: true), Count(isAccept: false));

    void End(PlayerControllerTidehold player, bool isAccepted)
    {
        IsWaiting = false;
        ended = match.Peer.Clock.Now;
        player.RpcSendSurrenderVotedDone(side, isAccepted);
        if (isAccepted) match.OnDestroyNexus(side);
    }
}
