/*
 * Builds the argument bytes of a remote call from the parameter types named in the call's key. For
 * takes the type list out of the key and passes each type to Write, which draws a value from the
 * tables of extremes, the net ids or the given names. Every choice comes from one seeded Random,
 * so the same seed with the same order of calls and arguments gives the same choices. The writer
 * is shared and cleared for each payload, so an instance can make only one payload at a time.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Dev.Fuzz;

/// <summary>Makes up arguments for remote calls: extremes, strangers, nothing at all.</summary>
/// <param name="names">Texts that mean something to the game, to be mixed in.</param>
public sealed class Nonsense(int seed, IReadOnlyList<uint> netIds, IReadOnlyList<string>? names = null)
{
    static readonly string?[] texts = [null, "", "Axolt", "Stuntt", "\n<color=red>", new('x', 600), new('x', 20_000)];
    static readonly int[] numbers = [0, 1, -1, 2, 7, 255, int.MinValue, int.MaxValue];
    static readonly float[] measures = [0, 1, -1, 0.05f, 7, -40, 1000, -1000, 1e9f, -1e-9f, 2e19f, -3e38f];

    readonly Random random = new(seed);
    readonly NetWriter writer = new();

    /// <param name="number">What all its fractional numbers are; by default anything.</param>
    /// <param name="isBroken">Cuts the payload short or changes a byte.</param>
    public byte[] For(RemoteCall call, float? number = null, bool isBroken = false)
    {
        writer.Clear();
        // A key ending in "(System.Byte,System.String)" leaves "System.Byte,System.String": the
        // slice starts behind the bracket and ^1 drops the closing one. An empty list yields no
        // types and so an empty payload.
        var types = call.Key[(call.Key.IndexOf('(') + 1)..^1];
        foreach (var type in types.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (type != typeof(Connection).FullName) Write(type, number);
        var payload = writer.Written.ToArray();
        if (!isBroken || payload.Length == 0) return payload;
        // Next leaves out its upper bound, so at least one byte is lost and the result may be
        // empty.
        if (random.Next(2) == 0) return payload[..random.Next(payload.Length)];
        // Flipping a single bit changes the byte for certain, which replacing it with a random one
        // would not.
        payload[random.Next(payload.Length)] ^= (byte)(1 << random.Next(8));
        return payload;
    }

    void Write(string type, float? number)
    {
        switch (type)
        {
            case "System.Single": writer.Write(Measure(number)); break;
            case "System.Boolean": writer.Write(random.Next(2) == 0); break;
            case "System.Byte": writer.Write((byte)Any(numbers)); break;
            case "System.UInt32" or "Tidehold.Engine.SceneObject": writer.Write(NetId); break;
            case "System.String": writer.Write(Text); break;
            case "System.String[]" or "System.Collections.Generic.List`1<System.String>": writer.Write((string?[])[Text, Text]); break;
            case "System.Numerics.Vector3": writer.Write(new Vector3(Measure(number), Measure(number), Measure(number))); break;
            case "System.Numerics.Quaternion": writer.Write(new Quaternion(Measure(number), 0, 0, Measure(number))); break;
            case nameof(EntityNetController):
                writer.Write(NetId);
                writer.Write((byte)0);
                break;
            case nameof(BasicPlayerInfo): writer.Write(new BasicPlayerInfo()); break;
            case nameof(GameInfo): writer.Write(new GameInfo { score = [null, new HeroScore()] }); break;
            case "BasicStats": writer.Write(new BasicStats()); break;
            case "System.Collections.Generic.List`1<BasicPlayerInfo>": writer.Write(new List<BasicPlayerInfo> { new(), new() }); break;
            default: writer.Write(Any(numbers)); break;
        }
    }

    /// <summary>
    /// One draw in four is 0, one is 987654 and two are from the list, which must not be empty, or
    /// the index throws.
    /// </summary>
    uint NetId => random.Next(4) switch { 0 => 0, 1 => 987654, _ => netIds[random.Next(netIds.Count)] };

    string? Text => names != null && random.Next(4) > 0 ? names[random.Next(names.Count)] : Any(texts);

    float Measure(float? number) => number ?? Any(measures);

    T Any<T>(T[] choices) => choices[random.Next(choices.Length)];
}
