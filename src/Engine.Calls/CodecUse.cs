namespace Tidehold.Engine.Calls;

/// <summary>Where a type's codec is.</summary>
sealed record CodecUse(string Class, string Reader);
