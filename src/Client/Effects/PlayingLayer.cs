/*
 * Keeps the moving pieces of one effect layer in a fixed array or, for a trail, the path of its
 * host. Begin must run before the first Step, as it sets when the stream starts. Step adds the
 * pieces that are due and drops the expired ones, Skip only drops, and Pull bends those in flight.
 * A piece's place is worked out as Start + Speed * (time - Since), so whatever changes Speed must
 * also renew Start and Since.
 */
using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>The pieces of one layer while its effect plays.</summary>
public sealed class PlayingLayer
{
    const int MostPieces = 96;

    readonly Piece[] pieces;
    int count;
    bool hasBegun;
    float next;

    public PlayingLayer(EffectLayer layer)
    {
        Layer = layer;
        var streaming = layer.Rate * layer.For * (1 + layer.Vary);
        // Room for the burst and the streamed pieces that live at the same time: Rate 20, For 0.5
        // and Vary 0.25 give 12.5, so 13 + 1 beside Count. Once the array is full, Add drops new
        // pieces.
        pieces = new Piece[Math.Min(MostPieces, layer.Count + (int)MathF.Ceiling(streaming) + 1)];
        if (layer.Kind == LayerKind.Trail) Trail = new TrailPath();
    }

    public EffectLayer Layer { get; }

    /// <summary>Only a trail has one.</summary>
    public TrailPath? Trail { get; }

    public ReadOnlySpan<Piece> Pieces => pieces.AsSpan(0, count);

    public void Begin()
    {
        count = 0;
        hasBegun = false;
        next = Layer.At;
        Trail?.Clear();
    }

    /// <param name="before">Where the host stood a frame ago: pieces that begin between two frames begin between the two places.</param>
    public void Step(PlayingEffect effect, float seconds, in Stance before, in Stance now)
    {
        var time = effect.Time;
        if (Trail != null)
        {
            if (effect.IsGoing && time >= Layer.At) Trail.Add(time, now.ToWorld(Layer.Off), Layer.Keep);
            else Trail.Forget(time, Layer.Keep);
            return;
        }
        if (effect.IsGoing && time >= Layer.At) Spawn(effect, seconds, before, now);
        if (!Layer.Loops) DropOld(time);
    }

    /// <summary>Advances the clock while the effect is hidden.</summary>
    public void Skip(float time)
    {
        Trail?.Clear();
        // Pieces due while hidden are passed over, or the next Step would add them all at once.
        if (Layer.Rate > 0 && next < time) next = time;
        if (!Layer.Loops) DropOld(time);
    }

    /// <summary>Bends every piece towards the aim; the less time it has left, the harder.</summary>
    public void Pull(in EffectPull pull, float time, in Stance stance)
    {
        foreach (ref var piece in pieces.AsSpan(0, count))
        {
            var left = piece.Born + piece.Life - time;
            if (left <= 0) continue;
            var at = piece.Start + piece.Speed * (time - piece.Since);
            var offset = (Layer.Rides ? stance : piece.Left).ToLocal(pull.Aim) - at;
            // The aim weighs more as time runs out: with Strength 1 the offset counts 10 times at
            // 0.5 s left and 50 times at 0.1 s. Speed then gets its old length back, so only its
            // direction changes.
            var bent = piece.Speed * left + offset * (pull.Strength * 5 / left);
            piece.Speed = bent * (piece.Speed.Length() / Math.Max(bent.Length(), 1e-4f));
            piece.Start = at;
            piece.Since = time;
            // Within reach, a piece ends at most LastLife from now: Born 1, time 1.4 and LastLife
            // 0.1 give a Life of 0.5. Min keeps later frames from extending it.
            if (offset.Length() < pull.Reach) piece.Life = Math.Min(piece.Life, time + pull.LastLife - piece.Born);
        }
    }

