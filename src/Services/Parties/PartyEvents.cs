namespace Tidehold.Services;

/// <summary>The events that a party change causes. They are pushed to the members once it is committed.</summary>
sealed class PartyEvents(ChatConnections connections)
{
    readonly List<(string[] Listeners, string Text)> events = [];

    public void Add(string[] listeners, string command, params string[] fields) =>
        events.Add((listeners, string.Join(PartyCommands.Separator, [command, .. fields])));

    public void Push()
    {
        foreach (var (listeners, text) in events) connections.PushEvent(listeners, text);
    }
}
