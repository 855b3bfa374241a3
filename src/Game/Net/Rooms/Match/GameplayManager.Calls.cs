/*
 * Turns the server's calls about a match into what a client shows: notifications, kill counts,
 * loading progress and the final camera. Server code such as the clock and the kill handling calls
 * these methods with the prefix Rpc or Target. What is shown depends on Manager.currentFraction,
 * so the same call can read as a loss on one client and as a success on another. Notifications go
 * through Announce, which does nothing while there is no NotificationManager.
 */
using Tidehold.Game.Ui.Front;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>What the match tells its clients.</summary>
public sealed partial class GameplayManager
{
    [Rpc]
    void StopSoundWhileLoading() => BtnControllerHeroSelection.instance?.StopSoundWhileLoading();

    [Rpc]
    void SetLoadingProgress(float percent) => Manager.road.OnLoadingProgress.Invoke(percent);

    [Rpc]
    void StartGameClient() => StartPlay(isReturning: false);

    [Rpc]
    void CannonWaveNotification() => Announce(NotificationType.DeployingCannon);

    /// <summary>The match is lost and won: everybody looks at the fallen Nexus.</summary>
    [Rpc(IsKept = true)]
    void SetAllCameraSeeNexus(SceneObject? nexusTransform)
    {
        // Set before the null check, so the match is over here even if the Nexus can't be found.
        gameState = GameState.End;
        if (nexusTransform == null) return;
        CameraController.instance?.SetEndGameToNexus(nexusTransform);
        // The Nexus passed in is the fallen one, so a spectator is shown the other side: if Blue's
        // fell, Red's end is shown.
        if (Manager.isSpectating && nexusTransform.Get<Nexus>() is { } nexus) CameraPositionHolderManager.instance?.ShowEnd(nexus.fraction.Opponent());
    }

    [Rpc(IsKept = true)]
    void SendGameInfoUpdate(GameInfo gameInfo)
    {
        this.gameInfo = gameInfo;
        // Own kills come first. With blueKill 3 and redKill 5, a Red client passes (5, 3); a
        // client of any other fraction passes (3, 5).
        var (own, other) = Manager.currentFraction == Fraction.Red ? (gameInfo.redKill, gameInfo.blueKill) : (gameInfo.blueKill, gameInfo.redKill);
        BtnControllerInGame.instance?.SetOverallKill(own, other);
    }

    [Rpc]
    void MinionDeployNotification() => Announce(NotificationType.MinionSpawn);

    [Rpc]
    void TowerDestroyNotification(int towerFraction, uint destroyerID)
    {
        // The destroyer travels as a network id and is looked up here; if this client doesn't know
        // it, no notification appears at all.
        if (Peer.Network.Find<BaseEntity>(destroyerID) is { } destroyer)
            Announce(IsOwn(towerFraction) ? NotificationType.LostTower : NotificationType.EnemyLostTower, destroyer);
    }

    [Rpc]
    void SuperMinionNotification(int towerFraction) =>
        Announce(IsOwn(towerFraction) ? NotificationType.SuperMinionDeployed : NotificationType.EnemySuperMinionDeployed);

    [Rpc]
    void SendToActiveScene() => Object.MoveTo(Peer.Scenes.Active);

    [Target]
    void RpcAssignCurrentGameroom(string? gameroomID)
    {
        Manager.currentGameroom = gameroomID;
        Manager.onConnectedToGameroomCallback.Invoke();
    }

    [Target]
    void RpcAssignGoldUpPerSec() => BtnControllerInGame.instance?.isRunningGoldUpPerSec = true;

    [Target]
    void SetCurrentNetID(uint id) => localNetID = id;

    static bool IsOwn(int fraction) => (Fraction)fraction == Manager.currentFraction;

    static void Announce(NotificationType type, BaseEntity? doer = null) =>
        NotificationManager.Instance?.TriggerNotification(type, Manager.currentFraction, doer, null);
}
