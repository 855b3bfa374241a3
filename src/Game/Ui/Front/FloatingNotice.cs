using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A few words that need no answer. They stand for a moment over the lower part of the scene's screens, and are in no click's way.</summary>
public sealed class FloatingNotice : Component
{
    public const string NotOpenYet = "Not open yet";
    public const float SecondsForASentence = 4;

    const int MostAtOnce = 3, LettersPerLine = 70;

    readonly WidgetTemplate alertTextPrefeb = null!;

    public static void Show(string text, float seconds = 1)
    {
        if (Peer.Current.Find<FloatingNotice>() is not { } zone) return;
        var notice = zone.alertTextPrefeb.Copy();
        notice.Find<Text>("label")!.Value = Text.Plain(MsgInPrivateChatManager.RecursiveCutString(text, LettersPerLine));
        notice.RemoveAfter(seconds);
        while (notice.Parent!.Children is { Count: > MostAtOnce } all) all[0].Remove();
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("front/notice", this);
    }
}
