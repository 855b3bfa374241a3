namespace Tidehold.Game.Net;

/// <summary>Surrender votes, alerts, chat and idle players.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Server: when the player's match began for him.</summary>
    public double timeStart;

    /// <summary>Server: the player was idle for long, which counts once a match.</summary>
    public bool isRecordedAFK;

    [Command]
    void AlertAttackRequest() => Alert(0);

    [Command]
    void AlertRallyRequest() => Alert(1);

    [Command]
    void AlertRetreatRequest() => Alert(2);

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
    void SendMessageRequest(string sender, string message, int mode, Fraction fraction) { }

    [Rpc]
    void SendAlert(int alertType, string heroName, Fraction fraction)
    {
        if (fraction == TideholdNetworkManager.instance.currentFraction) Hud?.PopUpAlert(heroName, alertType);
    }

    [Rpc]
    void SendSurrenderRequest(Fraction fraction) { }

    [Rpc]
    void SendAcceptedSurrender(Fraction fraction, bool isAccepted) { }

    [Rpc]
    void SendSurrenderVotedDone(Fraction fraction, bool isAccepted) { }

    [Rpc]
    void SendMessage(string sender, string message, int mode, Fraction fraction, bool isShowInLog) { }

    /// <summary>Server: the signal goes to everybody, and each client shows those of its own side.</summary>
    void Alert(int type)
    {
        if (hero is { } unit) RpcSendAlert(type, unit.entityName, unit.fraction);
    }
}
