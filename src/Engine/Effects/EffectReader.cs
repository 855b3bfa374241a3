/*
 * Reads the paints and shared layers when the reader is made, then the atlas, then each file of
 * effects, and builds the catalogue from them. An entry is first merged with the one it names,
 * then its layers are built with defaults that depend on the effect's life, and the recipe's
 * length and gallery moments follow from those layers. The fields file and key hold the place
 * being read, so that a report can name it. A wrong name is reported and reading goes on, with a
 * default or without that part.
 */
using System.Reflection;
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Effects;

/// <summary>Turns what designers wrote into recipes: follows the names, fills in what a layer leaves out.</summary>
sealed class EffectReader(ContentFolder content)
{
    const string Shared = EffectCatalogue.Folder + "/shared";

    // In the order of ViewSide.
    static readonly string[] sides = ["wild", "own", "foe"];
    /// <summary>
    /// Four keys lie a third of the life apart, so nothing melts in the first third; at 5/6 of the
    /// life it is 0.3 + 0.7 * 0.5 = 0.65.
    /// </summary>
    static readonly Curve LateMelt = new(0, 0, 0.3f, 1);

    /// <summary>
    /// Spans all files, so a name must be unique in the whole folder, not just in its own file.
    /// </summary>
    readonly Dictionary<string, EffectRecipe> effects = [];
    readonly Dictionary<string, EffectPaint> paints = Table<EffectPaint>(content, "paints");
    readonly Dictionary<string, LayerEntry> layers = Table<LayerEntry>(content, "layers");
    readonly Dictionary<string, AtlasRegion> shapes = [];

    /// <summary>
    /// Where reading stands now. Report passes both on, so they must be set before a step that can
    /// report.
    /// </summary>
    string file = "", key = "";

    public EffectCatalogue Read()
    {
        // Must come before the effects, as their layers look up shapes while they are built.
        ReadAtlas();
        foreach (var path in content.Files(EffectCatalogue.Folder))
        {
            file = path;
            if (content.Read<EffectGroupEntry>(path) is not { } group) continue;
            foreach (var (name, entry) in group.Effects)
            {
                key = $"effects.{name}";
                // The base is the entry as written, from anywhere in the same file; its own Like
                // isn't followed. If there is no such base, Over returns null and the effect is
                // left out.
                var written = entry.Like == null ? entry : Over(entry, Named(group.Effects, entry.Like, "like", "effect of this file"));
                // Recipe runs before TryAdd, so errors inside a duplicate are reported as well;
                // the first effect of that name stays.
                if (written != null && !effects.TryAdd(name, Recipe(name, written, group)))
                    Report("", "stands in another file too");
            }
        }
        return new EffectCatalogue(effects, [.. sides.Select(Paint)]);
    }

    /// <summary>
    /// A table that comes back null counts as empty, so each use of its names is then reported
    /// where it stands.
    /// </summary>
    static Dictionary<string, T> Table<T>(ContentFolder content, string name) =>
        content.Read<Dictionary<string, T>>($"{Shared}/{name}.json") ?? [];

    void ReadAtlas()
    {
        if (content.Read<AtlasEntry>($"{Shared}/atlas.json") is not { } atlas) return;
        // Floats, so that the divisions below keep their fraction: the region [0, 0, 64, 64] in a
        // picture 256 wide runs from 1/256 to 63/256.
        float width = atlas.Size[0], height = atlas.Size[1];
        // A pixel stays free all around, or the neighbouring region bleeds in.
        foreach (var (name, at) in atlas.Regions)
            shapes[name] = new AtlasRegion((at[0] + 1) / width, (at[1] + 1) / height,
                (at[0] + at[2] - 1) / width, (at[1] + at[3] - 1) / height);
    }

    EffectRecipe Recipe(string name, EffectEntry entry, EffectGroupEntry group)
    {
        if (entry.Layers is not { Length: > 0 }) Report("layers", "is missing");
        if (entry.Place == null) Report("place", "is missing");
        // True when both hold or neither does. The recipe derives its own Stays from a Life of 0,
        // so the two keys together would contradict each other.
        if ((entry.Stays == true) == (entry.Life > 0)) Report("life", "an effect either has a life or stays");

        // ToArray builds the layers here and in order, while key still names this effect; a layer
        // that came back null is dropped.
        var built = (entry.Layers ?? []).Select((layer, i) => Layer(layer, i, entry, group)).OfType<EffectLayer>().ToArray();
        // A burst is over at At + For, a stream at Until + For: a burst at 0.2 that lives 0.5
        // gives 0.7. A looping layer counts one round, an endless stream makes the length
        // infinite, and no layers give 0.
        var length = built.Select(l => l.For + (l.Rate > 0 ? l.Until : l.At)).DefaultIfEmpty().Max();
        return new EffectRecipe
        {
            Name = name,
            Group = Path.GetFileNameWithoutExtension(file),
            Place = entry.Place ?? EffectPlace.Root,
            Life = entry.Life ?? 0,
            One = entry.One ?? false,
            Follows = entry.Follows ?? false,
            AfterDeath = entry.AfterDeath ?? false,
            Offset = entry.Offset ?? default,
            DrawnAt = entry.DrawnAt ?? 1,
            Span = entry.Span ?? 0,
            Layers = built,
            Length = length,
            Show = new EffectShow(entry.Unit ?? group.Unit, entry.Unit != null, entry.Pose ?? "idle",
                entry.Look ?? Moments(entry, length), entry.View ?? 0),
        };
    }

