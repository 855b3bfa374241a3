/*
 * Checks the texts of banners and notifications during a match, and that a killer's name leads to
 * an existing record. Events are raised through the game's own singletons inside match.Run, then
 * ticks pass and the tests read the widgets of the banner screen.
 */
using Tidehold.Game.Ui;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class AnnouncementTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    string? Shown => match.Screens.Open.Single(screen => screen.Name == "match/banners").Find<Engine.Widgets.Text>("text")?.Value;

    [Fact]
    public void Events_of_one_moment_are_told_one_after_the_other()
    {
        // Both events are raised before a tick passes, so they compete for the one banner.
        match.Run(() =>
        {
            BannerDisplayer.instance!.DisplayHeroKill("Tazia", "Orca", Fraction.Blue, Fraction.Red, ["Axolt", "Zezi", "Derade", "Yano", "Orca"], "TrippleKill");
            NotificationManager.Instance!.TriggerNotification(NotificationType.LostTower, Fraction.Blue, match.Hero, null);
        });
        match.Ticks(2);
        Assert.Equal("Triple kill", Shown);
        // The first text still stands after 62 ticks in all, and 12 more bring the second.
        match.Ticks(60);
        Assert.Equal("Triple kill", Shown);
        match.Ticks(12);
        Assert.Equal("Our tower has fallen", Shown);
    }

    [Theory]
    [InlineData(Fraction.Blue, "Every enemy is down")]
    [InlineData(Fraction.Red, "Our whole side is down")]
    public void An_ace_says_which_side_has_fallen(Fraction winner, string subtitle)
    {
        match.Run(() => NotificationManager.Instance!.TriggerNotification(NotificationType.Ace, winner, doer: null, target: null));
        match.Ticks(2);
        Assert.Equal(subtitle, match.Screens.Open.Single(screen => screen.Name == "match/banners").Find<Engine.Widgets.Text>("subtitle")?.Value);
    }

    /// <summary>
    /// Minions and towers are named by side, neutral killers share one record, and a hero keeps its
    /// own name.
    /// </summary>
    [Theory]
    [InlineData("Minion", Fraction.Blue, "MinionAllied")]
    [InlineData("Tower", Fraction.Red, "TowerOpponent")]
    [InlineData("Bear", Fraction.Neutral, "Jungle")]
    [InlineData("Orca", Fraction.Red, "Orca")]
    public void Whoever_kills_a_hero_has_a_picture(string killer, Fraction side, string record)
    {
        Assert.Equal(record, match.Peer.Run(() => EntityUI.NameOf(killer, side)));
        // The name must also exist among the targets or heroes of the catalogue, or there would be
        // no record to take a picture from.
        Assert.Contains(game.Catalogue.Targets.Select(target => target.TargetName).Concat(game.Catalogue.Heroes.Select(hero => hero.TargetName)), name => name == record);
    }
}
