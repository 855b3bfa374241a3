/*
 * Checks how ContentFolder reads JSON into records and gathers mistakes in Errors instead of
 * throwing. Read writes the text to a temporary folder and uses a new ContentFolder each time, so
 * the mistakes belong to that text alone.
 */
using Tidehold.Engine.Content;

namespace Tidehold.Engine.Tests.Content;

public sealed class ContentFolderTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    /// <summary>
    /// Claws has a default and may be left out; a missing home is a mistake.
    /// </summary>
    sealed record Crab(string Name, int Legs, Vector3 Home, Dictionary<string, Claw>? Claws = null);
    sealed record Claw(float Grip);

    Crab? Read(string json, out string[] mistakes)
    {
        File.WriteAllText(Path.Combine(root, "crab.json"), json);
        var folder = new ContentFolder(root);
        var crab = folder.Read<Crab>("crab.json");
        mistakes = [.. folder.Errors.Select(e => e.ToString())];
        return crab;
    }

    [Fact]
    public void A_sound_file_becomes_its_record()
    {
        var crab = Read("""{ "name": "Sidle", "legs": 8, "home": [3, 4], "claws": { "left": { "grip": 2.5 } } }""", out var mistakes);

        Assert.Empty(mistakes);
        // Two numbers are a place on the ground: the second becomes Z, and Y is 0.
        Assert.Equal(new Vector3(3, 0, 4), crab!.Home);
        Assert.Equal(2.5f, crab.Claws!["left"].Grip);
    }

    [Fact]
    public void All_mistakes_of_a_file_are_told_at_once_with_their_keys()
    {
        var crab = Read("""{ "name": "Sidle", "legs": "many", "legs": 8, "shell": 1, "claws": { "left": { "gripp": 2 } } }""", out var mistakes);

        Assert.Null(crab);
        // Mistakes come in reading order, and missing keys follow when their object ends: grip
        // after the claw, home at the very end. The wrong "legs" isn't also called missing.
        Assert.Collection(mistakes,
            m => Assert.StartsWith("crab.json: legs: \"many\" is not", m),
            m => Assert.Equal("crab.json: legs: stands here twice", m),
            m => Assert.StartsWith("crab.json: shell: is not a key here", m),
            m => Assert.StartsWith("crab.json: claws.left.gripp: is not a key here", m),
            m => Assert.Equal("crab.json: claws.left.grip: is missing", m),
            m => Assert.Equal("crab.json: home: is missing", m));
    }

    /// <summary>
    /// WriteAllText adds no mark of its own, so the one in the string begins the file.
    /// </summary>
    [Fact]
    public void A_byte_order_mark_is_no_mistake() => Assert.NotNull(Read("\uFEFF" + """{ "name": "Sidle", "legs": 8, "home": [3, 4] }""", out _));

    [Theory]
    [InlineData("{ \"name\": ")]
    [InlineData("")]
    [InlineData("null")]
    public void A_broken_file_is_one_mistake_not_a_crash(string json)
    {
        Assert.Null(Read(json, out var mistakes));
        Assert.Single(mistakes);
    }
}
