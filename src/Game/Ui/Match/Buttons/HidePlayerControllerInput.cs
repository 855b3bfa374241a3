using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// Takes away what steers the hero while the server prepares the match and while the hero is dead, and for good from who
/// only watches. The skills stay as long as a dead hero can learn.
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

    /// <summary>The hero has a point for a skill.</summary>
    public bool canLearn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnShowObject(isActive);
        }
    }

    /// <summary>Shows or hides what the open screens call <c>hideObject</c> and <c>skillZone</c>.</summary>
    public void OnShowObject(bool isActive)
    {
        this.isActive = isActive;
        var isPlaying = isActive && !TideholdNetworkManager.instance.isSpectating;
        foreach (var screen in Screens.Current?.Open ?? [])
        {
            screen.Find("hideObject")?.IsShown = isPlaying && !isHeroDead;
            screen.Find("skillZone")?.IsShown = isPlaying && (!isHeroDead || canLearn);
        }
    }

    protected override void OnCreated() => Peer.Install(this);

    protected override void OnStart() => OnShowObject(isActive: true);
}
