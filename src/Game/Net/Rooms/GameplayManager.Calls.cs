/*
 * Carries out on a client what the server asks of the match's manager. Server code calls these
 * methods under their names prefixed with Rpc or Target, and the bodies here run at the receiving
 * end. Loading progress and the start go on to callbacks of Manager.road, while the score, the end
 * and the ids are stored for later reading; an empty body takes the call and does nothing.
 */
using Tidehold.Engine;
using Tidehold.Engine.Net;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>What the match tells its clients.</summary>
public sealed partial class GameplayManager
{
    [Rpc]
    void StopSoundWhileLoading() { }

    [Rpc]
    void SetLoadingProgress(float percent) => Manager.road.OnLoadingProgress?.Invoke(percent);

    [Rpc]
    void StartGameClient()
    {
        FractionStructureManager.onChangeFraction?.Invoke();
        Manager.road.OnMatchStarted?.Invoke();
        StartClientClock();
    }

    [Rpc]
    void CannonWaveNotification() { }

    /// <summary>The match is lost and won: everybody looks at the fallen Nexus.</summary>
    [Rpc]
    void SetAllCameraSeeNexus(SceneObject? nexusTransform)
    {
        // The end is recorded even when no Nexus came along; only the camera needs one.
        gameState = GameState.End;
        if (nexusTransform != null) CameraController.instance?.SetEndGameToNexus(nexusTransform);
    }

    [Rpc]
    void SendGameInfoUpdate(GameInfo gameInfo) => this.gameInfo = gameInfo;

    [Rpc]
    void MinionDeployNotification() { }

    [Rpc]
    void TowerDestroyNotification(int towerFraction, uint destroyerID) { }

    [Rpc]
    void SuperMinionNotification(int towerFraction) { }

    [Rpc]
    void SendToActiveScene() => Object.MoveTo(Peer.Scenes.Active);

    [Target]
    void RpcAssignCurrentGameroom(string? gameroomID)
    {
        // Stored before the callback runs, so that whoever listens already finds the new room id.
        Manager.currentGameroom = gameroomID;
        Manager.onConnectedToGameroomCallback?.Invoke();
    }

    [Target]
    void RpcAssignGoldUpPerSec() { }

    [Target]
    void SetCurrentNetID(uint id) => localNetID = id;
}
