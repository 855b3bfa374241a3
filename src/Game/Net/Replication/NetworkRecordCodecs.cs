/*
 * Writes and reads the records that network messages carry: players, scores and stats. Each pair
 * of methods must agree on order and types, because the stream holds no field names: a change on
 * one side shifts everything read after it. Lists and arrays reuse the methods for single records.
 * Only stats are checked for their length on arrival.
 */
namespace Tidehold.Game.Net;

/// <summary>The wire format of records: a presence byte, then the fields in a fixed order.</summary>
[NetCodecs]
public static class NetworkRecordCodecs
{
    public static void Write(this NetWriter writer, BasicPlayerInfo? info)
    {
        // A missing record costs just this one byte: the reader finds false and returns null
        // without touching what follows.
        writer.Write(info != null);
        if (info == null) return;
        writer.Write(info.connID);
        writer.Write(info.username);
        writer.Write(info.userID);
        writer.Write(info.fraction);
        writer.Write(info.currentHero);
        writer.Write(info.spellName);
        writer.Write(info.profileIndex);
        writer.Write(info.selectedBuild);
    }

    /// <summary>
    /// An initializer assigns its members in the order written, so the order of these lines is the
    /// order of reading. Sorting them differently would put values into the wrong fields.
    /// </summary>
    public static BasicPlayerInfo? ReadBasicPlayerInfo(this NetReader reader) => !reader.ReadBoolean() ? null : new()
    {
        connID = reader.ReadInt32(),
        username = reader.ReadString(),
        userID = reader.ReadString(),
        fraction = reader.ReadByte(),
        currentHero = reader.ReadString(),
        spellName = reader.ReadString(),
        profileIndex = reader.ReadInt32(),
        selectedBuild = reader.ReadStringList(),
    };

    public static void Write(this NetWriter writer, List<BasicPlayerInfo>? infos) => writer.WriteAll(infos, Write);

    /// <summary>
    /// A null player can be written, but the list's type has no place for one, so each element
    /// passes through Need.
    /// </summary>
    public static List<BasicPlayerInfo>? ReadBasicPlayerInfos(this NetReader reader) =>
        reader.ReadList(static reader => reader.Need(reader.ReadBasicPlayerInfo()));

    public static void Write(this NetWriter writer, GameInfo? info)
    {
        writer.Write(info != null);
        if (info == null) return;
        writer.Write(info.blueKill);
        writer.Write(info.redKill);
        // Each score is written by the HeroScore overload below, with a presence byte of its own.
        writer.WriteAll(info.score, Write);
    }

    public static GameInfo? ReadGameInfo(this NetReader reader) => !reader.ReadBoolean() ? null : new()
    {
        blueKill = reader.ReadInt32(),
        redKill = reader.ReadInt32(),
        score = reader.ReadArray(ReadHeroScore),
    };

    public static void Write(this NetWriter writer, HeroScore? score)
    {
        writer.Write(score != null);
        if (score == null) return;
        // The reader takes this as an unsigned 32-bit number and the three counts as signed ones.
        // The type of each field picks the overload of Write, so changing a field's type changes
        // the wire format.
        writer.Write(score.heroId);
        writer.Write(score.kill);
        writer.Write(score.death);
        writer.Write(score.assist);
    }

    public static HeroScore? ReadHeroScore(this NetReader reader) => !reader.ReadBoolean() ? null : new()
    {
        heroId = reader.ReadUInt32(),
        kill = reader.ReadInt32(),
        death = reader.ReadInt32(),
        assist = reader.ReadInt32(),
    };

    public static void Write(this NetWriter writer, BasicStats? stats)
    {
        writer.Write(stats != null);
        if (stats != null) writer.Write(stats.stats);
    }

    public static BasicStats? ReadBasicStats(this NetReader reader)
    {
        if (!reader.ReadBoolean()) return null;
        var stats = reader.ReadSingleArray();
        // Stats are a bare array addressed by slot, so any length other than BasicStats.Count is
        // refused.
        if (stats?.Length == BasicStats.Count) return new BasicStats { stats = stats };
        // A null array is reported as 0 slots. The null returned afterwards looks like an absent
        // block; the call to Refuse is what tells the two apart.
        reader.Refuse($"a block of stats has {stats?.Length ?? 0} slots");
        return null;
    }
}
