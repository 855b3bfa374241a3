/*
 * Checks that StoredData survives a round trip through its binary file and that a damaged file
 * gives null or data, but no exception. The constructor points SaveLocation into a temporary
 * folder, and Save and Read run inside the test's peer. Damage is made by saving a sound file and
 * writing altered bytes over it.
 */
using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Backend;

public sealed class StoredDataTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("stored");
    readonly TestPeer test = new();
    readonly string file;

    /// <summary>
    /// The StoreData folder doesn't exist yet, so saving has to create it.
    /// </summary>
    public StoredDataTests() => file = test.Peer.Run(() => StoredData.SaveLocation = Path.Combine(folder.FullName, "StoreData", "tsd.data"));

    public void Dispose()
    {
        test.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void What_is_saved_comes_back_also_over_a_larger_file()
    {
        Assert.Null(Read());
        Save("hero.orca", "hero.zezi");
        var builds = Read()!.heroBuildData["hero.zezi"];
        Assert.Equal(["Säbel 0", "Säbel 1", "Säbel 2"], builds.Select(build => build.buildName));
        Assert.Equal<string?>(["item.boots", null, "item.boots"], builds[1].items.Select(item => item.itemSku));

        // Saving no heroes makes a shorter file; nothing of the larger one may be left in it.
        Save();
        Assert.Empty(Read()!.heroBuildData);
    }

    [Fact]
    public void No_damage_throws_and_a_file_that_is_cut_short_is_set_aside()
    {
        Save("hero.orca");
        var sound = File.ReadAllBytes(file);
        // Each byte in turn is replaced by each of three values. What Read returns is left open,
        // since some changes still give readable data; it just may not throw. The file is written
        // anew each time because Read may have moved it.
        foreach (var wrong in (byte[])[0, 0x7F, 0xFF])
            for (var at = 0; at < sound.Length; at++)
            {
                File.WriteAllBytes(file, [.. sound[..at], wrong, .. sound[(at + 1)..]]);
                Read();
            }

        File.WriteAllBytes(file, sound[..^20]);
        Assert.Null(Read());
        Assert.False(File.Exists(file));
        Assert.Equal(sound[..^20], File.ReadAllBytes($"{file}.damaged"));
    }

    [Fact]
    public void A_text_of_negative_length_is_damage_and_another_class_is_not()
    {
        Save("hero.orca");
        var sound = File.ReadAllBytes(file);
        var className = sound.AsSpan().IndexOf("StoredData"u8);

        // One changed letter makes it the name of another class: Read gives null but leaves the
        // file in place.
        File.WriteAllBytes(file, [.. sound[..className], (byte)'X', .. sound[(className + 1)..]]);
        Assert.Null(Read());
        Assert.True(File.Exists(file));

        // Replaces the one byte before the name, its length, with five that carry 7 bits each,
        // lowest first. Together they set all 32 bits, which is −1.
        File.WriteAllBytes(file, [.. sound[..(className - 1)], 0xFF, 0xFF, 0xFF, 0xFF, 0x0F, .. sound[className..]]);
        Assert.Null(Read());
        Assert.True(File.Exists($"{file}.damaged"));
    }

    StoredData? Read() => test.Peer.Run(StoredData.ReadFromBinary);

    void Save(params string[] heroes)
    {
        var data = new StoredData();
        foreach (var hero in heroes)
            data.heroBuildData[hero] = [.. Enumerable.Range(0, 3).Select(i => new ItemBuildData
            {
                buildName = $"Säbel {i}",
                items = [new() { itemSku = "item.boots" }, new(), new() { itemSku = "item.boots" }],
            })];
        test.Peer.Run(() => StoredData.SaveToBinary(data));
    }
}
