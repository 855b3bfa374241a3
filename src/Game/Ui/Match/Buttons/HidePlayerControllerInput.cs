using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Takes away what steers the hero while the server prepares the match and while the hero is dead, and for good from who
/// only watches.
/// </summary>
public sealed class HidePlayerControllerInput : Component
{
    bool isActive = true;

    public static HidePlayerControllerInput? instance => Peer.Current.Find<HidePlayerControllerInput>();

    public bool isHeroDead
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnShowObject(isActive);
        }
    }

    /// <summary>Shows or hides what the open screens call <c>hideObject</c>.</summary>
    public void OnShowObject(bool isActive)
    {
        this.isActive = isActive;
        foreach (var screen in Screens.Current?.Open ?? [])
            if (screen.Find("hideObject") is { } hands) hands.IsShown = isActive && !isHeroDead && !TideholdNetworkManager.instance.isSpectating;
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart() => OnShowObject(isActive: true);
}
