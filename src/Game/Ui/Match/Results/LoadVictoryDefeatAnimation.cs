/*
 * Shows the banner for a won or lost match until MatchResultManager hides it as the results open.
 * Both load methods go through Show, which clears the match interface, lets the winning side's
 * living heroes cheer and sets the clock to 0. Update works only while a banner is up: it takes
 * the grey out of the camera's picture and fills the bars.
 */
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>VICTORY or DEFEAT, over the Nexus that falls. A bar shows when the results come.</summary>
public sealed class LoadVictoryDefeatAnimation : Component, IUpdated
{
    const string VictoryMusic = "Tidehold_Victory", DefeatMusic = "Tidehold_Defeat";
    const string CheerPose = "cheer";
    const float SecondsToResults = GameplayManager.SecondsToLogo + GameplayManager.SecondsToResult;

    readonly Widget victory = null!, defeat = null!;
    readonly Image[] untilResult = null!;

    float seconds;

    public static LoadVictoryDefeatAnimation? instance => Peer.Current.Find<LoadVictoryDefeatAnimation>();

    public void OnVictoryLoad() => Show(victory, VictoryMusic);

    public void OnDefeatLoad() => Show(defeat, DefeatMusic);

    public void Hide() => victory.IsShown = defeat.IsShown = false;

    public void Update()
    {
        if (!victory.IsShown && !defeat.IsShown) return;
        seconds += Peer.Clock.Delta;
        // Grey falls by 1 a second and stops at 0, so a value of 0.5 is gone after half a second.
        if (Peer.Find<CameraView>() is { } eye) eye.Grey = MathF.Max(0, eye.Grey - Peer.Clock.Delta);
        foreach (var bar in untilResult) bar.FillAmount = seconds / SecondsToResults;
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        Screens.Current!.Show("match/end", this);
    }

    void Show(Widget end, string music)
    {
        MatchInterface.Clear(Object);
        foreach (var thing in Scene.Roots) thing.Get<LivingEntity>()?.gameUI?.IsShown = false;
        // With the defeat banner this is false, and the other side's heroes cheer.
        LetWinnersCheer(isOwnSide: end == victory);
        end.IsShown = true;
        seconds = 0;
        SoundManager.instance?.CutToBGMSound(music);
    }

    void LetWinnersCheer(bool isOwnSide)
    {
        foreach (var thing in Scene.Roots)
        {
            if (thing.Get<HeroBase>() is not { IsDead: false, model: { } model }) continue;
            if (model.Get<ModelView>() is not { } view || (view.Side == ViewSide.Own) != isOwnSide) continue;
            view.ForcedPose = CheerPose;
            // Against the camera's direction, so that the hero faces the player; without the
            // height he stays upright.
            if (Peer.Find<CameraView>() is { } eye) model.Forward = -eye.Object.Forward with { Y = 0 };
        }
    }
}
