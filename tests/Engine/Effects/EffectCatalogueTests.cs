/*
 * Checks how effect files are read into a catalogue, and which mistakes are reported with their
 * place. Read writes a small set of shared files and one file of effects into a temporary folder,
 * loads it and hands back the catalogue with the folder's errors as text. Loading goes on past a
 * mistake, so one load can report several. One test instead loads the content that
 * ContentFolder.Find leads to.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;

namespace Tidehold.Engine.Tests.Effects;

public sealed class EffectCatalogueTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the files of another.
    /// </summary>
    readonly string root = Directory.CreateTempSubdirectory("effects").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    EffectCatalogue Read(string effects, out string[] mistakes)
    {
        // Creates effects and shared in one go. It has to come first, as File.WriteAllText does
        // not create folders.
        Directory.CreateDirectory(Path.Combine(root, "effects/shared"));
        Write("shared/atlas", """{ "size": [100, 200], "regions": { "dot": [0, 0, 50, 50], "rim-own": [50, 0, 50, 50], "rim-foe": [50, 0, 50, 50], "rim-wild": [50, 0, 50, 50] } }""");
        Write("shared/paints", """{ "own": ["#000000", "#0000FF"], "foe": ["#000000", "#FF0000"], "wild": ["#000000", "#FFFF00"], "sand": ["#102030", "#FFFFFF"] }""");
        Write("shared/layers", """{ "motes": { "sprite": "dot", "rate": 9, "up": 1.3 } }""");
        // With two dollar signs only doubled braces are filled in, so the single ones stay part of
        // the JSON. The file's own paint is sand, which the tests can tell from the paints an
        // effect names itself.
        Write("reef", $$"""{ "unit": "Orca", "paint": "sand", "effects": {{effects}} }""");
        var folder = new ContentFolder(root);
        var catalogue = EffectCatalogue.Load(folder);
        mistakes = [.. folder.Errors.Select(e => e.ToString())];
        return catalogue;
    }

    void Write(string file, string json) => File.WriteAllText(Path.Combine(root, $"effects/{file}.json"), json);

    [Fact]
    public void Every_effect_of_the_game_is_sound()
    {
        var folder = ContentFolder.Find();

        var catalogue = EffectCatalogue.Load(folder);

        // Mistakes gather in the folder while it loads, so they are raised first and explain
        // themselves better than an empty catalogue would.
        folder.ThrowIfWrong();
        Assert.NotEmpty(catalogue.All);
    }

    [Fact]
    public void An_effect_takes_over_what_it_names_and_keeps_its_own()
    {
        var catalogue = Read("""
            {
              "Spray": { "place": "hit", "life": 2, "layers": [{ "use": "motes", "up": 4 }] },
              "Spray_Red": { "like": "Spray", "paint": "foe" }
            }
            """, out var mistakes);

        Assert.Empty(mistakes);
        Assert.True(catalogue.TryFind("Spray_Red", out var red));
        Assert.Equal(2, red.Life);
        // The rate of 9 comes from the shared layer motes, while the 4 written beside "use" wins
        // over its 1.3. Spray_Red gets both through "like".
        Assert.Equal((9, 4), (red.Layers[0].Rate, red.Layers[0].Up));
        Assert.Equal(1, red.Layers[0].Paints[0].Main.X);
        // Red alone would not prove the point, because sand's white also has an X of 1. Only the 0
        // in Y shows that foe has replaced it.
        Assert.Equal(0, red.Layers[0].Paints[0].Main.Y);
    }

    [Fact]
    public void An_empty_list_of_paints_is_a_mistake_not_a_crash()
    {
        Read("""{ "Spray": { "place": "hit", "life": 2, "layers": [{ "sprite": "dot", "paint": [] }] } }""", out var mistakes);

        // Assert.Single hands back the only mistake, so a second one fails here too. Only the
        // place is compared, not the wording.
        Assert.StartsWith("effects/reef.json: effects.Spray.layers[0].paint:", Assert.Single(mistakes));
    }

    [Fact]
    public void Every_name_that_leads_nowhere_is_told_with_its_place()
    {
        Read("""
            {
              "Spray": { "place": "hit", "life": 2, "layers": [{ "use": "moths" }, { "sprite": "dott" }, { "sprite": "dot", "paint": "sandd" }, { "mesh": "reef" }, { "sprite": "dot", "sign": "dot" }] },
              "Spray_Red": { "like": "Spry" },
              "Forever": { "place": "hit", "layers": [{ "sprite": "dot" }] }
            }
            """, out var mistakes);

        // The order counts: mistakes come in the order of the file, and one bad layer must not
        // hide the next. The fifth layer is wrong for naming two kinds at once, Forever for having
        // no life and not saying that it stays.
        Assert.Equal(
        [
            "effects/reef.json: effects.Spray.layers[0].use: there is no shared layer moths",
            "effects/reef.json: effects.Spray.layers[1]: there is no shape in the atlas dott",
            "effects/reef.json: effects.Spray.layers[2].paint: there is no paint sandd",
            "effects/reef.json: effects.Spray.layers[3].mesh: there is no mesh reef",
            "effects/reef.json: effects.Spray.layers[4]: a layer is one of sprite, sign, light, ribbon, trail, beam and mesh",
            "effects/reef.json: effects.Spray_Red.like: there is no effect of this file Spry",
            "effects/reef.json: effects.Forever.life: an effect either has a life or stays",
        ], mistakes);
    }
}
