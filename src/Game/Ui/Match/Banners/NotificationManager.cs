/*
 * Queues announcements and shows them one at a time from an endless coroutine. Match events come
 * in through TriggerNotification, where Describe turns them into banners, while BannerDisplayer
 * enqueues the deaths of heroes directly; both share one queue, so they appear in order of
 * arrival. Show then picks the template, fills a copy, schedules its end and plays the sound.
 * Sides and sounds are worked out from the viewer's own side.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>Announces what happens in the match, one thing after the other.</summary>
public sealed class NotificationManager : Component
{
    /// <summary>
    /// SecondsShown must stay below SecondsBetween: the 0.3 seconds between them are what a hidden
    /// banner has to leave the screen before it is removed.
    /// </summary>
    const float SecondsBetween = 3.5f, SecondsShown = 3.2f;
    const string SoundFolder = "SFX/In Game/Banners/";

    readonly WidgetTemplate slain = null!, streak = null!, great = null!, notice = null!, ace = null!;

    readonly Queue<Banner> notificationQueue = [];

    public static NotificationManager? Instance => Peer.Current.Find<NotificationManager>();

    /// <summary>Of every banner, as its own side hears it.</summary>
    public static IEnumerable<string> Sounds => BannerStyle.Keys.Select(static key => SoundFolder + key);

    static Fraction Viewer => TideholdNetworkManager.instance.currentFraction;

    /// <param name="side">The side from whose eyes it is told; for an ace, the side that made it.</param>
    /// <param name="doer">Who did it, if anybody.</param>
    /// <param name="target">Whom it happened to, if anybody.</param>
    public void TriggerNotification(NotificationType type, Fraction side, BaseEntity? doer, BaseEntity? target) =>
        Enqueue(Describe(type, side, doer, target));

    internal void Enqueue(Banner banner) => notificationQueue.Enqueue(banner);

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("match/banners", this);
        Run(ShowOneByOne());
    }

    IEnumerator<Wait> ShowOneByOne()
    {
        while (true)
        {
            if (notificationQueue.TryDequeue(out var next))
            {
                Show(next);
                yield return Wait.Seconds(SecondsBetween);
            }
            // Gives the frame back while the queue is empty; without it the loop would spin and
            // never return. After a banner it adds one more wait before the next is taken.
            yield return Wait.EndOfFrame;
        }
    }

    void Show(Banner banner)
    {
        var style = BannerStyle.Of(banner.Key);
        // Found by the widget's name, so a template added to BannerStyle needs its field here and
        // a place in this array.
        var template = new[] { slain, streak, great, notice, ace }.First(known => known.Name == style.Template);
        var view = template.Copy<BannerView>();
        view.Show(banner, style.Text, Viewer);
        // It leaves as it came, and is gone before the next one.
        After(SecondsShown, () => view.IsShown = false);
        view.Root.RemoveAfter(SecondsBetween);
        UiSound.Play(SoundOf(banner));
    }

    /// <summary>
    /// The first match wins. A plain kill whose victim is on the viewer's side plays
    /// "friend_fallen". An enemy's streak plays "enemy_streak", so their "DoubleKill" never sounds
    /// like ours. The rest play the sound named by their key, as do the banners from Describe,
    /// which carry no assisters.
    /// </summary>
    static string SoundOf(Banner banner) => banner switch
    {
        { Key: Banner.Kill, Target.Side: var side } when side == Viewer => SoundFolder + "friend_fallen",
        { Assisters: not null, Key: not Banner.Kill } when banner.Side != Viewer => SoundFolder + "enemy_streak",
        _ => SoundFolder + banner.Key,
    };

    /// <summary>
    /// Side is whose success it is, so LostTower goes to the foe although the tower was ours. Boss
    /// and dragon go to the doer's side, with the given side used only when there is no doer. The
    /// tower, minion and cannon cases ignore the given side and go by the viewer; only the last
    /// case takes it as it stands.
    /// </summary>
    static Banner Describe(NotificationType type, Fraction side, BaseEntity? doer, BaseEntity? target)
    {
        var foe = Viewer.Opponent();
        // The member's name serves as the key for both style and sound, so a new type needs an
        // entry in BannerStyle or it reads as a plain kill.
        var key = type.ToString();
        return type switch
        {
            NotificationType.BossDefeated => new(key, doer?.fraction ?? side, FaceOf(doer), new("Boss", Fraction.Neutral)),
            NotificationType.DragonDefeated => new(key, doer?.fraction ?? side, FaceOf(doer), new("Dragon", Fraction.Neutral)),
            NotificationType.EnemyLostTower => new(key, Viewer, FaceOf(doer), new("TowerOpponent", foe)),
            NotificationType.LostTower => new(key, foe, FaceOf(doer), new("TowerAllied", Viewer)),
            NotificationType.EnemySuperMinionDeployed => new(key, foe, new("SuperMinionOpponent", foe)),
            NotificationType.SuperMinionDeployed => new(key, Viewer, new("SuperMinionAllied", Viewer)),
            NotificationType.DeployingCannon => new(key, Viewer, new("CannonAllied", Viewer)),
            NotificationType.MinionSpawn => new(key, Viewer, new("MinionAllied", Viewer)),
            _ => new(key, side, FaceOf(doer), FaceOf(target)),
        };
    }

    /// <summary>
    /// Without an entity there is no face, and BannerView hides that portrait.
    /// </summary>
    static Banner.Face? FaceOf(BaseEntity? entity) =>
        entity == null ? null : new(EntityUI.NameOf(entity), entity.fraction);
}