    /// <summary>When the gallery takes its three pictures of an effect that names no times.</summary>
    static float[] Moments(EffectEntry entry, float length)
    {
        if (entry.Place == EffectPlace.Shot) return [0.1f, 0.24f, 0.38f];
        if (entry.Stays == true) return [0.12f, 0.95f, 1.8f];
        // The shorter of the two, so that no picture falls after the last particle: a Life of 2
        // with a length of 1 gives 0.1, 0.34 and 0.72.
        var shown = Math.Min(entry.Life ?? 0, length);
        return [shown * 0.1f, shown * 0.34f, shown * 0.72f];
    }

    EffectLayer? Layer(LayerEntry own, int index, EffectEntry effect, EffectGroupEntry group)
    {
        var above = key;
        // Lengthens the key, for example to effects.smoke.layers[2], and puts it back before
        // returning; otherwise the next layer's reports would be nested under this one.
        key = $"{key}.layers[{index}]";
        var entry = own.Use == null ? own : Over(own, Named(layers, own.Use, "use", "shared layer"));
        var layer = entry == null ? null : Layer(entry, effect, group);
        key = above;
        return layer;
    }

    EffectLayer? Layer(LayerEntry entry, EffectEntry effect, EffectGroupEntry group)
    {
        (LayerKind Kind, string? Picture)[] named =
        [
            (LayerKind.Sprite, entry.Sprite), (LayerKind.Sign, entry.Sign), (LayerKind.Light, entry.Light == null ? null : "light"),
            (LayerKind.Ribbon, entry.Ribbon), (LayerKind.Trail, entry.Trail), (LayerKind.Beam, entry.Beam), (LayerKind.Mesh, entry.Mesh),
        ];
        // Counted after the merge. A missing key can't clear the base's, so a layer that uses a
        // shared sprite and names a sign has two and is refused.
        if (named.Count(n => n.Picture != null) != 1)
        {
            Report("", "a layer is one of sprite, sign, light, ribbon, trail, beam and mesh");
            return null;
        }
        var (kind, picture) = named.Single(n => n.Picture != null);
        // This sign has a shape for each side, so the atlas needs rim-wild, rim-own and rim-foe;
        // it also takes the side's colour unless the layer names a paint.
        var bySide = kind == LayerKind.Sign && picture == "rim";
        if (kind == LayerKind.Mesh && !File.Exists(content.PathOf($"{EffectCatalogue.Folder}/meshes/{picture}.json")))
            Report("mesh", $"there is no mesh {picture}");

        var stays = effect.Stays == true;
        var atOnce = entry.Rate == null;
        var at = entry.At ?? 0;
        var rate = entry.Rate ?? 0;
        var count = entry.Count ?? (atOnce ? 1 : 0);
        // A burst at 0.2 in an effect of 1.2 seconds lives 1.0, up to the effect's end.
        var life = entry.For ?? DefaultLife(stays, atOnce, secondsLeft: (effect.Life ?? 0) - at);
        var loops = stays && atOnce;
        // The nearest paint wins: the layer's, the effect's, then the file's. The list has at
        // least one name, which the tests of names[0] below rely on.
        var names = entry.Paint?.Names ?? [bySide ? "side" : effect.Paint ?? group.Paint];

        // By default a stream stops early enough for its last particle to end with the effect: a
        // Life of 2 and a For of 0.5 give an Until of 1.5, though never less than At.
        return new EffectLayer
        {
            Kind = kind,
            Part = entry.Part,
            Shapes = kind == LayerKind.Mesh ? [] : bySide ? [.. sides.Select(side => Shape($"rim-{side}"))] : [Shape(picture!)],
            Mesh = entry.Mesh,
            PaintedBySide = names[0] == "side",
            Paints = names[0] == "side" ? [] : [.. names.Select(Paint)],
            Size = (kind == LayerKind.Light ? entry.Light : entry.Size) ?? Curve.One,
            Tall = entry.Tall ?? 1,
            Alpha = entry.Alpha ?? DefaultAlpha(kind, stays, rate > 0),
            Melt = entry.Melt ?? (loops || kind is LayerKind.Mesh or LayerKind.Light ? Curve.Zero : LateMelt),
            Cover = entry.Cover ?? (kind == LayerKind.Light ? 0.35f : 0.9f),
            Flicker = entry.Flicker ?? 0,
            At = at,
            For = life,
            Loops = loops,
            Count = count,
            Run = entry.Run ?? 0,
            Rate = rate,
            Until = entry.Until ?? (stays ? float.PositiveInfinity : Math.Max(at, (effect.Life ?? 0) - life)),
            Vary = entry.Vary ?? (count > 1 || rate > 0 ? 0.25f : 0),
            Spawn = entry.Spawn ?? default,
            Off = entry.Off ?? default,
            Rides = entry.Rides ?? atOnce,
            Steady = entry.Steady ?? false,
            Out = entry.Out ?? 0,
            Up = entry.Up ?? 0,
            Ahead = entry.Ahead ?? 0,
            Rand = entry.Rand ?? 0,
            Fall = entry.Fall ?? 0,
            Drag = entry.Drag ?? 0,
            Lift = entry.Lift ?? Curve.Zero,
            Slide = entry.Slide ?? Curve.Zero,
            Orbit = entry.Orbit ?? 0,
            Turn = entry.Turn ?? default,
            Spin = entry.Spin ?? 0,
            Along = entry.Along ?? false,
            Face = entry.Face ?? false,
            Level = entry.Level ?? false,
            Mirror = entry.Mirror ?? false,
            Tilt = entry.Tilt switch { [var pitch] => new Vector2(pitch, 0), [var pitch, var roll] => new Vector2(pitch, roll), _ => default },
            Arc = entry.Arc ?? new Curve(-70, 70),
            Radius = entry.R ?? new Curve(1.6f),
            Height = entry.Y ?? Curve.Zero,
            Line = entry.Line,
            Wide = entry.Wide ?? new Curve(0.6f),
            Stand = entry.Stand ?? false,
            Sweep = entry.Sweep ?? 0.35f,
            Tail = entry.Tail ?? 1,
            Tiles = entry.Tiles ?? 1,
            Sag = entry.Sag ?? 0,
            Keep = entry.Keep ?? 0.25f,
        };
    }

