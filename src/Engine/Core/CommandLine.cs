using System.Globalization;

namespace Tidehold.Engine;

/// <summary>A program's arguments: a command, its names, and options as <c>--port 7777</c>.</summary>
public sealed class CommandLine(IEnumerable<string> words)
{
    readonly List<string> left = [.. words];

    /// <summary>Runs a program. What its user can mend (an option, a file, a folder, a port) ends it with one line instead of a stack trace.</summary>
    /// <param name="complain">Shows that line; null for the console.</param>
    public static int Run(string[] words, Func<CommandLine, int> program, Action<string>? complain = null)
    {
        try
        {
            using var held = RunningNote.LeaveIfAsked();
            LogFile.OpenIfAsked();
            return program(new CommandLine(words));
        }
        catch (Exception e) when (e is ArgumentException or FormatException or InvalidDataException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            (complain ?? Console.Error.WriteLine)(e.Message);
            return 1;
        }
    }

    /// <summary>The next argument that isn't an option.</summary>
    public string? Next()
    {
        if (left.Count == 0 || left[0].StartsWith("--")) return null;
        var word = left[0];
        left.RemoveAt(0);
        return word;
    }

    public string? Option(string name)
    {
        var at = left.IndexOf($"--{name}");
        if (at < 0) return null;
        if (at + 1 == left.Count || left[at + 1].StartsWith("--")) throw new ArgumentException($"--{name} needs a value.");
        var value = left[at + 1];
        left.RemoveRange(at, 2);
        return value;
    }

    /// <summary>An option whose value is a number; null when it isn't there.</summary>
    public T? Number<T>(string name) where T : struct, INumber<T>
    {
        if (Option(name) is not { } text) return null;
        return T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new ArgumentException($"--{name} can't take '{text}' as its number.");
    }

    public int Number(string name, int otherwise) => Number<int>(name) ?? otherwise;

    /// <summary>Whether an option without a value is there.</summary>
    public bool Flag(string name) => left.Remove($"--{name}");

    /// <summary>Throws on arguments that nobody has read: they are typing mistakes.</summary>
    public void RefuseRest()
    {
        if (left.Count > 0) throw new ArgumentException($"'{left[0]}' is not known here.");
    }
}
