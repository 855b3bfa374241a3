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
        // Long lines take more than their share, and would cover what stands above.
        while (lines.Count > 1 && IsOverfull) RemoveOldest();
    }

    public void Update()
    {
        if (lines.Count > 0 && Peer.Clock.Now >= lines[0].ReceivedAt + Seconds) RemoveOldest();
    }

    protected override void OnCreated() => Screens.Current!.Show("match/chat-lines", this);

    bool IsOverfull => showChatZone[lines.Count - 1].Root.Bounds.Y < 0;

    void RemoveOldest()
    {
        lines.RemoveAt(0);
        showChatZone.Show(lines);
    }
}
