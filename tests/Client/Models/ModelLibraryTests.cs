/*
 * Checks that the game's own models load without mistakes, that wrong names are reported with
 * their place, and that built shapes are closed the right way round. Read writes a small model
 * beside a one-paint palette into a temporary folder and returns the model with all mistakes that
 * its loading left in the ContentFolder.
 */
using Tidehold.Client.Models;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Tests.Models;

public sealed class ModelLibraryTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("models").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    (GameModel? Model, string[] Mistakes) Read(string json)
    {
        Directory.CreateDirectory(Path.Combine(root, "models"));
        File.WriteAllText(Path.Combine(root, "models", "paints.json"), """{ "clay": ["#402020", "#c08060"] }""");
        File.WriteAllText(Path.Combine(root, "models", "thing.json"), json);
        var content = new ContentFolder(root);
        // Find has to come first: the mistakes are gathered while the model is read, and a tuple
        // is evaluated from left to right.
        return (new ModelLibrary(content).Find("thing"), [.. content.Errors.Select(e => e.ToString())]);
    }

    [Fact]
    public void All_models_of_the_game_are_sound()
    {
        var content = ContentFolder.Find();
        var models = new ModelLibrary(content);
        Assert.Empty(content.Errors);
        Assert.All(["Axolt", "Zezi", "Bullock", "Derade", "Orca", "Tazia", "Yano"], name => Assert.NotNull(models.Find(name)?.Find("run")));
    }

    [Fact]
    public void Names_that_lead_nowhere_are_told_with_their_place()
    {
        var (model, mistakes) = Read("""
            {
              "joints": { "arm": { "on": "hips", "at": [0, 1, 0] } },
              "parts": [{ "shape": "ball", "joint": "hand", "size": [1, 1, 1], "paint": "mud" }, { "shape": "cube", "paint": "clay" }],
              "poses": { "wave": { "keys": [{ "at": 0, "joints": { "tail": [0, 0, 0] } }] } }
            }
            """);
        // The unknown shape is told by itself first. The second text leaves that part out, so the
        // four names without a target remain: hips, hand, mud and tail.
        Assert.Null(model);
        Assert.Contains(mistakes, m => m.StartsWith("models/thing.json: parts[1].shape: is one of box"));

        (model, mistakes) = Read("""
            {
              "joints": { "arm": { "on": "hips", "at": [0, 1, 0] } },
              "parts": [{ "shape": "ball", "joint": "hand", "size": [1, 1, 1], "paint": "mud" }],
              "poses": { "wave": { "keys": [{ "at": 0, "joints": { "tail": [0, 0, 0] } }] } }
            }
            """);
        Assert.Null(model);
        Assert.Equal(4, mistakes.Length);
        Assert.Contains("models/thing.json: joints.arm.on: there is no joint 'hips' above it", mistakes);
        Assert.Contains("models/thing.json: parts[0].paint: there is no paint 'mud'", mistakes);
    }

    [Theory]
    [InlineData(""" "shape": "box", "size": [1, 2, 1]""")]
    [InlineData(""" "shape": "ball", "size": [1, 2, 1]""")]
    [InlineData(""" "shape": "lathe", "profile": [[0.5, 0], [0.6, 0.5], [0.2, 1]]""")]
    [InlineData(""" "shape": "lathe", "profile": [[0.5, 0], [0.6, 1]], "arc": [20, 300], "thick": 0.1""")]
    [InlineData(""" "shape": "tube", "path": [[0, 0, 0, 0.3], [0, 1, 0, 0.2], [0.5, 1.5, 0, 0.1]]""")]
    [InlineData(""" "shape": "plate", "outline": [[0, 0], [1, 0], [1, 1], [0.5, 0.3], [0, 1]], "thick": 0.2""")]
    public void Every_shape_faces_outwards_also_its_twin(string part)
    {
        var (model, mistakes) = Read("""{ "parts": [{ """ + part + """, "paint": "clay", "mirror": true }] }""");
        Assert.Empty(mistakes);
        var mesh = model!.Build(Detail.Whole);
        // With "mirror" the first half of the triangles is the part and the second half its twin.
        // Mirroring turns the winding round, so a twin whose corners weren't reordered would have
        // a negative volume.
        Assert.True(Volume(mesh, 0, mesh.Triangles.Length / 2) > 0.01f);
        Assert.True(Volume(mesh, mesh.Triangles.Length / 2, mesh.Triangles.Length) > 0.01f);
    }

    /// <summary>
    /// Adds up the signed volumes of the tetrahedra between the origin and each triangle. The
    /// corners (1,0,0), (0,1,0), (0,0,1) give 1/6, and with two of them swapped -1/6, so a closed
    /// mesh that faces outwards has a positive sum.
    /// </summary>
    static float Volume(ModelMesh mesh, int from, int to)
    {
        var volume = 0f;
        Vector3 At(int i) => mesh.Vertices[mesh.Triangles[i]].Position;
        for (var i = from; i < to; i += 3) volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2))) / 6;
        return volume;
    }
}
