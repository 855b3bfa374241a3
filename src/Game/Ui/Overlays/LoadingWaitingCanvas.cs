/*
 * Shows and hides one shared wait panel through static calls, which find the peer's canvas and do
 * nothing where there is none. OnCreated must have prepared the panel before a title can be seen;
 * Update then moves the diamonds while it shows.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The wait overlay: one for all who wait. A later title replaces the earlier one, and any hide takes it away.</summary>
public sealed class LoadingWaitingCanvas : Component, IUpdated
{
    const float BobsPerSecond = 0.8f, BobHeight = 7;

    readonly Text titleText = null!;
    readonly List<Image> diamond = null!;
    Widget loadingPanel = new();

    public static LoadingWaitingCanvas? instance => Peer.Current.Find<LoadingWaitingCanvas>();

    /// <summary>Null while nobody waits.</summary>
    public string? Title => loadingPanel.IsShown ? titleText.Value : null;

    public static void ShowLoading(string title)
    {
        if (instance is not { } canvas) return;
        canvas.titleText.Value = title;
        canvas.loadingPanel.IsShown = true;
    }

    /// <summary>
    /// No count of waiters is kept, so one hide ends the wait of two callers.
    /// </summary>
    public static void HideLoading() => instance?.loadingPanel.IsShown = false;

    public void Update()
    {
        if (!loadingPanel.IsShown) return;
        for (var i = 0; i < diamond.Count; i++)
        {
            // Each diamond trails the one before by 0.9 radians, about 0.18 seconds at 0.8 bobs a
            // second.
            var wave = (float)Math.Sin(Peer.Clock.Now * BobsPerSecond * Math.Tau - i * 0.9);
            diamond[i].AnchoredPosition = diamond[i].AnchoredPosition with { Y = wave * BobHeight };
            // The wave runs from -1 to 1, so opacity runs from 0.3 to 1 and peaks together with Y.
            diamond[i].Opacity = 0.65f + 0.35f * wave;
        }
    }

    protected override void OnCreated()
    {
        // A canvas that fails to claim the peer removes itself before it prepares a panel.
        if (!Peer.Claim(this))
        {
            Object.Remove();
            return;
        }
        loadingPanel = Screens.Current!.Prepare("front/wait", this);
    }
}
