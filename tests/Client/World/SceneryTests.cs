/*
 * Checks the scenery of the real battle map: the placed props and what hides a figure from the
 * camera. The content folder is shared by the tests, while terrain and models are made for each.
 */
using Tidehold.Client.Models;
using Tidehold.Client.World;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;
using Tidehold.Engine.Content;
using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Client.Tests.World;

public sealed class SceneryTests
{
    static readonly ContentFolder content = ContentFolder.Find();
    readonly Terrain terrain = new(new Landscape(BattleMap.Read(content)!));
    readonly ModelLibrary models = new(content);

    [Fact]
    public void All_that_stands_on_the_map_has_a_model_and_leaves_the_lanes_free()
    {
        var props = new PropPlacer(terrain).Place();
        Assert.DoesNotContain(props.Select(prop => prop.Model).Distinct(), model => models.Find(model) == null);
        string[] high = ["tree", "rock", "bush", "ruin"];
        // Only these tall models are held to the distance of 2; others may stand nearer to a lane.
        Assert.DoesNotContain(props, prop => high.Contains(prop.Model) && terrain.Lane.At(prop.Place.OnGround()) < 2);
    }

    [Fact]
    public void Woods_hide_who_stands_behind_them_and_open_ground_hides_nobody()
    {
        var built = new SceneryBuilder(terrain, models, new Daylight(new WorldLight()), Fraction.Blue).Build();
        var toEye = new Vector3(0, 22, -17.5f);
        // Looks from one unit above the place towards an eye that is 22 up and 17.5 to the south.
        bool Hides(Vector3 place) => built.SceneryHeights.Hides(place + Vector3.UnitY, place + toEye);

        // The mean of the corners serves as the middle. One wood that hides it is enough, but no
        // court may.
        var woods = terrain.Land.Walls.Where(wall => wall.Kind == WallKind.Trees).Select(wall => wall.Outline.Aggregate((a, b) => a + b) / wall.Outline.Length);
        Assert.Contains(woods, middle => Hides(middle.AtHeight(0)));
        Assert.All(terrain.Land.Courts, court => Assert.False(Hides(court.Middle.AtHeight(0))));
    }
}