    void Spawn(PlayingEffect effect, float seconds, in Stance before, in Stance now)
    {
        if (!hasBegun)
        {
            hasBegun = true;
            // All are added at once but born in turn: Run 0.6 and Count 3 give At, At + 0.2 and At
            // + 0.4. DropOld keeps the unborn, as their age is negative.
            for (var i = 0; i < Layer.Count; i++) Add(effect, now, Layer.At + Layer.Run * i / Layer.Count, i, Layer.Count);
        }
        if (Layer.Rate <= 0) return;
        for (; next <= effect.Time && next <= Layer.Until; next += 1 / Layer.Rate)
        {
            // How far back in the frame the piece was due: due at 0.95 and added at 1.0 after a
            // frame of 0.1 s, it starts halfway between the two places.
            var ago = seconds > 0 ? Math.Clamp((effect.Time - next) / seconds, 0, 1) : 0;
            Add(effect, now with { Place = Vector3.Lerp(now.Place, before.Place, ago) }, next, effect.Dice.Roll() * 1000, 1000);
        }
    }

    void Add(PlayingEffect effect, in Stance stance, float born, float index, int of)
    {
        if (count == pieces.Length) return;
        ref var dice = ref effect.Dice;
        var angle = (index + dice.Signed() * Layer.Vary * 0.8f) * MathF.Tau / of;
        var start = Start(ref dice, index, of, ref angle, out var away);
        // A lone piece has no others to part from, and its angle near 0 would just push it ahead.
        var isAlone = Layer.Spawn.Kind == SpawnShape.Form.Point && Layer.Count <= 1 && Layer.Rate == 0;
        var speed = new Vector3(0, Layer.Up * dice.Factor(Layer.Vary), Layer.Ahead * effect.SpeedShare * dice.Factor(Layer.Vary));
        if (!isAlone) speed += away * Layer.Out * dice.Factor(Layer.Vary);
        if (Layer.Rand > 0) speed += new Vector3(dice.Signed(), dice.Signed() * 0.7f + 0.3f, dice.Signed()) * Layer.Rand;

        ref var piece = ref pieces[count++];
        piece = new Piece
        {
            Start = start + Layer.Off,
            Speed = speed,
            Left = stance,
            // Varied loops start out of phase.
            Born = Layer.Loops && Layer.Vary > 0 && Layer.Count > 1 ? born - dice.Roll() * Layer.For : born,
            Life = Layer.Loops ? Layer.For : Layer.For * dice.Factor(Layer.Vary),
            Size = dice.Factor(Layer.Vary),
            Turn = Layer.Turn.IsAny ? dice.Roll() * 360 : Layer.Turn.Degrees,
            Heading = float.RadiansToDegrees(angle),
        };
        // Waits for the initializer, where a loop's Born may have been moved back.
        piece.Since = piece.Born;
    }

    Vector3 Start(ref Dice dice, float index, int of, ref float angle, out Vector3 away)
    {
        const float ArcWidth = 2.2f;
        var measure = Layer.Spawn.Measure;
        // Spreads the indices over 2.2 radians around straight ahead: of 4, the first gets -0.825
        // and the last 0.825. Add uses the changed angle for Heading.
        if (Layer.Spawn.Kind == SpawnShape.Form.Arc) angle = ((index + 0.5f) / of - 0.5f) * ArcWidth;
        away = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
        switch (Layer.Spawn.Kind)
        {
            case SpawnShape.Form.Ring or SpawnShape.Form.Arc:
                return away * measure;
            case SpawnShape.Form.Disc:
                // The root spreads the pieces evenly over the area; a plain roll would crowd the
                // middle.
                return away * measure * MathF.Sqrt(dice.Roll());
            case SpawnShape.Form.Ball:
                away = Vector3.Normalize(new Vector3(dice.Signed(), dice.Signed(), dice.Signed()) + new Vector3(1e-4f));
                return away * measure * MathF.Pow(dice.Roll(), 0.4f);
            case SpawnShape.Form.Line:
                var share = of > 1 && Layer.Rate == 0 ? (index + 0.5f) / of : dice.Roll();
                return new Vector3(dice.Signed() * 0.15f, 0, share * measure);
            default:
                return Vector3.Zero;
        }
    }

    /// <summary>Keeps the order of the others: pieces that change places flicker.</summary>
    void DropOld(float time)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (time - pieces[i].Born > pieces[i].Life) continue;
            if (kept < i) pieces[kept] = pieces[i];
            kept++;
        }
        count = kept;
    }
}
