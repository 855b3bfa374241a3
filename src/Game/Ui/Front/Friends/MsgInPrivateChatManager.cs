using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>One bubble of a private conversation: the player's own on the right, his friend's on the left.</summary>
public sealed class MsgInPrivateChatManager : Row<TDHChatMessage>
{
    const int LettersPerLine = 30;

    readonly Widget own = null!, others = null!;
    readonly Text[] msgTxt = null!;

    /// <summary>Breaks a text into lines of at most so many characters, at a blank where there is one.</summary>
    public static string RecursiveCutString(string text, int width)
    {
        if (text.Length <= width) return text;
        var blank = text.LastIndexOf(' ', width);
        // Never between the two halves of one character.
        var end = blank >= 0 ? blank : char.IsLowSurrogate(text[width]) && width > 1 ? width - 1 : width;
        return $"{text[..end]}\n{RecursiveCutString(text[(blank >= 0 ? end + 1 : end)..], width)}";
    }

    protected override void Show(TDHChatMessage message)
    {
        own.IsShown = OwnPlayer.Is(message.Sender);
        others.IsShown = !own.IsShown;
        var lines = Text.Plain(RecursiveCutString((message.Message ?? "").ReplaceLineEndings(" "), LettersPerLine));
        foreach (var text in msgTxt) text.Value = lines;
    }
}
