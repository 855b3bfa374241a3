using Tidehold.Engine;

namespace Tidehold.Matches.Tests;

/// <summary>The log of one peer. At its end an error that the test did not expect fails it.</summary>
sealed class TestLog
{
    readonly List<string> errors = [];

    public TestLog(string peer) => Log = new Log(peer, (level, text) =>
    {
        if (level == LogLevel.Error) errors.Add($"{peer}: {text}");
        if (level == LogLevel.Warning) Warnings.Add(text);
    });

    public Log Log { get; }
    public List<string> Warnings { get; } = [];

    public void ExpectError(string text)
    {
        Assert.Contains(errors, error => error.Contains(text));
        errors.Clear();
    }

    public void Forgive() => errors.Clear();

    public void AssertQuiet() => Assert.True(errors.Count == 0, string.Join("\n", errors.Take(5)));
}
