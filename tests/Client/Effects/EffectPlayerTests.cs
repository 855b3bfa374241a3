/*
 * Checks how an EffectPlayer ages, places, dims and ends effects, by reading its acts after
 * simulated time. Show makes a scene object from what Recipe and Layer build, and its EffectView
 * reaches the player through the peer's EffectStage, which the constructor fills. Time passes only
 * in Run or a direct Step, so a test shows an effect, runs, and then reads Acts or Pieces.
 */
using Tidehold.Client.Effects;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;

namespace Tidehold.Client.Tests.Effects;

public sealed class EffectPlayerTests : IDisposable
{
    readonly TestPeer test = new();
    readonly EffectPlayer player = new();

    public EffectPlayerTests() => peer.State<EffectStage>().Player = player;

    public void Dispose() => test.Dispose();

    Peer peer => test.Peer;

    /// <summary>
    /// The curves are neutral, so a test sees only what it asks for. Without a count or a rate the
    /// layer asks for no pieces; life is that of a piece, not of the effect.
    /// </summary>
    static EffectLayer Layer(LayerKind kind = LayerKind.Sprite, int count = 0, float rate = 0, float life = 0.5f, float ahead = 0,
        bool rides = false, bool loops = false) => new()
        {
            Kind = kind,
            Shapes = [default],
            Paints = [default],
            Size = Curve.One,
            Alpha = Curve.One,
            Melt = Curve.Zero,
            Lift = Curve.Zero,
            Slide = Curve.Zero,
            Arc = Curve.Zero,
            Radius = Curve.One,
            Height = Curve.Zero,
            Wide = Curve.One,
            Count = count,
            Rate = rate,
            Until = float.PositiveInfinity,
            For = life,
            Ahead = ahead,
            Rides = rides,
            Loops = loops,
        };

    /// <summary>
    /// A life of 0 serves for effects that have no end of their own and stay until the game removes
    /// them.
    /// </summary>
    static EffectRecipe Recipe(float life, params EffectLayer[] layers) => new()
    {
        Name = "Spray",
        Group = "test",
        Place = EffectPlace.Root,
        Life = life,
        Length = life,
        Layers = layers,
        Show = new EffectShow("Orca", false, "idle", [], 0),
    };

    SceneObject Show(EffectRecipe recipe, SceneObject? host = null) => peer.Run(() =>
    {
        var made = peer.Scenes.Active.Create(EffectTemplate.Of(recipe));
        made.GetInChildren<EffectView>()!.Host = host;
        return made;
    });

    void Run(double seconds, int framesPerSecond = 60)
    {
        // Whole frames only: 1.05 seconds are 21 frames at 20 per second, but 151 at 144, which is
        // 1.0486 seconds. The peer goes first, so that the player sees where things stand in this
        // frame.
        for (var i = 0; i < Math.Round(seconds * framesPerSecond); i++)
        {
            peer.Frame(1.0 / framesPerSecond);
            player.Step(1f / framesPerSecond);
        }
    }

    Vector3[] Pieces(int act = 0)
    {
        var effect = player.Acts[act].Effect;
        var places = new List<Vector3>();
        // A riding layer's pieces follow the effect's present stance; others stay relative to the
        // stance at which they left.
        foreach (var layer in effect.Layers)
            foreach (var piece in layer.Pieces)
                places.Add((layer.Layer.Rides ? effect.Stance : piece.Left)
                    .ToWorld(PieceMotion.Place(layer.Layer, piece, effect.Time, PieceMotion.Share(layer.Layer, piece, effect.Time))));
        return [.. places];
    }

