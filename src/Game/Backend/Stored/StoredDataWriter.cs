/*
 * Serialises a StoredData graph by hand, record by record. WriteGraph writes the header, the
 * library and the root; each object that is referred to gets its ID at once, but waits in a queue
 * until the current one is complete. Writing a queued object may queue more, so the graph comes
 * out level by level until the queue is empty. Objects, strings and pairs draw their IDs from the
 * one counter lastID, and member values must follow in the order in which BeginObject was given
 * the members.
 */
using System.Formats.Nrbf;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend;

/// <summary>Writes the builds file in the [MS-NRBF] format, for which .NET has a reader only.</summary>
sealed class StoredDataWriter(BinaryWriter file)
{
    /// <summary>The member in which a serialised dictionary holds its entries.</summary>
    public const string Pairs = "KeyValuePairs";

    const int RootID = 1, LibraryID = 2;
    const string Library = "Tidehold.Game";
    const string Generic = "System.Collections.Generic", StringType = "[System.String, mscorlib]";
    /// <summary>
    /// Gives [[System.String, mscorlib],[ItemBuildData[], Tidehold.Game]], the type arguments that
    /// Dictionary and KeyValuePair share.
    /// </summary>
    const string EntryTypes = $"[{StringType},[{nameof(ItemBuildData)}[], {Library}]]";

    static readonly MemberType Text = new(BinaryType.String), Number = new(BinaryType.Primitive);
    static readonly MemberType Map = new(BinaryType.SystemClass, $"{Generic}.Dictionary`2{EntryTypes}");
    static readonly MemberType Pair = new(BinaryType.SystemClass, $"{Generic}.KeyValuePair`2{EntryTypes}");
    static readonly MemberType Comparer = new(BinaryType.SystemClass, $"{Generic}.GenericEqualityComparer`1[{StringType}]");
    static readonly MemberType Root = Own(nameof(StoredData)), Build = Own(nameof(ItemBuildData)), Item = Own(nameof(ItemUIData));

    /// <summary>
    /// The ID of each string already written, so that a repeated sku or build name becomes a
    /// reference.
    /// </summary>
    readonly Dictionary<string, int> texts = [];
    /// <summary>
    /// The ID of the first object of each type, the one that carries the description of its
    /// members.
    /// </summary>
    readonly Dictionary<MemberType, int> described = [];
    readonly Queue<Action> referenced = [];
    /// <summary>
    /// The last ID given out. The root and the library have 1 and 2, so the first object referred
    /// to gets 3.
    /// </summary>
    int lastID = LibraryID;

    /// <summary>
    /// These numbers go into the file as they stand and belong to the format, so they can't be
    /// renumbered.
    /// </summary>
    enum BinaryType : byte
    {
        Primitive = 0,
        String = 1,
        SystemClass = 3,
        Class = 4,
    }

    public static byte[] Write(StoredData data)
    {
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        new StoredDataWriter(file).WriteGraph(data);
        return bytes.ToArray();
    }

    static MemberType Own(string name) => new(BinaryType.Class, name);

    void WriteGraph(StoredData data)
    {
        const int NoHeaders = -1, MajorVersion = 1, MinorVersion = 0;
        Record(SerializationRecordType.SerializedStreamHeader, RootID, NoHeaders, MajorVersion, MinorVersion);
        Record(SerializationRecordType.BinaryLibrary, LibraryID);
        file.Write(Library);
        BeginObject(RootID, Root, (nameof(StoredData.heroBuildData), Map));
        // Only queues the map; the loop below writes it and whatever it queues in turn. The end
        // record must stay behind that loop.
        Refer(id => WriteMap(id, data.heroBuildData));
        while (referenced.TryDequeue(out var write)) write();
        Record(SerializationRecordType.MessageEnd);
    }

    void WriteMap(int id, Dictionary<string, ItemBuildData[]> map)
    {
        // The four values below follow this order. StoredDataReader reads only the pairs, but the
        // format needs a value for each member described.
        BeginObject(id, Map, ("Version", Number), ("Comparer", Comparer), ("HashSize", Number), (Pairs, Pair.Array));
        file.Write(map.Count);
        Refer(comparer => BeginObject(comparer, Comparer));
        file.Write(map.Count);
        // With two heroes the map has ID 3, its comparer 4 and this array 5. The first pair is
        // then -6, with its key 7 and builds 8, and the second pair is -9 and refers to -6 for its
        // description.
        ReferToArray(Pair, map, pair =>
        {
            // A struct stands in its array, under a negative id.
            BeginObject(-++lastID, Pair, ("key", Text), ("value", Build.Array));
            WriteText(pair.Key);
            ReferToArray(Build, pair.Value, build => Refer(buildID => WriteBuild(buildID, build)));
        });
    }

