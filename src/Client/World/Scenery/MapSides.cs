using Tidehold.Client.World.Land;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;

namespace Tidehold.Client.World.Scenery;

/// <summary>Whose half of the map a place is in, for one viewer.</summary>
sealed class MapSides(Landscape land, Fraction viewer)
{
    public Vector3 ColourAt(Vector2 place) => SideColours.Of(land.BelongsToBlue(place) == (viewer != Fraction.Red) ? ViewSide.Own : ViewSide.Enemy);
}
