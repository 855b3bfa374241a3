namespace Tidehold.Game.Ui.Match;

/// <summary>Tells of the death of heroes. Its banners wait among the other announcements.</summary>
public sealed class BannerDisplayer : Component
{
    public static BannerDisplayer? instance => Peer.Current.Find<BannerDisplayer>();

    /// <summary>A hero was killed by something else than a hero.</summary>
    public void DisplayKill(string killer, string dier, Fraction killerFraction, Fraction dierFraction, List<string> assister) =>
        DisplayHeroKill(killer, dier, killerFraction, dierFraction, assister, Banner.Kill);

    /// <summary>A hero was killed by another.</summary>
    /// <param name="killStreakBanner">What it was for the killer.</param>
    public void DisplayHeroKill(string killer, string dier, Fraction killerFraction, Fraction dierFraction, List<string> assister, string killStreakBanner) =>
        NotificationManager.Instance?.Enqueue(new Banner(
            killStreakBanner, killerFraction,
            new(EntityUI.NameOf(killer, killerFraction), killerFraction), new(dier, dierFraction), assister));

    protected override void OnCreated() => Peer.Install(this);
}
