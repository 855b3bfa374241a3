using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Ui.Match;

/// <summary>The settings during a match, and the way to a surrender. Closing saves.</summary>
public sealed class SettingInGame() : MatchPanel("match/settings"), IUpdated
{
    const int ControlTab = 0;

    readonly ChoiceGroup allSettingBtn = null!;
    readonly ControlOptions controlPage = null!;
    readonly DisplayOptions displayPage = null!;
    readonly BattlefieldOptions battlefieldPage = null!;
    readonly SoundOptions soundPage = null!;
    readonly Widget surrenderZone = null!, surrenderQuestion = null!;
    readonly Button surrenderImage = null!;
    readonly Text surrenderCountdownText = null!, surrenderNote = null!;
    readonly Text surrenderTitle = null!, surrenderOutcome = null!, surrenderAnswer = null!;

    int shownWait = -1;

    public static SettingInGame? instance => Peer.Current.Find<SettingInGame>();

    /// <summary>The player asks his side to give up.</summary>
    public Callbacks<Fraction> onClickSurrenderCallback { get; } = new();

    /// <summary>The wait is over, and no vote is under way.</summary>
    public bool isCanSurrender =>
        BtnControllerInGame.instance is { hero: not null, timeToCanSurrenderCountdown: <= 0 } && SurrenderManager.instance is not { IsVoting: true };

    static OptionSettingManager Options => OptionSettingManager.instance;

    OptionPage[] Pages => [controlPage, displayPage, battlefieldPage, soundPage];

    public override void Open()
    {
        foreach (var page in Pages) page.Load();
        allSettingBtn.Select(ControlTab);
        surrenderQuestion.IsShown = false;
        base.Open();
    }

    public override void Close()
    {
        if (IsOpen) OnSave();
        base.Close();
    }

    /// <summary>The hero's controller and the camera listen for the apply.</summary>
    public void OnSave()
    {
        Options.ApplySettingInGame();
        Options.SaveSettingInGame();
    }

    /// <summary>Asks first: one click may cost the whole side its match.</summary>
    public void OnClickSurrender()
    {
        if (!isCanSurrender) return;
        (surrenderTitle.Value, surrenderOutcome.Value, surrenderAnswer.Value) = IsAlone
            ? ("Give up this match?", "It ends at once, and you lose it.", "Give up")
            : ("Ask your team to give up?", "Your team votes. If enough agree, you lose the match.", "Start the vote");
        surrenderQuestion.IsShown = true;
    }

    public void Update()
    {
        if (!IsOpen) return;
        ApplyCameraDistance();
        surrenderZone.IsShown = allSettingBtn.Selected == ControlTab && !TideholdNetworkManager.instance.isSpectating;
        surrenderImage.IsInteractable = isCanSurrender;
        surrenderNote.Value = IsAlone ? "Ends the match at once" : "Starts a vote of your team";
        // A teammate may have asked meanwhile.
        if (!isCanSurrender) surrenderQuestion.IsShown = false;
        var ticks = BtnControllerInGame.instance?.timeToCanSurrenderCountdown ?? 0;
        var wait = (int)MathF.Ceiling(ticks / ConstantParameter.TickRate);
        if (wait == shownWait) return;
        shownWait = wait;
        surrenderCountdownText.Value = wait > 0 ? $"({wait}) Surrender" : "Surrender";
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        allSettingBtn.Switch([.. Pages.Select(page => page.Root)]);
        ApplyCameraDistance();
    }

    /// <summary>Who closes the game with the panel open keeps his changes too.</summary>
    protected override void OnDestroyed()
    {
        if (IsOpen) Options.SaveSettingInGame();
    }

    /// <summary>The side has no other heroes: the player's word decides.</summary>
    static bool IsAlone => HeroInfoManager.instance is not { } heroes || !heroes.HasTeammates;

    void OnConfirmSurrender()
    {
        if (!isCanSurrender) return;
        Close();
        onClickSurrenderCallback.Invoke(BtnControllerInGame.instance!.hero!.fraction);
    }

    void OnFightOn() => surrenderQuestion.IsShown = false;

    static void ApplyCameraDistance() => CameraController.instance?.SetCameraDistance((int)Options.cameraDistance);
}
