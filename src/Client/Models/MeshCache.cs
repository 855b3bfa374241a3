/*
 * Stores built meshes as raw binary files, so that a later run can skip the build. Get names the
 * file by model and source hash, returns what Read finds there, and otherwise builds the mesh and
 * passes it to Write. No file is ever marked as outdated: a changed source gives another key and
 * so another file. Read and Write must agree on the layout: two counts, the vertices, then the
 * indices.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;

namespace Tidehold.Client.Models;

/// <summary>
/// Painted meshes in the user's cache folder, under a hash of all that they were made from. Whatever goes
/// wrong there only costs the time to build them again.
/// </summary>
sealed class MeshCache
{
    /// <summary>Raise it when the way of building or painting changes.</summary>
    const int Version = 3;

    /// <summary>
    /// Vector3 holds X, Y and Z in fields, which the serializer skips by default; without this a
    /// changed ramp colour would leave the key as it was.
    /// </summary>
    static readonly JsonSerializerOptions asWritten = new() { IncludeFields = true };

    readonly string folder = Path.Combine(UserFolder.Cache, "meshes");

    public ModelMesh Get(GameModel model, Detail detail)
    {
        // Names such as "effects/meshes/rock" contain slashes, so just the last piece is used and
        // the file lands directly in the folder.
        var file = Path.Combine(folder, $"{Path.GetFileName(model.Name)}-{Key(model, detail)}.mesh");
        if (Read(file) is { } kept) return kept;
        var mesh = model.Build(detail);
        Write(file, mesh);
        return mesh;
    }

    static string Key(GameModel model, Detail detail)
    {
        var source = JsonSerializer.SerializeToUtf8Bytes(new { Version, detail.Share, model.File.Parts, model.File.Joints, model.File.Ground, Paints = model.Paints.Ramps }, asWritten);
        return Convert.ToHexStringLower(SHA256.HashData(source))[..24];
    }

    static ModelMesh? Read(string file)
    {
        try
        {
            using var reader = new BinaryReader(File.OpenRead(file));
            var (vertexCount, indexCount) = (reader.ReadInt32(), reader.ReadInt32());
            // Turns down a cut-off file before the arrays are allocated: 100 vertices of 72 bytes
            // and 300 indices need 8 + 7200 + 600 = 7808 bytes.
            if (vertexCount < 0 || reader.BaseStream.Length != 8 + (long)vertexCount * Unsafe.SizeOf<ModelVertex>() + (long)indexCount * sizeof(ushort)) return null;
            var vertices = new ModelVertex[vertexCount];
            var triangles = new ushort[indexCount];
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(vertices.AsSpan()));
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(triangles.AsSpan()));
            return new ModelMesh(vertices, triangles);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static void Write(string file, ModelMesh mesh)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            // Written under a name of this process's own and moved once closed, so that another
            // process never reads half a mesh.
            var unfinished = $"{file}.{Environment.ProcessId}";
            using (var writer = new BinaryWriter(File.Create(unfinished)))
            {
                writer.Write(mesh.Vertices.Length);
                writer.Write(mesh.Triangles.Length);
                writer.Write(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()));
                writer.Write(MemoryMarshal.AsBytes(mesh.Triangles.AsSpan()));
            }
            File.Move(unfinished, file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk: the game goes on without the cache.
        }
    }
}