    void WriteBuild(int id, ItemBuildData build)
    {
        BeginObject(id, Build, (nameof(build.items), Item.Array), (nameof(build.buildName), Text));
        // Every item becomes an object with its own ID, even when two have the same sku; only the
        // text is shared.
        ReferToArray(Item, build.items, item => Refer(itemID =>
        {
            BeginObject(itemID, Item, (nameof(item.itemSku), Text));
            WriteText(item.itemSku);
        }));
        WriteText(build.buildName);
    }

    /// <summary>The first object of a class describes its members; later ones refer to it.</summary>
    void BeginObject(int id, MemberType type, params (string Name, MemberType Type)[] members)
    {
        // TryAdd fails from the second object of a type on, and the members passed are then
        // ignored. Each call for one type must therefore name the same members in the same order.
        if (!described.TryAdd(type, id))
        {
            Record(SerializationRecordType.ClassWithId, id, described[type]);
            return;
        }
        var isOwn = type.Kind == BinaryType.Class;
        Record(isOwn ? SerializationRecordType.ClassWithMembersAndTypes : SerializationRecordType.SystemClassWithMembersAndTypes, id);
        file.Write(type.Name);
        file.Write(members.Length);
        // The format wants all names, then all kinds, then all details, so these three loops can't
        // be merged.
        foreach (var member in members) file.Write(member.Name);
        foreach (var member in members) file.Write((byte)member.Type.Kind);
        foreach (var member in members) WriteDetails(member.Type);
        if (isOwn) file.Write(LibraryID);
    }

    /// <summary>
    /// Adds what a kind alone leaves open: a number's type, a system class's name, or an own
    /// class's name and library. Strings need nothing. A Primitive is written as Int32, so Number
    /// fits only int members.
    /// </summary>
    void WriteDetails(MemberType type)
    {
        const byte Int32 = 8;
        if (type.Kind == BinaryType.Primitive) file.Write(Int32);
        if (type.Kind is BinaryType.SystemClass or BinaryType.Class) file.Write(type.Name);
        if (type.Kind == BinaryType.Class) file.Write(LibraryID);
    }

    /// <summary>
    /// The type is that of an element, while the member holding the array is declared with
    /// type.Array. The write action must put out exactly one value per element, as the count is
    /// written beforehand.
    /// </summary>
    void ReferToArray<T>(MemberType type, IReadOnlyCollection<T> elements, Action<T> write) => Refer(id =>
    {
        const byte SingleDimension = 0;
        const int Rank = 1;
        Record(SerializationRecordType.BinaryArray, id);
        file.Write(SingleDimension);
        file.Write(Rank);
        file.Write(elements.Count);
        file.Write((byte)type.Kind);
        WriteDetails(type);
        foreach (var element in elements) write(element);
    });

    /// <summary>Writes a reference now, and its object after the current one.</summary>
    void Refer(Action<int> write)
    {
        // Copied into a local because lastID has moved on by the time the queued action runs.
        var id = ++lastID;
        Record(SerializationRecordType.MemberReference, id);
        referenced.Enqueue(() => write(id));
    }

    void WriteText(string? text)
    {
        if (text == null) Record(SerializationRecordType.ObjectNull);
        else if (texts.TryGetValue(text, out var id)) Record(SerializationRecordType.MemberReference, id);
        else
        {
            // A string is written in place and takes the next ID; the same text later refers to
            // that ID. Null never enters the table.
            Record(SerializationRecordType.BinaryObjectString, texts[text] = ++lastID);
            // BinaryWriter puts the length before the UTF-8 bytes, which is also how the format
            // stores strings.
            file.Write(text);
        }
    }

    void Record(SerializationRecordType type, params int[] numbers)
    {
        file.Write((byte)type);
        foreach (var number in numbers) file.Write(number);
    }

    /// <summary>
    /// Being a record, it compares by kind and name, which makes it usable as the key of described.
    /// </summary>
    sealed record MemberType(BinaryType Kind, string Name = "")
    {
        /// <summary>
        /// Keeps the element's kind and changes only the name, as in ItemUIData[], since the format
        /// tells such arrays apart by name.
        /// </summary>
        public MemberType Array => new(Kind, $"{Name}[]");
    }
}
