using Tidehold.Engine;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;

namespace Tidehold.Game.Ui.Match;

/// <summary>Takes away what steers the hero while the server prepares the match, and for good from who only watches.</summary>
public sealed class HidePlayerControllerInput : Component
{
    public static HidePlayerControllerInput? instance => Peer.Current.Find<HidePlayerControllerInput>();

    /// <summary>The stick and the buttons of the fight.</summary>
    public List<Widget> hideObject { get; } = [];

    public void OnShowObject(bool isActive)
    {
        foreach (var widget in hideObject) widget.IsShown = isActive && !TideholdNetworkManager.instance.isSpectating;
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart() => OnShowObject(true);
}
