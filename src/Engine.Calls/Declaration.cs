namespace Tidehold.Engine.Calls;

/// <summary>A method that was declared as a remote call.</summary>
/// <param name="Kind">"Command", "Rpc" or "Target".</param>
/// <param name="Dispatch">"virtual " or "override " where the sending operation must be so.</param>
/// <param name="Fault">Why the method can't be a remote call.</param>
sealed record Declaration(
    string Kind, string Method, string Dispatch, bool RequiresAuthority, bool IsKept, DeclaringClass Class,
    EquatableList<Parameter> Parameters, SourceLocation Location, string? Fault)
{
    public string Sender => (Kind == "Command" ? "Cmd" : Kind) + Method;
}

/// <summary>The class that the call belongs to.</summary>
sealed record DeclaringClass(string Namespace, string Name, string KeyName);

/// <param name="Type">As C# writes it.</param>
/// <param name="PlainType">Without its nullability.</param>
/// <param name="KeyType">As the key writes it.</param>
/// <param name="Read">The expression that reads it; null where a codec class must know the type.</param>
sealed record Parameter(
    string Name, string Type, string PlainType, string KeyType, string? Read, bool IsEnumeration, bool IsNeeded, SourceLocation Location, KeptMarks Marks);

/// <summary>What a parameter means to a kept call.</summary>
/// <param name="PerSecond">The rate of a countdown; 0 for any other parameter.</param>
sealed record KeptMarks(bool IsKey, bool IsLifetime, float PerSecond);

/// <summary>A class that writes and reads records.</summary>
sealed record CodecClass(string Name, EquatableList<Codec> Codecs);

/// <param name="Type">The record's type, without its nullability.</param>
sealed record Codec(string Type, string? Reader);

/// <summary>Where a type's codec is.</summary>
sealed record CodecUse(string Class, string Reader);
