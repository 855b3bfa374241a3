using System.Text.Json;
using System.Text.Json.Nodes;
using Tidehold.Engine.Storage;

namespace Tidehold.Engine;

/// <summary>
/// How a program that runs in the background is found again. While it lives it holds a lock, so no other process can be taken
/// for it, and only one runs for each note. The note tells its process id, and what its starter wants to know later.
/// </summary>
public static class RunningNote
{
    /// <summary>The environment variables with the note's file and its text, a JSON object.</summary>
    public const string FileVariable = "TIDEHOLD_NOTE_FILE", TextVariable = "TIDEHOLD_NOTE";

    /// <summary>On Windows a reader would otherwise keep the writer out.</summary>
    const FileShare Shared = FileShare.ReadWrite | FileShare.Delete;

    /// <summary>Whoever looks for the program holds its lock for a moment.</summary>
    const int Tries = 20;

    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

    /// <summary>To be called before the log is opened: a second program must not empty the first one's.</summary>
    /// <returns>The lock, to be kept for as long as the program runs.</returns>
    public static IDisposable? LeaveIfAsked()
    {
        if (Environment.GetEnvironmentVariable(FileVariable) is not { Length: > 0 } file) return null;
        var note = JsonNode.Parse(Environment.GetEnvironmentVariable(TextVariable) ?? "{}")!;
        note["Process"] = Environment.ProcessId;
        var text = JsonSerializer.SerializeToUtf8Bytes(note);
        var held = Take(LockOf(file)) ?? throw new IOException($"The program in {file} runs already.");
        // Emptied at once: the last program's id may be another process's by now.
        using var stream = new FileStream(file, FileMode.Create, FileAccess.Write, Shared);
        stream.Write(text);
        return held;
    }

    /// <summary>Null while there is none, or only a part of it.</summary>
    public static T? Read<T>(string file) where T : class
    {
        try
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, Shared);
            return JsonSerializer.Deserialize<T>(stream);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException or JsonException)
        {
            return null;
        }
    }

    /// <summary>Whether the program runs, even if it hasn't left its note yet.</summary>
    public static bool IsHeld(string file) => FileLock.IsTaken(LockOf(file));

    static string LockOf(string file) => Path.ChangeExtension(file, "lock");

    static IDisposable? Take(string file)
    {
        for (var i = 0; i < Tries; i++)
        {
            if (FileLock.TryTake(file) is { } held) return held;
            Thread.Sleep(pause);
        }
        return null;
    }
}
