using System.Numerics;
using Tidehold.Engine.Net;

namespace Tidehold.Engine.Tests.Net;

public enum Claw
{
    Left,
    Right,
}

/// <summary>A networked component with a call of every kind.</summary>
public partial class Crab : NetComponent
{
    public List<string> Heard { get; } = [];

    [Command]
    void Pinch(Claw claw, float force) => Heard.Add($"pinch {claw} {force}");

    [Command(RequiresAuthority = false)]
    void Greet(string name) => Heard.Add($"greet {name}");

    [Rpc]
    protected virtual void Grow(byte size) => Heard.Add($"grow {size}");

    [Rpc]
    void Walk(Vector3 to, SceneObject? behind) => Heard.Add($"walk {to} {behind}");

    [Rpc]
    void Walk(Vector3 to) => Heard.Add($"walk {to}");

    [Target]
    void Show(List<string>? shells, Crab? friend, Shell? shell) =>
        Heard.Add($"show {string.Join("+", shells ?? [])} {friend?.Object} {shell?.Turns}");
}

public partial class HermitCrab : Crab
{
    [Rpc]
    protected override void Grow(byte size) => Heard.Add($"move into shell {size}");
}

public sealed class Shell
{
    public int Turns { get; init; }
}

[NetCodecs]
static class ShellCodecs
{
    public static void Write(NetWriter writer, Shell? shell)
    {
        writer.Write(shell != null);
        if (shell != null) writer.Write(shell.Turns);
    }

    public static Shell? ReadShell(NetReader reader) =>
        reader.ReadBoolean() ? new Shell { Turns = reader.ReadInt32() } : null;
}
