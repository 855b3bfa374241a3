/*
 * Compares where Axolt's bolt really ends with the reach of its aimed lane, all around the circle
 * in steps of 17 degrees.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Tests.Simulation.Heroes;

public sealed class AxoltTests : KitFixture<Axolt>
{
    [Fact]
    public void The_bolt_ends_with_its_aimed_lane_in_every_direction()
    {
        var (inside, beyond) = (Foe(0, 30), Foe(0, -30));
        // A body is hit as soon as its edge is touched, so its centre may lie one radius beyond
        // the reach.
        var end = Hero.skill2.Reach + inside.Object.Get<Collider>()!.Radius;
        for (var degrees = 0; degrees < 360; degrees += 17)
        {
            var direction = Vector3.Transform(Vector3.UnitZ, Turn.Yaw(degrees));
            var before = inside.Health;
            Arena.Run(() =>
            {
                inside.Warp(direction * (end - 0.2f));
                beyond.Warp(direction * (end + 0.2f));
                Hero.skill2.OnUse(direction);
            });
            Arena.Play(0.7);

            // The degrees are in both tuples only so that a failure names its direction.
            Assert.Equal((degrees, true, 0), (degrees, inside.Health < before, Lost(beyond)[0]));
        }
    }
}
