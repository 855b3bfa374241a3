namespace Tidehold.Game.Ui.Match;

/// <summary>What a match announces at the top of the screen.</summary>
public enum NotificationType
{
    BossDefeated,
    DragonDefeated,
    DeployingCannon,
    EnemyLostTower,
    EnemySuperMinionDeployed,
    LostTower,
    MinionSpawn,
    SuperMinionDeployed,
    Ace,
    Shutdown,
}
