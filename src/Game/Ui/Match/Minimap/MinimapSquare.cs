using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// From the world to the minimap's own units and back. Each side's base lies in the lower left, so the red side's map is
/// turned by half a turn.
/// </summary>
public sealed class MinimapSquare(MapMinimap ground)
{
    /// <summary>The minimap's width and height.</summary>
    public const float Size = 125;

    public Vector2 ToMap(Vector3 place, Fraction viewer)
    {
        var at = place.OnGround();
        return viewer switch
        {
            Fraction.Blue => (at - ground.Blue.Min) * Scale(ground.Blue),
            Fraction.Red => (ground.Red.Max - at) * Scale(ground.Red),
            _ => Vector2.Zero,
        };
    }

    /// <summary>The place on the ground.</summary>
    public Vector3 ToWorld(Vector2 point, Fraction viewer)
    {
        var at = viewer switch
        {
            Fraction.Blue => ground.Blue.Min + point / Scale(ground.Blue),
            Fraction.Red => ground.Red.Max - point / Scale(ground.Red),
            _ => Vector2.Zero,
        };
        return at.AtHeight(0);
    }

    /// <summary>Where an icon goes that stays whole at the map's edge.</summary>
    public Vector2 ToIcon(Vector3 place, Fraction viewer) =>
        Vector2.Clamp(ToMap(place, viewer), new Vector2(7, 5.75f), new Vector2(119, 120.26f));

    /// <summary>Where the camera's frame goes, which is wider than an icon.</summary>
    public Vector2 ToFrame(Vector3 place, Fraction viewer) =>
        Vector2.Clamp(ToMap(place, viewer), new Vector2(17.5f, 8), new Vector2(108.5f, 118));

    static Vector2 Scale(MapRectangle square) => new Vector2(Size) / (square.Max - square.Min);
}
