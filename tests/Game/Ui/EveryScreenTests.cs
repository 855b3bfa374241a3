/*
 * Runs the samples against the game's real layouts, which GameScreens reads once for the class.
 * One test finds layouts without a sample, the other shows each sample on a new peer and looks at
 * the open screens.
 */
using Tidehold.Samples;

namespace Tidehold.Game.Tests.Ui;

/// <summary>Opens every screen, also those added later: a field without a widget or a sample that throws fails here.</summary>
public sealed class EveryScreenTests(GameScreens game) : IClassFixture<GameScreens>
{
    public static TheoryData<string> Samples => [.. Sample.All.Select(sample => sample.Name)];

    [Fact]
    public void Every_layout_has_a_sample_of_its_name() =>
        Assert.Empty(game.Store.Paths.Where(path => !path.StartsWith("gallery/")).Except(Sample.All.Select(sample => sample.Name)));

    [Theory, MemberData(nameof(Samples))]
    public void A_sample_shows_its_screen_by_the_real_class(string name)
    {
        using var test = new TestPeer();
        var stage = new SampleStage(test.Peer, game.Data, game.Store);
        Sample.All.Single(sample => sample.Name == name).Show(stage);
        test.Frames(12);

        var shown = stage.Screens.Open.Where(screen => screen is { IsActive: true, Owner: not null }).Select(screen => screen.Name).ToList();
        // A sample named after a layout must open that very screen, while others need only show
        // something.
        if (game.Store.Paths.Contains(name)) Assert.Contains(name, shown);
        else Assert.NotEmpty(shown);
    }
}
