using System.Reflection;
using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>
/// A shader from the *.glsl files that lie beside the classes that use them.
/// A line <c>#include name.glsl</c> takes in another file.
/// </summary>
public sealed class ShaderProgram : IDisposable
{
    const int Float = 0, Vec2 = 1, Vec3 = 2, Vec4 = 3, Int = 4;

    readonly uint id;
    readonly string name;

    /// <summary>Loads <c>name.vert.glsl</c> and <c>name.frag.glsl</c>.</summary>
    public ShaderProgram(string name) : this($"{name}.vert.glsl", $"{name}.frag.glsl") { }

    public unsafe ShaderProgram(string vertexFile, string fragmentFile, string defines = "")
    {
        name = fragmentFile;
        using var vertex = new Utf8Buffer(Source(vertexFile, defines));
        using var fragment = new Utf8Buffer(Source(fragmentFile, defines));
        id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shader {vertexFile} with {fragmentFile} does not compile; the lines above tell why.");
    }

    /// <summary>Makes this the shader of the next draws and of <c>Set</c>.</summary>
    public void Use() => Rlgl.EnableShader(id);

    /// <summary>The place of a uniform, looked up once at the start. Unknown names are a mistake unless optional.</summary>
    public unsafe int Uniform(string uniform, bool optional = false)
    {
        using var text = new Utf8Buffer(uniform);
        var location = Rlgl.GetLocationUniform(id, text.AsPointer());
        if (location < 0 && !optional) throw new ArgumentException($"{name} has no uniform '{uniform}', or doesn't use it.");
        return location;
    }

    /// <summary>Tells which texture slot a sampler reads.</summary>
    public void Bind(string sampler, int slot, bool optional = false)
    {
        Use();
        Set(Uniform(sampler, optional), slot);
    }

    public static unsafe void Set(int uniform, float value) => Rlgl.SetUniform(uniform, &value, Float, 1);

    public static unsafe void Set(int uniform, int value) => Rlgl.SetUniform(uniform, &value, Int, 1);

    public static unsafe void Set(int uniform, Vector2 value) => Rlgl.SetUniform(uniform, &value, Vec2, 1);

    public static unsafe void Set(int uniform, Vector3 value) => Rlgl.SetUniform(uniform, &value, Vec3, 1);

    public static unsafe void Set(int uniform, Vector4 value) => Rlgl.SetUniform(uniform, &value, Vec4, 1);

    public static unsafe void Set(int uniform, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(uniform, first, Vec4, values.Length);
    }

    public static void Set(int uniform, in Matrix4x4 value) => Rlgl.SetUniformMatrix(uniform, Matrix4x4.Transpose(value));

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    static string Source(string file, string defines)
    {
        var lines = Read(file).Split('\n').Select(line => line.StartsWith("#include ") ? Read(line[9..].Trim()) : line);
        return $"#version 330\n{defines}\n{string.Join('\n', lines)}";
    }

    static string Read(string file)
    {
        // A tool may bring shaders of its own.
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file)
            ?? Assembly.GetEntryAssembly()?.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"No shader file {file} in the program.");
        return new StreamReader(stream).ReadToEnd();
    }
}
