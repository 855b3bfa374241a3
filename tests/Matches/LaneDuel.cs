using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;

namespace Tidehold.Matches.Tests;

/// <summary>A match of two at a tenth of a second's delay, with the blue hero free and on the middle lane.</summary>
sealed class LaneDuel : IDisposable
{
    public LaneDuel(string hero)
    {
        Match = TestMatch.Start(players: 2, hero);
        Match.RunUntil(() => !Match.Blue.isFrosting, within: 10);
        var (blue, red) = (Match.Match.blueNexus!.Object.Position, Match.Match.redNexus!.Object.Position);
        (Lane, Middle) = (Turn.Unit(red - blue), (blue + red) / 2);
        Match.Do(() => Match.Blue.Warp(Middle - Lane * 6));
        Match.Air.Delay = 0.1;
        // The fountain's haste wears off, and the camera arrives.
        Match.Run(3);
    }

    public TestMatch Match { get; }
    public TestPlayer Player => Match.Players[0];
    public Input Input => Player.Peer.Run(() => Input.Current);

    /// <summary>The direction from the blue Nexus to the red one.</summary>
    public Vector3 Lane { get; }

    public Vector3 Middle { get; }

    /// <summary>Down and up within one frame.</summary>
    public void Tap(Key key)
    {
        Input.KeyDown(key);
        Input.KeyUp(key);
        Match.Run(0.05);
    }

    /// <summary>Moves the mouse to a share of the screen; tells the ground under it.</summary>
    public Vector3 PointAt(Vector2 share) => Player.Peer.Run(() =>
    {
        var size = Screens.Current!.Size;
        Input.PointerMove(0, size * share);
        return Peer.Current.Find<CameraView>()!.ToGround(size * share, size);
    });

    /// <summary>Walks for as long as it takes to break an attack off.</summary>
    public void StepAside()
    {
        Input.KeyDown(Key.S);
        Match.Run(1.5);
        Input.KeyUp(Key.S);
        Match.Run(1);
    }

    public void Learn()
    {
        Match.Do(() =>
        {
            Match.Blue.OnSkill2LevelUp();
            Match.Blue.OnSkillUltimateLevelUp();
        });
        Match.Run(0.3);
    }

    public void PutRedAt(Vector3 place)
    {
        Match.Do(() => Match.Red.Warp(place));
        Match.Run(0.5);
    }

    public void Return()
    {
        Match.Return(Player);
        Match.RunUntil(() => Player.Controller != null, within: 2);
    }

    public void AssertTogether() => Assert.InRange(Vector3.Distance(Match.Blue.Object.Position, Player.Hero.Object.Position), 0, 0.06f);

    public void AssertHurts(LivingEntity unit)
    {
        var health = unit.Health;
        Match.RunUntil(() => unit.Health < health, within: 3);
    }

    public void Dispose() => Match.Dispose();
}
