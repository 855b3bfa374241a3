/*
 * Gives the network tests something to call and to watch. Callers use prefixed names, such as
 * RpcGrow, CmdPinch or TargetShow, and the bodies here run where the call arrives. Bodies with
 * something to tell add a line to Heard, which the tests compare word for word, while Point and
 * Count just change a number. Colour travels as state through WriteState and ReadState, which must
 * agree on order and types, as must the two methods of ShellCodecs.
 */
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
    string colour = "";

    public List<string> Heard { get; } = [];

    /// <summary>Synchronised with all who see the crab.</summary>
    public string Colour
    {
        get => colour;
        set
        {
            // An equal value returns early, so setting the same colour again marks nothing dirty.
            if (value == colour) return;
            colour = value;
            MarkDirty(1);
        }
    }

    protected override void OnAuthorityGained() => Heard.Add("mine");
    protected override void OnAuthorityLost() => Heard.Add("not mine");
    protected override void OnClientStarted() => Heard.Add("here" + colour);

    protected override void WriteState(NetWriter writer, bool isFull)
    {
        if (!isFull) writer.Write(DirtyBits);
        writer.Write(colour);
    }

    protected override void ReadState(NetReader reader, bool isFull)
    {
        // Reads past the mask that WriteState puts before a partial update. Left unread, its eight
        // bytes would be taken for the start of the string.
        if (!isFull) reader.ReadUInt64();
        colour = reader.ReadString() ?? "";
    }

    [Rpc(IsKept = true)]
    void Befriend(SceneObject? other) => Heard.Add($"befriend {other}");

    [Rpc(IsKept = true)]
    void Wear([Key] string shell, [Lifetime] float seconds) => Heard.Add($"wear {shell} {seconds:0}");

    [Rpc(IsKept = true)]
    void Shed([Key] string shell) => Heard.Add($"shed {shell}");

    /// <summary>
    /// Rounds to the nearest ten, so that a frame more or less doesn't change the line: 74 gives 79
    /// / 10 * 10 = 70, and 65 gives 70 too.
    /// </summary>
    [Target(IsKept = true)]
    void Rest([Key] Claw claw, [Countdown(10)] int beats) => Heard.Add($"rest {claw} {(beats + 5) / 10 * 10}");

    [Rpc]
    void Point(Vector3 at, SceneObject? other) => Counted++;

    [Command, Target]
    void Count(int by) => Counted += by;

    public int Counted { get; private set; }

    [Command]
    void Trip() => throw new InvalidOperationException("tripped");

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

    /// <summary>
    /// Nulls leave their places empty, so three of them give "show" and three spaces.
    /// </summary>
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
