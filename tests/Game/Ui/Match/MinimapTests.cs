/*
 * Checks the minimap from its arithmetic up to its icons. MinimapSquare turns world positions into
 * map positions for a side, MinimapManager holds the named markers of towers and camps, and
 * MiniMapDetectObject gives heroes their icons. The marker tests first call
 * SetMinimapWithFraction, then change the state through the HUD and read the marker widget. Camps
 * also depend on matchTimerTick, which the test sets by hand.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class MinimapTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    /// <summary>
    /// Both sides see their own base at the map's origin, so the corner near (6, 7) is zero for
    /// Blue and the opposite one near (164, 160) is zero for Red.
    /// </summary>
    [Theory]
    [InlineData(Fraction.Blue, 6.42f, 7.02f)]
    [InlineData(Fraction.Red, 163.85f, 160.37f)]
    public void Each_side_has_its_base_in_the_lower_left(Fraction side, float x, float z)
    {
        var square = new MinimapSquare(game.Map.Minimap);
        // The height of 3 must play no part in the result.
        Assert.Equal(0, square.ToMap(new Vector3(x, 3, z), side).Length(), 0.01);
        // There and back again has to give the same point, which holds only if ToMap and ToWorld
        // turn the map alike for a side.
        var back = square.ToWorld(square.ToMap(new Vector3(80, 0, 40), side), side);
        Assert.Equal(new Vector3(80, 0, 40), new Vector3(MathF.Round(back.X, 2), 0, MathF.Round(back.Z, 2)));
        // An icon at the edge stays whole.
        Assert.Equal(new Vector2(7, 5.75f), square.ToIcon(new Vector3(x, 0, z), side));
    }

    [Fact]
    public void A_tower_that_falls_leaves_the_map()
    {
        match.Run(() => match.Hud.SetMinimapWithFraction(Fraction.Red));
        // Fetched while the tower stands and kept, so the later check looks at the same widget.
        var marker = Marker("RedTopTowerTier1");
        match.Run(() => match.Hud.SetObjectInMinimap("RedTopTowerTier1", isShowing: true, maxHp: 6000, currentHp: 1500));
        // 1500 of 6000 health fills a quarter.
        Assert.Equal(0.25f, marker.Find<Image>("Hp")!.FillAmount);
        match.Run(() => match.Hud.SetObjectInMinimap("RedTopTowerTier1", isShowing: false, maxHp: 6000, currentHp: 0));
        Assert.False(marker.IsShown);
        // A name without a marker must be passed over quietly; the test would fail on an
        // exception.
        match.Run(() => match.Hud.SetObjectInMinimap("Moon", isShowing: true, maxHp: 1, currentHp: 1));
    }

    [Fact]
    public void A_camp_vanishes_only_for_who_has_seen_it_empty()
    {
        match.Run(() => match.Hud.SetMinimapWithFraction(Fraction.Blue));
        var camp = Marker("TreantBlueSide");
        match.Hud.matchTimerTick = 0;
        match.Ticks(2);
        Assert.Equal(0, camp.Opacity);
        // Forty seconds at 20 ticks a second. The camp, still hidden at the start of the match,
        // shows by then.
        match.Hud.matchTimerTick = 40 * 20;
        match.Ticks(2);
        Assert.Equal(1, camp.Opacity);

        // The camp is now empty, but this player has not learnt of it, so the icon must stay.
        match.Run(() => match.Hud.SetJungleKeepRespawn("TreantBlueSide"));
        match.Ticks(2);
        Assert.Equal(1, camp.Opacity);
        // Now the player knows, and the icon goes. It comes back by itself within the ticks that
        // follow.
        match.Run(() => match.Hud.SetIsKnownJungleKeep("TreantBlueSide", isKnown: true, 69 * 20));
        match.Ticks(2);
        Assert.Equal(0, camp.Opacity);
        match.Ticks(20);
        Assert.Equal(1, camp.Opacity);
    }

    [Fact]
    public void All_heroes_have_an_icon_in_whatever_order_they_came()
    {
        match.Run(() =>
        {
            var icons = MiniMapDetectObject.instance!;
            icons.allHeroes.Clear();
            // Five Red and four Blue in mixed order, so icons handed out by position in the list
            // instead of by side would give wrong counts.
            Fraction[] sides = [Fraction.Red, Fraction.Blue, Fraction.Red, Fraction.Red, Fraction.Blue, Fraction.Blue, Fraction.Red, Fraction.Blue, Fraction.Red];
            foreach (var side in sides)
                icons.allHeroes.Add(match.Peer.Scenes.Active.Create("hero", made => made.Add(new HeroBase { fraction = side, isSeen = true })).Get<HeroBase>()!);
            foreach (var hero in icons.allHeroes) hero.normalStats[StatsType.health] = 1;
            // Comes after the list is filled and the heroes have health, since the icons are made
            // for the heroes found there.
            icons.OnStartDetectHero();
        });
        match.Ticks(2);
        var rect = match.Widget<Widget>("rect");
        Assert.Equal(9, rect.Children.Count(icon => icon is { Name: "teammateHeroes" or "opponentHeroes", IsShown: true }));
        // The player stands on the Blue side, so the four Blue heroes are the teammates and the
        // other five icons belong to opponents.
        Assert.Equal(4, rect.Children.Count(icon => icon is { Name: "teammateHeroes", IsShown: true }));
    }

    Widget Marker(string name) => match.Peer.Run(() => MinimapManager.instance!.MarkersByName[name]);
}
