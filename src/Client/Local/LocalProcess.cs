using System.Diagnostics;
using System.Text.Json;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Storage;

namespace Tidehold.Client;

/// <summary>
/// One of the game's other programs, running on this machine. It outlives the client that started it: the next one finds
/// it again by its <see cref="RunningNote"/>, or puts a new one in its place when the program or the content has changed since.
/// </summary>
/// <param name="name">The program's project, as "Server".</param>
/// <param name="folder">Where its log and its note are.</param>
sealed class LocalProcess(string name, string folder)
{
    /// <summary>A program's idle timeout.</summary>
    public const string IdleMinutes = "10";

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(30), grace = TimeSpan.FromSeconds(3), noteTimeout = TimeSpan.FromSeconds(1), pause = TimeSpan.FromMilliseconds(100);

    readonly string program = FindProgram(name);
    readonly string noteFile = Path.Combine(folder, $"{name}.running.json");
    readonly string logFile = Path.Combine(folder, $"{name}.log");

    /// <summary>For secrets: other users of the machine can read a program's arguments.</summary>
    public Dictionary<string, string> Environment { get; } = [];

    /// <summary>The game that the program belongs to. One that was started for another counts as outdated.</summary>
    public LocalGame? Game { get; init; }

    /// <summary>Where it listens. If it can't start because another program does, its player is told so.</summary>
    public LocalPort? Port { get; init; }

    public Replacement Replacement { get; init; } = Replacement.IfOutdated;

    /// <summary>Must be of the same build: if it is outdated, it ends before a new one of this starts.</summary>
    public LocalProcess? Partner { get; init; }

    public bool IsRunning => Running() != null;

    /// <summary>The <see cref="Game"/> of the one that runs now, if any.</summary>
    public LocalGame? RunningGame => Running()?.Game;

    /// <summary>Whether the one that runs now was started before the last change.</summary>
    public bool IsOutdated => Running() is { } note && !IsCurrent(note);

    /// <summary>Returns once the program answers, whoever started it.</summary>
    /// <param name="answers">Null for a program that only has to run.</param>
    public async Task Start(Func<Task<bool>>? answers, params string[] arguments)
    {
        answers ??= () => Task.FromResult(IsRunning);
        if (Find() is var (running, note))
        {
            using (running)
            {
                var isKept = Replacement != Replacement.IfOutdated || IsCurrent(note);
                if (isKept && (Replacement == Replacement.Never || await WaitUntil(answers, running))) return;
                running.Kill();
                await running.WaitForExitAsync();
            }
        }
        // Whatever answers there belongs to another data folder, which knows none of this one's players.
        if (Port is { IsTaken: true })
            throw new InvalidOperationException($"{Port} is taken by another program. Close that, or start the game with two other ports, such as --ports 8778,8779");

        Environment[RunningNote.FileVariable] = Path.GetFullPath(noteFile);
        Environment[RunningNote.TextVariable] = JsonSerializer.Serialize(new Note(Process: 0, Version(), Game));
        if (Partner is { IsOutdated: true }) Partner.Stop();
        using var started = Launch(arguments);
        if (!await WaitUntil(answers, started))
            throw new InvalidOperationException($"The game's {name.ToLowerInvariant()} did not start. Its log is {logFile}");
    }

    public void Stop()
    {
        using var running = Find()?.Process;
        running?.Kill();
        running?.WaitForExit(grace);
    }

    bool IsCurrent(Note note) => note.Version == Version() && note.Game == Game;

    Note? Running()
    {
        var running = Find();
        running?.Process.Dispose();
        return running?.Note;
    }

    (Process Process, Note Note)? Find()
    {
        // A program leaves its note a moment after it has taken its lock.
        for (var time = Stopwatch.StartNew(); time.Elapsed < noteTimeout; Thread.Sleep(pause))
        {
            var note = RunningNote.Read<Note>(noteFile);
            if (!IsHeld(note)) return null;
            if (note != null && ProcessOf(note) is { } process) return (process, note);
        }
        return null;
    }

    bool IsHeld(Note? note)
    {
        if (note?.StartedAt == null) return RunningNote.IsHeld(noteFile);
        using var free = FileLock.TryTake(logFile);
        return free == null;
    }

    static Process? ProcessOf(Note note)
    {
        try
        {
            return Process.GetProcessById(note.Process);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Starts the program without asking whether one runs already.</summary>
    public Process Launch(params string[] arguments)
    {
        Directory.CreateDirectory(folder);
        string[] command = [.. Command(), .. arguments];
        // A session of its own: neither Ctrl+C nor the end of the terminal reaches it there.
        const string script = """exec > /dev/null 2>&1 < /dev/null; command -v setsid > /dev/null && exec setsid "$@"; exec "$@" """;
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(command[0], command[1..]) { CreateNoWindow = true }
            : new ProcessStartInfo("/bin/sh", ["-c", script, "sh", .. command]);
        start.Environment[LogFile.Variable] = Path.GetFullPath(logFile);
        start.Environment[ContentFolder.Variable] = ContentFolder.Find().Root;
        foreach (var (key, value) in Environment) start.Environment[key] = value;
        return Process.Start(start)!;
    }

    /// <summary>No build replaces the files of a published game: its programs run where they are.</summary>
    string[] Command()
    {
        if (!Installation.IsPublished) return ["dotnet", ProgramCopy.Of(program, Path.Combine(folder, "programs", name))];
        if (OperatingSystem.IsWindows()) return [Path.ChangeExtension(program, "exe")];
        var file = Path.ChangeExtension(program, null);
        // Packed on Windows, the folder has lost that right, and players give it back to the client alone.
        if (File.GetUnixFileMode(file) is var mode && !mode.HasFlag(UnixFileMode.UserExecute)) File.SetUnixFileMode(file, mode | UnixFileMode.UserExecute);
        return [file];
    }

    static async Task<bool> WaitUntil(Func<Task<bool>> answers, Process process)
    {
        var time = Stopwatch.StartNew();
        for (var end = timeout; time.Elapsed < end; await Task.Delay(pause))
        {
            if (await answers()) return true;
            // One that was started at the same time may have taken its place, and be about to answer.
            if (process.HasExited && end > time.Elapsed + grace) end = time.Elapsed + grace;
        }
        return false;
    }

    /// <summary>Changes with any file that the program reads, and with their folder: after a move, a running program can't load what it hasn't needed yet.</summary>
    string Version()
    {
        var home = Path.GetDirectoryName(program)!;
        var files = Directory.EnumerateFiles(home, "*.dll")
            .Concat(Directory.EnumerateFiles(ContentFolder.Find().Root, "*", SearchOption.AllDirectories)).ToList();
        return $"{files.Count} files in {home}, {files.Max(File.GetLastWriteTimeUtc):O}";
    }

    /// <summary>Beside the client, or where a build of the whole tree puts it.</summary>
    public static string FindProgram(string name)
    {
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var file = $"Tidehold.{name}.dll";
        string[] places = [Path.Combine(here.FullName, file), Path.Combine(here.Parent?.Parent?.FullName ?? "", name, here.Name, file)];
        return places.FirstOrDefault(File.Exists) ?? throw new FileNotFoundException($"The game's {name.ToLowerInvariant()} is not there: {places[1]}");
    }

    /// <param name="StartedAt">Only older builds note it. They hold no lock but their log.</param>
    sealed record Note(int Process, string Version, LocalGame? Game, DateTime? StartedAt = null);
}

/// <summary>When a running program gives way to a new one.</summary>
enum Replacement
{
    Never,
    IfSilent,

    /// <summary>Also if it doesn't answer.</summary>
    IfOutdated,
}
