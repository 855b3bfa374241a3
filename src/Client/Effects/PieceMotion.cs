using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>A particle's motion in closed form: nothing is integrated, so every frame rate shows the same path.</summary>
static class PieceMotion
{
    /// <summary>Seconds to look ahead for a direction.</summary>
    const float LookAhead = 1 / 120f;

    /// <summary>The share of its life that is over. Pieces that loop begin again.</summary>
    public static float Share(EffectLayer layer, in Piece piece, float time)
    {
        var share = (time - piece.Born) / piece.Life;
        return layer.Loops ? share - MathF.Floor(share) : share;
    }

    /// <summary>Its position in its local frame.</summary>
    public static Vector3 Place(EffectLayer layer, in Piece piece, float time, float share)
    {
        var flown = layer.Loops ? share * piece.Life : time - piece.Since;
        var distance = layer.Drag > 0 ? (1 - MathF.Exp(-layer.Drag * flown)) / layer.Drag : flown;
        var place = piece.Start + piece.Speed * distance;
        place.Y += layer.Lift.At(share) - 0.5f * layer.Fall * flown * flown;
        place.Z += layer.Slide.At(share);
        if (layer.Orbit == 0) return place;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(layer.Orbit * (time - piece.Born)));
        return new Vector3(place.X * cos + place.Z * sin, place.Y, place.Z * cos - place.X * sin);
    }

    /// <summary>
    /// Its direction in its local frame. A resting particle faces along the circle around the origin,
    /// and ahead at the origin.
    /// </summary>
    public static Vector3 Direction(EffectLayer layer, in Piece piece, float time, float share, Vector3 place)
    {
        var step = Place(layer, piece, time + LookAhead, Math.Min(1, share + LookAhead / piece.Life)) - place;
        if (step.LengthSquared() > 1e-8f) return step;
        return place.X * place.X + place.Z * place.Z > 1e-4f ? new Vector3(place.Z, 0, -place.X) : Vector3.UnitZ;
    }
}
