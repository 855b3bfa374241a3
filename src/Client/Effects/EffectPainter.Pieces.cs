/*
 * Turns one piece of an effect's layer into something to draw: a quad lying in its stance, a quad
 * facing the camera, or a mesh handed to the batch. Each method takes the piece's place from
 * PieceMotion in the effect's own space, carries it into the world through the stance, and
 * multiplies the layer's size at this share of time by those of piece and stance. Angles are kept
 * in degrees and become radians only where they are used.
 */
using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>Single pictures: signs and lights on the ground, sprites that face the camera.</summary>
public sealed partial class EffectPainter
{
    const float Radians = MathF.PI / 180;

    void AddSign(PlayingEffect effect, EffectLayer layer, in Piece piece, in Stance stance, float share, in Brush brush, int order)
    {
        var place = stance.ToWorld(PieceMotion.Place(layer, piece, effect.Time, share));
        // Just above the ground, stacked against z-fighting.
        place.Y = Math.Max(place.Y, 0.04f) + 0.002f * order;

        var facing = layer.Face || layer.Along ? stance : Stance.Upright(place);
        // A piece with turn 30 and spin 90 that was born 0.5 ago stands at 75 degrees.
        var turn = piece.Turn + layer.Spin * (effect.Time - piece.Born) + (layer.Along ? piece.Heading : 0);
        var (sin, cos) = MathF.SinCos(turn * Radians);
        // Here the size is half an edge: 1.5 gives a sign 3 wide, whereas a sprite of size 1.5 is
        // 1.5 wide.
        var radius = layer.Size.At(share) * piece.Size * stance.Scale;
        var left = facing.Turned(new Vector3(cos, 0, -sin)) * radius;
        var ahead = facing.Turned(new Vector3(sin, 0, cos)) * (radius * layer.Tall);
        AddQuad(brush, place + left + ahead, place + left - ahead, place - left - ahead, place - left + ahead);
    }

    void AddSprite(PlayingEffect effect, EffectLayer layer, in Piece piece, in Stance stance, float share, in Brush brush)
    {
        var local = PieceMotion.Place(layer, piece, effect.Time, share);
        var size = layer.Size.At(share) * piece.Size * stance.Scale;
        // Screen angles run counter-clockwise, so subtracting turn and spin makes them go
        // clockwise. A sprite along its path takes its angle from the motion and ignores both.
        var angle = layer.Along
            ? ScreenAngle(stance.Turned(PieceMotion.Direction(layer, piece, effect.Time, share, local))) + layer.Turn.Degrees * Radians
            : (layer.Level ? ScreenAngle(stance.Ahead) : 0) - (piece.Turn + layer.Spin * (effect.Time - piece.Born)) * Radians;

        var (sin, cos) = MathF.SinCos(angle);
        // Turns the camera's axes within the picture: at 90 degrees, right becomes the camera's
        // up. Mirroring negates this axis alone, which swaps the sprite's sides but not top and
        // bottom.
        var right = (camera.Right * cos + camera.Up * sin) * (layer.Mirror ? -size / 2 : size / 2);
        var up = (camera.Up * cos - camera.Right * sin) * (size / 2 * layer.Tall);
        // Moved towards the camera, so that its host doesn't clip it.
        var place = stance.ToWorld(local) - camera.Forward * Math.Min(1.2f, size * 0.45f);
        AddQuad(brush, place - right + up, place - right - up, place + right - up, place + right + up);
    }

    void AddMesh(PlayingEffect effect, EffectLayer layer, in Piece piece, in Stance stance, float share, Vector3 colour)
    {
        var size = layer.Size.At(share) * piece.Size * stance.Scale;
        if (size <= 0.01f) return;
        var spin = layer.Spin * (effect.Time - piece.Born);
        // A mesh aligned with its velocity tumbles forwards; any other spins about the vertical.
        var place = Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateRotationX((layer.Tilt.X + (layer.Along ? spin : 0)) * Radians)
            * Matrix4x4.CreateRotationY((piece.Turn + (layer.Along ? piece.Heading : spin)) * Radians)
            * Matrix4x4.CreateRotationX(-stance.Rise)
            * stance.Turning;
        // The factors above apply from left to right: scale, the piece's own turns, then the
        // stance's. The place is set last, so that none of them swings it around the origin.
        place.Translation = stance.ToWorld(PieceMotion.Place(layer, piece, effect.Time, share));
        // The layer must name a mesh, since the batch uses it as a dictionary key and null would
        // throw.
        meshes.Add(layer.Mesh!, place, colour);
    }

    /// <summary>The angle on screen, counter-clockwise from the right.</summary>
    float ScreenAngle(Vector3 direction) =>
        MathF.Atan2(Vector3.Dot(direction, camera.Up), Vector3.Dot(direction, camera.Right));
}