    [Fact]
    public void An_effect_with_a_head_start_goes_on_from_there()
    {
        Show(Recipe(2, Layer(count: 3, life: 2))).GetInChildren<EffectView>()!.HeadStart = 1.25f;

        Run(0.5);

        Assert.Equal(1.75f, player.Acts[0].Effect.Time, 0.001f);
        Assert.Equal(3, Pieces().Length);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(144)]
    public void Any_frame_rate_shows_the_same_stream(int framesPerSecond)
    {
        var spray = Show(Recipe(0, Layer(rate: 10, ahead: 2)));
        peer.Run(() => spray.Add(new Drift(3)));
        Run(1.05, framesPerSecond);

        // Half a second's worth of pieces, each where it began plus its own way.
        var expected = Enumerable.Range(6, 5).Select(i => i / 10f).Select(born => 3 * born + 2 * (1.05f - born));
        // The piece born at 0.6 left at 3 * 0.6 = 1.8 and went 2 * 0.45 = 0.9 further, to 2.7. The
        // tolerance is less than the spray moves in one frame, which is 0.021 even at 144 per
        // second.
        Assert.Equal(expected, Pieces().Select(p => p.Z), (a, b) => Math.Abs(a - b) < 0.02f);
    }

    sealed class Drift(float speed) : Component, IUpdated
    {
        public void Update() => Object.Position += new Vector3(0, 0, speed * Peer.Clock.Delta);
    }

    [Fact]
    public void An_effect_that_the_game_ends_fades_and_begins_nothing_new()
    {
        var aura = Show(Recipe(0, Layer(count: 1, rides: true, loops: true), Layer(rate: 60)));
        Run(1);
        var effect = player.Acts[0].Effect;
        Assert.Equal(1, effect.Presence);

        peer.Run(aura.Remove);
        Run(0.1);
        Assert.InRange(effect.Presence, 0.4f, 0.8f);
        // Pieces live 0.5 seconds, so about 24 of the stream's are left 0.1 seconds after the
        // removal and about 12 after 0.3. Were new ones still born, the number would stay near 30.
        var left = effect.Layers[1].Pieces.Length;
        Run(0.2);
        Assert.InRange(effect.Layers[1].Pieces.Length, 1, left - 1);
        Run(1);
        Assert.Equal(0, player.Acts.Length);
    }

    [Fact]
    public void What_the_fog_hides_goes_on_unseen()
    {
        var spray = Show(Recipe(3, Layer(count: 4, life: 2)));
        var view = spray.GetInChildren<EffectView>()!;
        Run(0.5);
        view.IsSeen = false;
        Run(1);
        view.IsSeen = true;
        Run(0.1);
        // The second out of sight counts too: 0.5 + 1 + 0.1. The pieces live for 2, so all four
        // must still be there.
        Assert.Equal(1.6f, player.Acts[0].Effect.Time, 0.01f);
        Assert.Equal(4, Pieces().Length);
        Assert.All(Pieces(), place => Assert.Equal(0, place.Y));
    }

    [Fact]
    public void What_ends_unseen_shows_nothing_of_its_end()
    {
        var aura = Show(Recipe(0, Layer(count: 1, rides: true, loops: true)));
        Run(0.5);
        aura.GetInChildren<EffectView>()!.IsSeen = false;
        Run(0.5);
        peer.Run(aura.Remove);
        // A single frame is enough, because an unseen effect goes without the fade that a visible
        // one gets.
        Run(1 / 60.0);
        Assert.Equal(0, player.Acts.Length);
    }

    [Fact]
    public void An_effect_made_switched_off_waits_for_its_moment()
    {
        var trail = Show(Recipe(1, Layer(count: 1)));
        peer.Run(() => trail.IsShown = false);
        // Twice the effect's life: had its time run while switched off, nothing would be left to
        // show.
        Run(2);
        trail.IsShown = true;
        Run(0.1);
        Assert.Single(Pieces());
    }

