using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>Surrender votes, alerts, chat and idle players.</summary>
public sealed partial class PlayerControllerTidehold
{
    const int AttackAlert = 0, RallyAlert = 1, RetreatAlert = 2;

    /// <summary>Server: when the player's match began for him.</summary>
    public double timeStart;

    /// <summary>Server: the player was idle for long, which counts once a match.</summary>
    public bool isRecordedAFK;

    readonly ChatRules chatRules = new();

    /// <summary>A signal locks the buttons of the whole side, so nobody may give one after the other for long.</summary>
    readonly Allowance signals = new(burst: 3, seconds: 6);

    [Command]
    void AlertAttackRequest() => Alert(AttackAlert);

    [Command]
    void AlertRallyRequest() => Alert(RallyAlert);

    [Command]
    void AlertRetreatRequest() => Alert(RetreatAlert);

    [Command]
    void SurrenderRequest(Fraction fraction) => Match?.CallSurrenderVote(this, fraction);

    [Command]
    void AcceptSurrender(Fraction fraction, bool isAccept) => Match?.VoteSurrender(this, fraction, isAccept);

    [Command]
    void AFKRecordRequest()
    {
        if (isRecordedAFK) return;
        isRecordedAFK = true;
        Peer.Log.Info($"{ownerUserID} is idle");
    }

    [Command]
    void SendMessageRequest(string sender, string message, int mode, Fraction fraction)
    {
        var refusal = sender != (GetProfile()?.name ?? "") || fraction != hero?.fraction
            ? "bears a false name or side"
            : chatRules.Refusal(message, Peer.Clock.Now);
        if (refusal != null)
        {
            Peer.Log.Outside("chat", $"a message of {ownerUserID} {refusal}");
            if (refusal == ChatRules.Flood) TargetSendTextAlert(null, Refusals.CoolingDown);
            return;
        }
        Peer.Network.Server!.SendOnlyTo(
            connection => mode != (int)SendMessageMode.Team || SideOf(connection) == fraction,
            () => RpcSendMessage(sender, message, mode, fraction, isShowInLog: true));
    }

    [Rpc]
    void SendAlert(int alertType, string heroName, Fraction fraction)
    {
        if (fraction == TideholdNetworkManager.instance.currentFraction) Hud?.PopUpAlert(heroName, alertType);
    }

    // The vote is kept: replayed in their order, these leave a reconnecting player where his side stands.
    [Rpc(IsKept = true)]
    void SendSurrenderRequest(Fraction fraction)
    {
        if (!IsForOwnSide(fraction)) return;
        SurrenderManager.instance?.selfSurrender = IsMine && !IsReplay;
        SurrenderManager.instance?.OnOpenVote(CallAge);
        // Who comes back is told of a vote that ended long ago, too.
        if (CallAge < ConstantParameter.surrenderWaitingSec) TideholdNetworkManager.instance.road.OnSurrenderAsked.Invoke(CallAge);
    }

    [Rpc(IsKept = true)]
    void SendSurrenderVoters(Fraction fraction, int players, int yes, int no)
    {
        if (!IsForOwnSide(fraction)) return;
        SurrenderManager.instance?.ShowVoters(players, yes, no);
        TideholdNetworkManager.instance.road.OnSurrenderVoters.Invoke(players, yes, no);
    }

    [Rpc(IsKept = true)]
    void SendAcceptedSurrender(Fraction fraction, bool isAccepted)
    {
        if (!IsForOwnSide(fraction)) return;
        TideholdNetworkManager.instance.road.OnSurrenderVoted.Invoke(ownerUserID, isAccepted);
        if (SurrenderManager.instance is not { } vote) return;
        vote.OnOtherAcceptedSurrender(isAccepted);
        if (IsMine) vote.MarkVoted();
    }

    [Rpc(IsKept = true)]
    void SendSurrenderVotedDone(Fraction fraction, bool isAccepted)
    {
        if (!IsForOwnSide(fraction))
        {
            if (isAccepted) SurrenderManager.instance?.OnHideBtns();
            return;
        }
        if (!isAccepted) Hud?.OnSetTimeToCanSurrenderCountdown(ConstantParameter.canSurrenderCooldownInSec - CallAge);
        SurrenderManager.instance?.OnVoteDone(isAccepted, CallAge);
    }

    [Rpc]
    void SendMessage(string sender, string message, int mode, Fraction fraction, bool isShowInLog)
    {
        var isTeammate = fraction == TideholdNetworkManager.instance.currentFraction;
        if (isTeammate || mode != (int)SendMessageMode.Team) ChatSystemManager.instance?.OnReceivingMessage(sender, message, mode, isTeammate, isShowInLog);
    }

    void Say(string message, SendMessageMode mode)
    {
        if (hero is { } unit) CmdSendMessageRequest(playerText, message, (int)mode, unit.fraction);
    }

    /// <summary>Server: the side on which a connection plays; none for an observer.</summary>
    static Fraction? SideOf(Connection connection) => TideholdNetworkManager.instance.players.GetValueOrDefault(connection.Id)?.currentFraction;

    /// <summary>Server: the signal goes to everybody, and each client shows those of its own side.</summary>
    void Alert(int type)
    {
        if (hero is not { } unit || Match is not { } match) return;
        if (match.IsSignalLocked(unit.fraction) || !signals.Take(Peer.Clock.Now))
        {
            TargetSendTextAlert(null, Refusals.CoolingDown);
            return;
        }
        match.LockSignals(unit.fraction);
        RpcSendAlert(type, unit.entityName, unit.fraction);
    }
}
