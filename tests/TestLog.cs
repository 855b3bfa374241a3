namespace Tidehold.Tests;

/// <summary>The log of one peer. At its end an error that the test did not expect fails it.</summary>
sealed class TestLog
{
    public TestLog(string peer) => Log = new Log(peer, (level, text) =>
    {
        if (level == LogLevel.Error) Errors.Add($"{peer}: {text}");
        if (level == LogLevel.Warning) Warnings.Add(text);
    });

    public Log Log { get; }
    public List<string> Errors { get; } = [];
    public List<string> Warnings { get; } = [];

    public void ExpectError(string text)
    {
        Assert.Contains(Errors, error => error.Contains(text));
        Errors.Clear();
    }

    public void Forgive() => Errors.Clear();

    public void AssertQuiet() => Assert.True(Errors.Count == 0, string.Join("\n", Errors.Take(5)));
}
