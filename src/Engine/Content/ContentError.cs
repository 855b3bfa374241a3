namespace Tidehold.Engine.Content;

/// <summary>One mistake in a data file, with the key where a designer finds it.</summary>
public sealed record ContentError(string File, string Key, string Text)
{
    public override string ToString() => Key.Length == 0 ? $"{File}: {Text}" : $"{File}: {Key}: {Text}";
}
