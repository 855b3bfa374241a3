namespace Tidehold.Matches.Tests;

/// <summary>Walking over a line as most players have it: a tenth of a second each way, and every fiftieth packet lost.</summary>
public sealed class WalkTests : IDisposable
{
    const int Frames = 60;

    readonly TestMatch match = TestMatch.Start(players: 2);
    readonly TestPlayer walker, watcher;

    public WalkTests()
    {
        (walker, watcher) = (match.Players[0], match.Players[1]);
        match.RunUntil(() => !match.Blue.isFrosting, within: 10);
        (match.Air.Delay, match.Air.LossPercent) = (0.1, 2);
        match.Run(1);
    }

    public void Dispose() => match.Dispose();

    [Fact]
    public void The_player_moves_at_once_and_never_jumps_back()
    {
        var pace = Pace;
        var ways = Walk(() => walker.Hero.Object.Position);

        Assert.All(ways, way => Assert.Equal(pace, way, 0.01f));
        Assert.InRange(Vector3.Distance(match.Blue.Object.Position, walker.Hero.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void Others_see_him_walk_without_stops_and_jerks()
    {
        var pace = Pace;
        var ways = Walk(() => watcher.Copy(match.Blue)!.Object.Position);

        // Nobody can know of a first step that was lost on its way.
        Assert.All(ways.Skip(20), way => Assert.InRange(way, pace * 0.3f, pace * 1.8f));
        Assert.InRange(Vector3.Distance(match.Blue.Object.Position, watcher.Copy(match.Blue)!.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void A_machine_that_hung_doesnt_carry_its_hero_away()
    {
        Steer(1);
        match.Run(0.5);
        var before = walker.Hero.Object.Position;
        walker.Frame(seconds: 2);

        Assert.InRange(Vector3.Distance(before, walker.Hero.Object.Position), 0, 3);
        match.Run(1);
        Assert.Empty(match.Warnings);
    }

    /// <summary>The way that the hero walks in a frame.</summary>
    float Pace => match.Blue.agent!.Speed * 0.05f;

    /// <summary>Walks into the field and stops; gives the way covered in each frame on the way.</summary>
    List<float> Walk(Func<Vector3> place)
    {
        var ways = new List<float>();
        Steer(1);
        for (var frame = 0; frame < Frames; frame++)
        {
            var before = place();
            match.Run(0.05);
            ways.Add(Vector3.Distance(before, place()));
        }
        Steer(0);
        match.Run(1.5);
        return ways;
    }

    void Steer(float value) => walker.Do(() => Input.Current.SetAxis("Vertical", value));
}
