using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The newest lines of the chat, which stand over the fight for a moment.</summary>
public sealed class ChatZone : Component, IUpdated
{
    const int MostLines = 5;
    const double Seconds = 5;

    readonly Rows<ChatLogInChatSystem, ChatLine> showChatZone = null!;
    readonly List<ChatLine> lines = [];

    public void Add(ChatLine line)
    {
        lines.Add(line);
        if (lines.Count > MostLines) lines.RemoveAt(0);
        showChatZone.Show(lines);
    }

    public void Update()
    {
        if (lines.Count == 0 || Peer.Clock.Now < lines[0].ReceivedAt + Seconds) return;
        lines.RemoveAt(0);
        showChatZone.Show(lines);
    }

    protected override void OnCreated() => Screens.Current!.Show("match/chat-lines", this);
}
