using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tidehold.Client.Play;

namespace Tidehold.Dev.Playthrough;

/// <summary>The client's process and the programs that it starts, in a fresh data folder and on free ports. All end with it.</summary>
sealed partial class RunningGame(VirtualScreen screen) : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("tidehold-playthrough-").FullName;
    readonly string ports = $"{FreePort.Find()},{FreePort.Find()}";

    /// <summary>What the windows have logged. Its lock guards <see cref="view"/> too.</summary>
    readonly List<string> lines = [];

    ViewTrace.View? view;
    Process? window;

    public void OpenWindow()
    {
        lock (lines) view = null;
        window = Process.Start(new ProcessStartInfo("dotnet", [LocalProcess.FindProgram("Client"), "--data", data, "--ports", ports, "--size", "1280x720", "--quality", "plain"])
        {
            Environment = { ["DISPLAY"] = screen.Display, [Log.LevelVariable] = "debug" },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        window.OutputDataReceived += Read;
        window.ErrorDataReceived += Read;
        window.BeginOutputReadLine();
        window.BeginErrorReadLine();
    }

    /// <summary>As a crash does: the other programs go on.</summary>
    public void KillWindow()
    {
        window?.Kill();
        window?.WaitForExit();
        window?.Dispose();
        window = null;
    }

    /// <summary>The first thing found in a view from now on; null when time is up.</summary>
    public T? WaitFor<T>(Func<ViewTrace.View, T?> find, TimeSpan timeout) where T : class
    {
        var time = Stopwatch.StartNew();
        lock (lines)
        {
            do
            {
                if (view != null && find(view) is { } found) return found;
            }
            while (timeout - time.Elapsed is { Ticks: > 0 } left && Monitor.Wait(lines, left));
            return null;
        }
    }

    /// <summary>The error lines of every program's log.</summary>
    public List<string> Errors()
    {
        var logs = Directory.GetFiles(data, "*.log", SearchOption.AllDirectories);
        lock (lines) return [.. lines.Concat(logs.SelectMany(File.ReadLines)).Where(static line => ErrorLine.IsMatch(line))];
    }

    public string LastLines()
    {
        lock (lines) return string.Join('\n', lines.TakeLast(5).Concat(Errors()));
    }

    public void Dispose()
    {
        KillWindow();
        LocalPrograms.Stop(data);
        Directory.Delete(data, recursive: true);
    }

    /// <summary>The game's own log, the web framework's, and the runtime's last words.</summary>
    [GeneratedRegex(@"^\S+ \S+ ([^:]+ error|fail|crit): |^Unhandled exception")]
    private static partial Regex ErrorLine { get; }

    void Read(object sender, DataReceivedEventArgs received)
    {
        if (received.Data is not { } line) return;
        lock (lines)
        {
            lines.Add(line);
            if (line.Split(ViewTrace.Prefix, 2) is [_, var json]) view = JsonSerializer.Deserialize<ViewTrace.View>(json);
            Monitor.PulseAll(lines);
        }
    }
}