    [Fact]
    public void Pieces_bend_onto_what_pulls_them_and_end_soon_after()
    {
        var coin = Show(Recipe(0, Layer(count: 1, life: 2, ahead: 10)));
        var view = coin.GetInChildren<EffectView>()!;
        var aim = new Vector3(8, 2, 0);
        view.Pull = new EffectPull(aim, Reach: 1, LastLife: 0.3f);
        var nearest = float.MaxValue;
        var arrived = 0f;
        for (var i = 0; i < 120 && Pieces() is not []; i++)
        {
            Run(1 / 60f);
            if (Pieces() is not [var place]) break;
            nearest = Math.Min(nearest, Vector3.Distance(place, aim));
            if (nearest < 1 && arrived == 0) arrived = player.Acts[0].Effect.Time;
        }
        Assert.InRange(nearest, 0, 1);
        // LastLife counts from the arrival within Reach and replaces the rest of the piece's 2
        // seconds.
        Assert.Equal(arrived + 0.3f, player.Acts[0].Effect.Time, 0.05f);

        // Before the effect's first step a place at the origin stands in, or the loop would end
        // before it began. It is over 8 from the aim, so it can't pass for an arrival.
        Vector3[] Pieces() => player.Acts.Length == 0 || player.Acts[0].Effect.Time == 0 ? [default] : this.Pieces();
    }

    [Fact]
    public void Two_auras_of_a_hero_show_in_full_and_older_ones_step_back()
    {
        var hero = peer.Run(() => peer.Scenes.Active.Create("hero"));
        for (var i = 0; i < 4; i++)
        {
            Show(Recipe(0, Layer(count: 1, loops: true)), hero);
            // The pause gives each aura a different age, which decides who steps back.
            Run(0.1);
        }
        Show(Recipe(0, Layer(count: 1, loops: true)), peer.Run(() => peer.Scenes.Active.Create("other")));
        Run(1);
        // Acts stand in the order of their making: the hero's two oldest are dimmed, his two
        // newest are not. The last belongs to another host and doesn't count against him.
        Assert.Equal([0.4f, 0.4f, 1, 1, 1], player.Acts.ToArray().Select(act => act.Effect.Strength));
    }

    [Fact]
    public void In_a_crowd_friends_effects_fade_most_the_players_own_not_at_all_and_they_return_when_it_thins()
    {
        Cast(ViewSide.Own, isMine: true);
        Cast(ViewSide.Own);
        Cast(ViewSide.Enemy);
        var farFoe = Cast(ViewSide.Enemy);
        // Far from the others at the origin, this one keeps its full strength although it is an
        // enemy's.
        farFoe.Position = new Vector3(30, 0, 0);
        var crowd = Enumerable.Range(0, 12).Select(_ => Cast(ViewSide.Enemy)).ToList();
        Run(1);
        Assert.Equal([1, 0.4f, 0.65f, 1], FirstFour());

        foreach (var effect in crowd) peer.Run(effect.Remove);
        Run(1);
        Assert.Equal([1, 1, 1, 1], FirstFour());

        // The first four casts come before the crowd in Acts, so the slice finds the same ones
        // after the crowd is removed.
        IEnumerable<float> FirstFour() => player.Acts[..4].ToArray().Select(act => MathF.Round(act.Effect.Strength, 2));

        SceneObject Cast(ViewSide side, bool isMine = false)
        {
            // Everyone gets a hero of his own, so that the limit on one host's auras dims nothing
            // here.
            var hero = peer.Run(() => peer.Scenes.Active.Create("hero"));
            hero.Tag = Tags.Hero;
            var made = Show(Recipe(0, Layer(count: 1, loops: true)), hero);
            var view = made.GetInChildren<EffectView>()!;
            (view.Side, view.IsMine) = (side, isMine);
            return made;
        }
    }

    [Fact]
    public void Playing_on_allocates_nothing()
    {
        Show(Recipe(0, Layer(count: 8, loops: true), Layer(rate: 30), Layer(LayerKind.Trail)));
        // Lets the stream reach its steady number of pieces, about 15, so that growth at the start
        // isn't measured.
        Run(2);
        Assert.Equal(0, Allocation.Of(() =>
        {
            // 100 steps are 1.67 seconds, over three lives of a piece, so births and deaths are
            // measured too. The peer's own frames are left out.
            for (var i = 0; i < 100; i++) player.Step(1 / 60f);
        }));
    }
}
