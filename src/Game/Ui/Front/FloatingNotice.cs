using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A short refusal that needs no answer. It stands for a second over the lower part of the scene's screens.</summary>
public sealed class FloatingNotice : Component
{
    public const string NotOpenYet = "Not open yet";

    const float Seconds = 1;

    readonly WidgetTemplate alertTextPrefeb = null!;

    public static void Show(string text)
    {
        if (Peer.Current.Find<FloatingNotice>() is not { } zone) return;
        var notice = zone.alertTextPrefeb.Copy();
        notice.Find<Text>("label")!.Value = Text.Plain(text);
        notice.RemoveAfter(Seconds);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("front/notice", this);
    }
}
