namespace Tidehold.Game.Net;

/// <summary>Each side may give up, as long as both Nexuses stand.</summary>
public sealed partial class GameplayManager
{
    readonly Dictionary<Fraction, SurrenderVote> votes = [];

    public void CallSurrenderVote(PlayerControllerTidehold player, Fraction side) => VoteOf(player, side)?.Call(player);

    public void VoteSurrender(PlayerControllerTidehold player, Fraction side, bool isAccept) => VoteOf(player, side)?.Vote(player, isAccept);

    /// <summary>How many of a side have a vote: who has left has none.</summary>
    public int VotersOf(Fraction side) => (side == Fraction.Red ? Room?.teamRed : Room?.teamBlue)?.Count ?? 0;

    /// <summary>Nobody has a say in the other side's vote.</summary>
    SurrenderVote? VoteOf(PlayerControllerTidehold player, Fraction side)
    {
        if (player.hero?.fraction != side || gameState == GameState.End || !isCompleteInitialize) return null;
        if (!votes.TryGetValue(side, out var vote)) votes[side] = vote = new SurrenderVote(this, side);
        return vote;
    }
}
