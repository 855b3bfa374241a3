namespace Tidehold.Services;

/// <summary>What a change of a party means for its members. It is told once the change is safe.</summary>
sealed class PartyNews(ChatConnections connections)
{
    readonly List<(string[] Listeners, string Text)> events = [];

    public void Add(string[] listeners, string what, params string[] fields) =>
        events.Add((listeners, $"pooling.{what}|{string.Join('|', fields)}"));

    public void Tell()
    {
        foreach (var (listeners, text) in events) connections.PushEvent(listeners, text);
    }
}
