/*
 * Writes players, scores and stats with a NetWriter and compares the bytes, the length or what a
 * reader makes of them. A test that writes more than one message must clear the shared writer in
 * between, or the earlier bytes would be read first.
 */
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class RecordTests
{
    readonly NetWriter writer = new();

    [Fact]
    public void A_player_travels_field_by_field()
    {
        writer.Write((BasicPlayerInfo?)null);
        // Null is a single 0; a record that is there begins with 1.
        Assert.Equal([0], writer.Written.ToArray());

        writer.Clear();
        writer.Write(new BasicPlayerInfo { connID = 2, fraction = 1, profileIndex = 3, selectedBuild = null });
        // The numbers 2 and 3 take four bytes each, lowest first, and the missing build is four
        // bytes of 255.
        Assert.Equal([1, 2, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 3, 0, 0, 0, 255, 255, 255, 255], writer.Written.ToArray());

        writer.Clear();
        var sent = new List<BasicPlayerInfo> { new(7, "Ned", "u7", 1, "Orca", ["Club", "Dagger"], "Flicker", 4) };
        writer.Write(sent);
        Assert.Equivalent(sent, Read().ReadBasicPlayerInfos(), strict: true);
    }

    [Fact]
    public void A_score_of_ten_heroes_takes_183_bytes()
    {
        var sent = new GameInfo
        {
            blueKill = 3,
            redKill = 4,
            score = [.. Enumerable.Range(1, 10).Select(i => new HeroScore { heroId = (uint)i, kill = i, death = 2, assist = 3 })],
        };
        writer.Write(sent);

        // One more byte for each hero would make this 193.
        Assert.Equal(183, writer.Length);
        Assert.Equivalent(sent, Read().ReadGameInfo(), strict: true);
    }

    [Fact]
    public void A_block_of_stats_is_whole_or_nothing()
    {
        var sent = new BasicStats { [StatsType.walkSpeed] = 5 };
        writer.Write(sent);
        Assert.Equal(113, writer.Length);
        Assert.Equal(sent.stats, Read().ReadBasicStats()!.stats);

        writer.Clear();
        writer.Write(new BasicStats { stats = [1, 2] });
        var reader = Read();
        Assert.Null(reader.ReadBasicStats());
        // A block with two stats reads as null without a Fault, so IsWhole is what tells a caller
        // that the message was bad.
        Assert.False(reader.IsWhole());
        Assert.Null(reader.Fault);
    }

    NetReader Read()
    {
        var reader = new NetReader(_ => null);
        reader.Load(writer.Written.ToArray());
        return reader;
    }
}
