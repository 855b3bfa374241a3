/*
 * Copies animation parameters and triggers from the server's ActionPlayer to the clients'
 * replicas. On the server, the player's events put names into two lists and mark the component
 * dirty. A partial state sends what was noted, while a full one sends every parameter. WriteState
 * and ReadState must keep the same order of fields.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Engine.Net;

/// <summary>Gives the clients' replicas the parameters and triggers that the server sets on the object's <see cref="ActionPlayer"/>.</summary>
public sealed class NetAnimator : NetComponent
{
    readonly List<string> changed = [];
    readonly List<string> fired = [];
    ActionPlayer? player;

    ActionPlayer Player => player ??= Object.GetInChildren<ActionPlayer>()
        ?? throw new InvalidOperationException($"{Object} has a NetAnimator but no ActionPlayer to copy.");

    protected override void OnServerStarted()
    {
        Player.Changed.Add((parameter, _) => Note(changed, parameter));
        Player.Fired.Add(trigger => Note(fired, trigger));
    }

    protected internal override void WriteState(NetWriter writer, bool isFull)
    {
        // A full state leaves both lists alone, so what they hold still goes out with the next
        // partial one.
        var parameters = isFull ? [.. Player.Parameters.Keys] : changed;
        writer.WriteLength(parameters.Count);
        foreach (var parameter in parameters)
        {
            WriteWord(writer, parameter);
            writer.Write(Player.Get(parameter));
        }
        if (isFull)
        {
            // A tower that fell long ago must not fall once more.
            writer.Write(Player.SecondsInterrupted);
            return;
        }
        // The triggers have no count: the reader takes them until the message ends, so they must
        // stay last.
        foreach (var trigger in fired) WriteWord(writer, trigger);
        changed.Clear();
        fired.Clear();
    }

    protected internal override void ReadState(NetReader reader, bool isFull)
    {
        for (var left = reader.ReadLength(); left > 0 && reader.Fault == null; left--)
            Player.Set(ReadWord(reader), reader.ReadSingle());
        if (isFull) Player.Resume(reader.ReadSingle());
        while (!isFull && reader.Remaining > 0) Player.Fire(ReadWord(reader));
    }

    void Note(List<string> names, string name)
    {
        // A parameter set to 1 and then to 2 between two partial states goes out once, as 2; a
        // trigger fired twice goes out once.
        if (!names.Contains(name)) names.Add(name);
        MarkDirty(1);
    }

    /// <summary>A name in the action set is sent as its index, from 1; any other as a string.</summary>
    void WriteWord(NetWriter writer, string word)
    {
        var words = Player.Actions.Words;
        for (var i = 0; i < words.Count; i++)
        {
            if (words[i] != word) continue;
            writer.WriteLength(i + 1);
            return;
        }
        writer.WriteLength(0);
        writer.Write(word);
    }

    string ReadWord(NetReader reader)
    {
        var number = reader.ReadLength();
        var words = Player.Actions.Words;
        // With three words, 1 to 3 pick indexes 0 to 2, 0 announces a string, and 4 is a fault.
        if (number > words.Count) reader.Fail($"{Object} has no action word {number}");
        return reader.Fault != null ? "" : number == 0 ? reader.ReadString() ?? "" : words[number - 1];
    }
}
