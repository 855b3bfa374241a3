/*
 * Turns the decoded records of a builds file back into StoredData, going from the root through the
 * dictionary's pairs to builds and items. Members are found by the names that StoredDataWriter
 * writes, so both must change together. Null means another class, while an exception makes
 * StoredData set the file aside as damaged.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend;

/// <summary>Reads the builds file as plain records. No type that the file names is ever loaded or created.</summary>
static class StoredDataReader
{
    /// <summary>A few bytes can announce an array of billions of nulls.</summary>
    const int LongestArray = 1000;

    public static StoredData? Read(Stream file)
    {
        if (NrbfDecoder.Decode(file) is not ClassRecord { TypeName.Name: nameof(StoredData) } root) return null;
        var data = new StoredData();
        var map = root.GetClassRecord(nameof(StoredData.heroBuildData));
        // A serialised dictionary that never held an entry can lack this member, which then means
        // no builds and not a damaged file.
        if (map == null || !map.HasMember(StoredDataWriter.Pairs)) return data;
        // Null entries are skipped, and of two pairs with the same key the later wins.
        foreach (var pair in Elements(map, StoredDataWriter.Pairs).OfType<ClassRecord>())
            data.heroBuildData[pair.GetString("key") ?? ""] = [.. Elements(pair, "value").Select(Build)];
        return data;
    }

    /// <summary>
    /// An empty build replaces null, so the builds after it keep their positions.
    /// </summary>
    static ItemBuildData Build(ClassRecord? build) => build == null
        ? new ItemBuildData(new ItemBuild())
        : new ItemBuildData
        {
            items = [.. Elements(build, nameof(ItemBuildData.items)).Select(Item)],
            buildName = build.GetString(nameof(ItemBuildData.buildName)) ?? "",
        };

    static ItemUIData Item(ClassRecord? item) => new() { itemSku = item?.GetString(nameof(ItemUIData.itemSku)) };

    /// <summary>
    /// The length is checked before GetArray allocates: 1000 elements pass, 1001 throw.
    /// </summary>
    static IEnumerable<ClassRecord?> Elements(ClassRecord owner, string member) => owner.GetSerializationRecord(member) switch
    {
        null => [],
        SZArrayRecord<SerializationRecord> { Length: <= LongestArray } array => array.GetArray().Select(static element => element as ClassRecord),
        _ => throw new SerializationException($"{member} is not an array of records."),
    };
}
