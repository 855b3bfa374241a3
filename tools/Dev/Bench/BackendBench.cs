/*
 * Measures requests, logins, chat sockets and database writes, and prints each figure through
 * BenchCommand. Run starts one backend process for requests and logins and a fresh one for the
 * sockets, whose memory is read, then writes to Database directly in this process. Rate does the
 * timing for all but the sockets. The files lie in one folder named after the process, which is
 * deleted at the end even on failure, once the backends and databases have been disposed.
 */
using System.Diagnostics;
using System.Net.Http.Json;
using System.Net.WebSockets;
using Dapper;
using Tidehold.Model;
using Tidehold.Services;

namespace Tidehold.Dev.Bench;

/// <summary>What the backend can do on this machine, one figure a line, so that builds can be compared.</summary>
static class BackendBench
{
    static readonly TimeSpan length = TimeSpan.FromSeconds(4);
    /// <summary>
    /// Gives options such as --Limits:AddressBurst=1000000. The calls all come from one machine,
    /// and a refused one would end the run through EnsureSuccessStatusCode.
    /// </summary>
    static readonly string[] noLimits = [.. ((string[])["Address", "Account", "AccountTotal", "Write", "AddressWrite"]).Select(limit => $"--Limits:{limit}Burst=1000000")];

    public static async Task Run()
    {
        // Not in the system's temporary folder: that may be no disk at all.
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, $"bench-{Environment.ProcessId}")).FullName;
        try
        {
            using (var backend = await BackendProcess.Start(Path.Combine(folder, "requests"), noLimits))
            {
                // Requests leaves its session header on backend.Http, so the logins after it carry
                // it too.
                Print("requests-per-second", await Requests(backend), "1/s");
                Print("logins-per-second", await LogIns(backend), "1/s");
            }
            using (var backend = await BackendProcess.Start(Path.Combine(folder, "sockets"), noLimits))
                Print("socket-kb", await Sockets(backend, 1000, 3000), "kB");
            // A ratio of two rates: 2000 callers with batches of up to LargestBatch, against as
            // many callers with batches of one.
            Print("write-gain", await Writes(Path.Combine(folder, "queued.db"), 2000, Database.LargestBatch)
                / await Writes(Path.Combine(folder, "single.db"), 2000, 1), "times");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static void Print(string name, double value, string unit) => BenchCommand.Print(name, value, unit, "0.#");

    /// <summary>A logged-in player's profile, which the client asks for more often than for anything else.</summary>
    static async Task<double> Requests(BackendProcess backend)
    {
        backend.Http.DefaultRequestHeaders.Add(WireHeaders.SessionToken, await backend.Guest());
        return await Rate(64, async () => (await backend.Http.GetAsync("/api/v1/me/profile")).EnsureSuccessStatusCode().Dispose());
    }

    static async Task<double> LogIns(BackendProcess backend)
    {
        var account = new { name = "Marlin", email = "marlin@harbour.net", username = "Marlin", password = "tides and tales" };
        var form = new Dictionary<string, string> { ["name"] = account.name, ["email"] = account.email, ["password"] = account.password };
        (await backend.Http.PostAsync("/registration", new FormUrlEncodedContent(form))).EnsureSuccessStatusCode();
        return await Rate(8, async () => await backend.Token(await backend.Http.PostAsJsonAsync("/api/v1/auth/login/username", account)));
    }

    /// <summary>The memory that each further open chat connection costs.</summary>
    static async Task<double> Sockets(BackendProcess backend, int few, int many)
    {
        var open = new List<ClientWebSocket>();
        await Open(few);
        // The first sockets bear the one-time costs, so that only the growth from few to many
        // counts: 40,960,000 bytes more for 2000 further sockets would be 20 kB each.
        var before = backend.Memory();
        await Open(many);
        var after = backend.Memory();
        foreach (var socket in open) socket.Dispose();
        return (after - before) / 1024.0 / (many - few);

        async Task Open(int count)
        {
            // The count is a total, not an addition: Open(3000) after Open(1000) opens 2000.
            while (open.Count < count)
            {
                var socket = new ClientWebSocket();
                socket.Options.SetRequestHeader(WireHeaders.SessionToken, await backend.Guest());
                await socket.ConnectAsync(new Uri(backend.Url.Replace("http", "ws") + "/api/v1/chat/ws"), CancellationToken.None);
                open.Add(socket);
            }
        }
    }

    static async Task<double> Writes(string file, int atOnce, int batch)
    {
        using var database = new Database(file, batch);
        return await Rate(atOnce, () => database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)")));
    }

    /// <summary>How often so many callers at once get it done in a second, after a start that doesn't count.</summary>
    static async Task<double> Rate(int atOnce, Func<Task> act)
    {
        var done = 0;
        var clock = Stopwatch.StartNew();
        var callers = Enumerable.Range(0, atOnce).Select(_ => Task.Run(async () =>
        {
            // With a length of 4 s the callers go on for 6 s, and only calls that end between 2 s
            // and 6 s count. That window is 4 s again, so 8000 counted calls give 2000 a second.
            while (clock.Elapsed < length * 1.5)
            {
                await act();
                if (clock.Elapsed > length * .5 && clock.Elapsed < length * 1.5) Interlocked.Increment(ref done);
            }
        })).ToList();
        await Task.WhenAll(callers);
        return done / length.TotalSeconds;
    }
}
