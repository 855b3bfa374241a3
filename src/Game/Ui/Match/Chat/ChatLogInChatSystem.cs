using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A received message.</summary>
/// <param name="Label">Who wrote to whom, as "Sola(Team) :".</param>
public sealed record ChatLine(string Label, string Message, bool IsTeammate, double ReceivedAt);

/// <summary>One line of the chat, in the log or over the fight.</summary>
public sealed class ChatLogInChatSystem : Row<ChatLine>
{
    const string TeammateColor = "#8CCBFF", OpponentColor = "#FF9A8E";

    readonly Text message = null!;

    protected override void Show(ChatLine line) =>
        message.Value = $"<color={(line.IsTeammate ? TeammateColor : OpponentColor)}>{Text.Plain(line.Label)}</color> {Text.Plain(line.Message)}";
}
