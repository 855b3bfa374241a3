using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The loading screens' bars, which glide to what is reported instead of jumping.</summary>
static class ProgressBar
{
    const float Speed = 10;

    /// <summary>Moves the fill for one frame.</summary>
    public static void GlideTo(this Image bar, float percent) =>
        bar.FillAmount = float.Lerp(bar.FillAmount, percent / 100, Math.Min(1, Peer.Current.Clock.Delta * Speed));
}