    /// <summary>
    /// The floor of 0.1 keeps a burst that starts at the effect's end or later from getting a life
    /// of zero or less.
    /// </summary>
    static float DefaultLife(bool stays, bool atOnce, float secondsLeft) => (stays, atOnce) switch
    {
        (stays: true, atOnce: true) => 2,
        (stays: true, atOnce: false) => 0.8f,
        (stays: false, atOnce: true) => Math.Max(0.1f, secondsLeft),
        (stays: false, atOnce: false) => 0.5f,
    };

    /// <summary>
    /// The order of the arms counts: a streaming light in an effect that stays fails the second
    /// one's condition and fades in over its first third, like other streams there.
    /// </summary>
    static Curve DefaultAlpha(LayerKind kind, bool stays, bool streams) => (kind, stays) switch
    {
        (LayerKind.Light, false) => new Curve(0, 0.7f, 0.5f, 0.3f, 0),
        (LayerKind.Light, true) when !streams => new Curve(0.6f),
        (_, true) when streams => new Curve(0, 1, 1, 1),
        _ => Curve.One,
    };

    EffectPaint Paint(string name) => Named(paints, name, "paint", "paint");

    AtlasRegion Shape(string name) => Named(shapes, name, "", "shape in the atlas");

    /// <summary>
    /// For a missing name a class gives null, so the effect or layer is dropped; a struct gives
    /// zeros, so an unknown paint turns black and its layer stays.
    /// </summary>
    T? Named<T>(Dictionary<string, T> table, string name, string below, string what)
    {
        if (table.TryGetValue(name, out var found)) return found;
        Report(below, $"there is no {what} {name}");
        return default;
    }

    void Report(string below, string text) => content.Report(file, below.Length == 0 ? key : $"{key}.{below}", text);

    /// <summary>An entry's own keys merged over those of its base entry.</summary>
    static T? Over<T>(T own, T? named) where T : class
    {
        if (named == null) return null;
        var merged = Activator.CreateInstance<T>();
        // A written false or 0 isn't null and wins over the base, and a list replaces the base's
        // list whole. This needs nullable properties: a plain bool would never give way to the
        // base.
        foreach (var property in typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.CanWrite) property.SetValue(merged, property.GetValue(own) ?? property.GetValue(named));
        return merged;
    }
}
