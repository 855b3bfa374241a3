using Dapper;

namespace Tidehold.Services.Tests;

public sealed class DatabaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("database").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_change_that_fails_leaves_no_trace_and_harms_no_other()
    {
        using var database = new Database(Path.Combine(folder, "test.db"));
        var order = new List<int>();

        var changes = Enumerable.Range(0, 100).Select(i => database.Write(db =>
        {
            db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', @i)", new { i });
            if (i % 10 == 0) throw new Refusal("Not this one.");
            return i;
        }, order.Add)).ToList();
        foreach (var (i, change) in changes.Index())
            if (i % 10 == 0) await Assert.ThrowsAsync<Refusal>(() => change);
            else Assert.Equal(i, await change);

        Assert.Equal(Enumerable.Range(0, 100).Where(i => i % 10 != 0), order);
        Assert.Equal(order, database.Read(db => db.Query<int>("SELECT at FROM afk").Order()));
    }

    [Fact]
    public async Task When_the_disk_is_full_nothing_is_acknowledged_and_work_goes_on_once_it_is_not()
    {
        using var database = new Database(Path.Combine(folder, "test.db"));
        var pages = await database.Write(db => db.ExecuteScalar<int>("PRAGMA page_count"));
        await database.Write(db => db.ExecuteScalar<int>($"PRAGMA max_page_count = {pages}"));

        var changes = Enumerable.Range(0, 50).Select(i => database.Write(db =>
            db.Execute("INSERT INTO afk (userID, at) VALUES (@text, 1)", new { text = new string('x', 5000) }))).ToList();
        foreach (var change in changes) await Assert.ThrowsAnyAsync<Exception>(() => change);

        Assert.Equal(0, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
        await database.Write(db => db.ExecuteScalar<int>("PRAGMA max_page_count = 100000"));
        await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)"));
        Assert.Equal(1, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
    }

    [Fact]
    public async Task Once_closed_it_is_one_whole_file()
    {
        using (var database = new Database(Path.Combine(folder, "test.db")))
        {
            await database.Write(db => db.Execute("INSERT INTO afk (userID, at) VALUES ('marlin', 1)"));
            Assert.Equal(1, database.Read(db => db.ExecuteScalar<int>("SELECT count(*) FROM afk")));
        }

        Assert.Equal("test.db", Path.GetFileName(Assert.Single(Directory.GetFiles(folder))));
    }

    [Fact]
    public async Task Two_backends_never_work_in_one_folder()
    {
        await using var first = await TestBackend.Start();
        var refused = Assert.Throws<IOException>(() => Backend.Build(["--urls", "http://127.0.0.1:0", "--data", first.Data]));

        Assert.Contains("Another backend", refused.Message);
    }
}
