using Tidehold.Engine;

namespace Tidehold.Client.Models;

/// <summary>Colour ramps by name, from shade to light.</summary>
public sealed class Paints
{
    readonly SortedDictionary<string, Vector3[]> ramps = new(StringComparer.Ordinal);

    internal IReadOnlyDictionary<string, Vector3[]> Ramps => ramps;

    /// <summary>Adds ramps, in place of older ones of the same name.</summary>
    public Paints With(Dictionary<string, string[]> more, Action<string, string> report)
    {
        var mixed = new Paints();
        foreach (var (name, ramp) in ramps) mixed.ramps[name] = ramp;
        foreach (var (name, colours) in more)
        {
            if (colours.Length < 2) report(name, "needs two colours or more");
            else if (Array.Find(colours, colour => !TryParse(colour, out _)) is { } wrong) report(name, $"'{wrong}' is no colour; write #rrggbb");
            else mixed.ramps[name] = Array.ConvertAll(colours, Parse);
        }
        return mixed;
    }

    public bool Has(string name) => ramps.ContainsKey(name);

    /// <summary>The colour at a place on a ramp, 0 to 1.</summary>
    public Vector3 Mix(string name, float place)
    {
        var ramp = ramps[name];
        var at = Math.Clamp(place, 0, 1) * (ramp.Length - 1);
        var step = Math.Min((int)at, ramp.Length - 2);
        return Vector3.Lerp(ramp[step], ramp[step + 1], at - step);
    }

    /// <summary>A colour as #rrggbb, each part 0 to 1.</summary>
    public static Vector3 Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour; write #rrggbb");

    static bool TryParse(string text, out Vector3 colour)
    {
        var isColour = Color.TryParse(text, out var read) && text.Length == 7;
        colour = read.ToVector3();
        return isColour;
    }
}
