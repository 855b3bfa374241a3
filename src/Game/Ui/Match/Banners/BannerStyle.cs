/*
 * Maps a banner's key to the template it is drawn with and the words it shows. Some keys are plain
 * strings, others the names of NotificationType members, so renaming a member changes its key as
 * well. NotificationManager asks Of for a style and builds its list of sounds from Keys.
 */
namespace Tidehold.Game.Ui.Match;

/// <summary>What a banner says, and how large: its template is one of match/banners.</summary>
readonly record struct BannerStyle(string Template, string Text)
{
    /// <summary>
    /// Each name must be that of a template NotificationManager holds, because it searches them
    /// with First, which throws when none matches.
    /// </summary>
    const string Slain = "slain", Streak = "streak", Great = "great", Notice = "notice";

    static readonly IReadOnlyDictionary<string, BannerStyle> Styles = new Dictionary<string, BannerStyle>
    {
        [Banner.Kill] = new(Slain, "Slain"),
        ["Shutdown"] = new(Streak, "Shut down"),
        ["DoubleKill"] = new(Streak, "Double kill"),
        ["TrippleKill"] = new(Streak, "Triple kill"),
        ["QuadraKill"] = new(Great, "Quadra kill"),
        ["PentaKill"] = new(Great, "Penta kill"),
        ["KillStreak"] = new(Streak, "Unstoppable"),
        [nameof(NotificationType.Ace)] = new("ace", "Ace"),
        [nameof(NotificationType.BossDefeated)] = new(Streak, "Boss defeated"),
        [nameof(NotificationType.DragonDefeated)] = new(Streak, "Dragon defeated"),
        [nameof(NotificationType.EnemyLostTower)] = new(Streak, "Enemy tower destroyed"),
        [nameof(NotificationType.LostTower)] = new(Streak, "Our tower has fallen"),
        [nameof(NotificationType.MinionSpawn)] = new(Notice, "Minions are on their way"),
        [nameof(NotificationType.DeployingCannon)] = new(Notice, "Cannons join the waves"),
        [nameof(NotificationType.SuperMinionDeployed)] = new(Notice, "Super minions march for us"),
        [nameof(NotificationType.EnemySuperMinionDeployed)] = new(Notice, "Enemy super minions march"),
    };

    public static IEnumerable<string> Keys => Styles.Keys;

    /// <summary>
    /// An unknown key is drawn as a plain kill: "HexaKill" would read "Slain". NotificationManager
    /// still builds the sound's path from the banner's own key.
    /// </summary>
    public static BannerStyle Of(string key) => Styles.TryGetValue(key, out var style) ? style : Styles[Banner.Kill];
}
