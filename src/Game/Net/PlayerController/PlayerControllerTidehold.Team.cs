using Tidehold.Engine.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Net;

/// <summary>Surrender votes, alerts, chat and idle players.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Command]
    void AlertAttackRequest() { }

    [Command]
    void AlertRallyRequest() { }

    [Command]
    void AlertRetreatRequest() { }

    [Command]
    void SurrenderRequest(Fraction fraction) { }

    [Command]
    void AcceptSurrender(Fraction fraction, bool isAccept) { }

    [Command]
    void AFKRecordRequest() { }

    [Command]
    void SendMessageRequest(string sender, string message, int mode, Fraction fraction) { }

    [Rpc]
    void SendAlert(int alertType, string heroName, Fraction fraction) { }

    [Rpc]
    void SendSurrenderRequest(Fraction fraction) { }

    [Rpc]
    void SendAcceptedSurrender(Fraction fraction, bool isAccepted) { }

    [Rpc]
    void SendSurrenderVotedDone(Fraction fraction, bool isAccepted) { }

    [Rpc]
    void SendMessage(string sender, string message, int mode, Fraction fraction, bool isShowInLog) { }
}
