/*
 * Finds the point to look at and the field of view that show an effect together with its units.
 * Aim starts with a box about the size of a person and widens it through Hold by the unit's model,
 * the target and the pieces of the effect. To find the pieces, Measure plays the effect without
 * drawing it, up to each moment to be shown. Pitch and distance are fixed, so fitting the box to
 * the picture is left to the field of view.
 */
using Tidehold.Client.Effects;
using Tidehold.Client.Models;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>Points the camera so that an effect and its units fill the picture.</summary>
static class EffectFrame
{
    const float Pitch = GalleryStage.MatchPitch, Distance = GalleryStage.MatchDistance;

    public static void Aim(GalleryStage stage, EffectRecipe effect, ModelView unit, SceneObject? target)
    {
        var (low, high) = (new Vector3(-0.8f, 0, -0.8f), new Vector3(0.8f, 2.6f, 0.8f));

        // Grows the box to take in a point with room around it, half as much upwards and downwards
        // as to the sides.
        void Hold(Vector3 place, float around)
        {
            low = Vector3.Min(low, place - new Vector3(around, around / 2, around));
            high = Vector3.Max(high, place + new Vector3(around, around / 2, around));
        }

        if (stage.Models.Find(unit.Model) is { } model)
        {
            var height = stage.Models.Mesh(model, Detail.Whole).Height;
            high.Y = Math.Max(high.Y, height);
            // A model higher than 4 takes room by its size: one of height 6 gets 2.1 to each side,
            // a smaller one 0.7.
            Hold(new Vector3(0, height / 2, 0), height > 4 ? height * 0.35f : 0.7f);
        }
        if (target != null) Hold(target.Position + Vector3.UnitY, 0.9f);
        // A view size given by the effect replaces the measured one below, so the playing can be
        // spared.
        if (effect.Show.View == 0) Measure(effect, unit.Object, Hold);

        // The ground is seen at a slant: what is high takes more of the picture than what is far.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Pitch));
        // Height counts by the cosine of the pitch and depth by its sine. The depth added to the
        // highest point is limited to 1, since what is high is seldom also far away; the next line
        // still takes in the far edge of the ground.
        var (bottom, top) = (Math.Max(low.Y, 0) * cos + low.Z * sin, high.Y * cos + Math.Min(high.Z, 1) * sin);
        top = Math.Max(top, high.Z * sin);
        // Half the width is turned into the height it needs: in a view of 1600 by 900, a half
        // width of 4 asks for 2.25.
        var half = Math.Max((top - bottom) / 2, (high.X - low.X) / 2 * stage.Window.View.Size.Y / stage.Window.View.Size.X);
        // Leaves 4 percent around the edge and keeps within limits: a given view of 2 becomes
        // 2.08, one of 12 is held at 9.5.
        half = Math.Clamp((effect.Show.View > 0 ? effect.Show.View : half) * 1.04f, 1.75f, 9.5f);
        // Dividing by the sine turns the middle of the picture back into a depth on the ground,
        // because the point looked at has height 0.
        stage.LookAt(new Vector3((low.X + high.X) / 2, 0, (bottom + top) / 2 / sin), Distance, Pitch,
            float.RadiansToDegrees(2 * MathF.Atan(half / Distance)));
    }

    /// <summary>Plays the effect unseen and holds on to every piece.</summary>
    static void Measure(EffectRecipe effect, SceneObject unit, Action<Vector3, float> hold)
    {
        const float Step = 1 / 30f;
        var ahead = unit.Forward;
        var height = effect.Place switch
        {
            EffectPlace.Over => 4.5f,
            EffectPlace.Root or EffectPlace.Point or EffectPlace.Foot or EffectPlace.Tower or EffectPlace.Nexus or EffectPlace.Object => 0,
            _ => 1.3f,
        };
        // The 10.5 is also the distance at which EffectExhibit puts such an effect; change both
        // together.
        var place = new Vector3(0, height, 0) + (effect.Place == EffectPlace.Front ? ahead * 10.5f : default);
        var playing = new PlayingEffect(effect);
        // A fixed seed makes the framing the same on every run.
        playing.Begin(seed: 1);
        foreach (var moment in effect.Show.Moments)
        {
            var stance = new Stance(place, ahead.OnGround());
            // One playing serves all moments and only runs forward, so the moments must rise; an
            // earlier one after a later one would be measured at the time already reached.
            while (playing.Time < moment)
            {
                // Shots advance at the speed EffectExhibit gives them, so the box covers the path
                // that will be seen.
                if (effect.Place == EffectPlace.Shot) stance = stance with { Place = place + ahead * (EffectExhibit.ShotSpeed * playing.Time) };
                playing.Step(Step, stance);
            }
            if (effect.Place == EffectPlace.Shot) hold(stance.Place, 0.8f);
            foreach (var layer in playing.Layers)
                foreach (ref readonly var piece in layer.Pieces)
                    Measure(layer.Layer, piece, playing.Time, stance.In(layer.Layer), hold);
        }
    }

    static void Measure(EffectLayer layer, in Piece piece, float time, Stance stance, Action<Vector3, float> hold)
    {
        var share = PieceMotion.Share(layer, piece, time);
        // Pieces of a riding layer follow the present stance; others stay with the stance they
        // left from.
        var within = layer.Rides ? stance : piece.Left;
        if (layer.Kind == LayerKind.Ribbon)
        {
            // Both ends of the line are held, turned by the layer's tilt: with no tilt an end lies
            // straight ahead, at 90 degrees straight down.
            if (layer.Line is { } line)
                foreach (var end in (ReadOnlySpan<float>)[line.At(0), line.At(1)])
                    hold(within.ToWorld(layer.Off + new Vector3(0, -end * MathF.Sin(float.DegreesToRadians(layer.Tilt.X)), end * MathF.Cos(float.DegreesToRadians(layer.Tilt.X)))), 0.3f);
            else hold(within.ToWorld(layer.Off + new Vector3(0, layer.Height.At(0.5f), 0)), layer.Radius.At(0.5f));
            return;
        }
        if (layer.Kind is LayerKind.Beam or LayerKind.Light) return;
        var size = layer.Size.At(share) * piece.Size;
        hold(within.ToWorld(PieceMotion.Place(layer, piece, time, share)), layer.Kind == LayerKind.Sign ? size * 0.9f : size * 0.4f);
    }
}
