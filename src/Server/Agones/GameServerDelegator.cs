namespace Tidehold.Server.Agones;

/// <summary>Hears from the <see cref="TDHAgonesSDKWrapper"/> what becomes of this game server.</summary>
interface GameServerDelegator
{
    void Ready(TDHAgonesSDKWrapper wrapper, string gsName, string gsUid);
    void OnStateChanged(string newState);
}
