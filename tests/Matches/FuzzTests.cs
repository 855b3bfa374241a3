/*
 * Sends 40,000 messages through a FuzzRun with a fixed seed and two seated players, and lists its
 * faults on failure.
 */
using Tidehold.Dev.Fuzz;

namespace Tidehold.Matches.Tests;

public sealed class FuzzTests
{
    /// <summary>A short stretch of <c>./dev fuzz</c>.</summary>
    [Fact]
    public void Hostile_clients_cause_no_exception_and_disturb_nobody()
    {
        using var run = new FuzzRun(TestMatch.Data, seed: 1, seated: 2);

        run.Run(messages: 40_000);

        Assert.True(!run.Faults().Any(), string.Join('\n', run.Faults()));
    }
}
