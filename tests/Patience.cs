using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Tidehold.Tests;

/// <summary>How tests wait for what takes real time, as sockets and the backend do.</summary>
static class Patience
{
    /// <summary>Only a failed test ever waits so long, however busy the machine is. A client's web requests have as long.</summary>
    public static readonly TimeSpan Longest = TimeSpan.FromMinutes(5);

    public static Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string goal = "") =>
        Until(condition, static () => Task.CompletedTask, goal);

    /// <param name="frame">
    /// Lets the game's time pass, faster than the machine's. It stands still while the test has a request open, or a busy
    /// machine would look like an outage.
    /// </param>
    public static Task Until(Func<bool> condition, Action frame, [CallerArgumentExpression(nameof(condition))] string goal = "") =>
        Until(condition, () =>
        {
            frame();
            return Task.CompletedTask;
        }, goal);

    /// <inheritdoc cref="Until(Func{bool}, Action, string)"/>
    /// <param name="state">What else a failure tells.</param>
    public static async Task Until(
        Func<bool> condition, Func<Task> frame, [CallerArgumentExpression(nameof(condition))] string goal = "", Func<string>? state = null)
    {
        for (var time = Stopwatch.StartNew(); !condition();)
        {
            if (time.Elapsed > Longest) Assert.Fail($"Waited in vain for: {goal}. {state?.Invoke()}");
            if (!OpenRequests.Any) await frame();
            await Task.Delay(1);
        }
    }
}
