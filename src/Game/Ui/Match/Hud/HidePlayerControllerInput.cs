using Tidehold.Engine;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;

namespace Tidehold.Game.Ui.Match;

/// <summary>Takes away what steers the hero while the server prepares the match, and for good from who only watches.</summary>
public sealed class HidePlayerControllerInput : Component
{
    public static HidePlayerControllerInput? instance => Peer.Current.Find<HidePlayerControllerInput>();

    /// <summary>Shows or hides what the open screens call <c>hideObject</c>.</summary>
    public void OnShowObject(bool isActive)
    {
        foreach (var screen in Screens.Current?.Open ?? [])
            if (screen.Find("hideObject") is { } hands) hands.IsShown = isActive && !TideholdNetworkManager.instance.isSpectating;
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart() => OnShowObject(true);
}
