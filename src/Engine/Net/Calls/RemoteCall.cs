namespace Tidehold.Engine.Net;

/// <summary>Reads a call's arguments and, if they are valid, runs it.</summary>
public delegate void CallReader(NetComponent target, NetReader reader);

/// <summary>One remote call as both sides know it. The wire carries only the hash of its key.</summary>
public sealed class RemoteCall(CallKind kind, Type type, string key, CallReader read, bool requiresAuthority = false, bool isKept = false)
{
    public CallKind Kind { get; } = kind;

    /// <summary>The class that declares the call.</summary>
    public Type Type { get; } = type;

    /// <summary>The full signature, as "System.Void Crab::CmdPinch(System.Int32)".</summary>
    public string Key { get; } = key;

    public int Hash { get; } = HashOf(key);

    /// <summary>The sending operation's name, as "CmdPinch".</summary>
    public string Method { get; } = key[(key.IndexOf("::", StringComparison.Ordinal) + 2)..key.IndexOf('(')];

    public CallReader Read { get; } = read;
    public bool RequiresAuthority { get; } = requiresAuthority;

    /// <summary>Whether the latest such call is replayed to later observers.</summary>
    public bool IsKept { get; } = isKept;

    public static int HashOf(string key)
    {
        var hash = 23;
        foreach (var unit in key) hash = unchecked(hash * 31 + unit);
        return hash;
    }

    public override string ToString() => Key;
}
