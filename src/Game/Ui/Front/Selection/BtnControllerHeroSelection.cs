using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The choice of a hero. The screen asks; the server decides who may take which, and when the selection ends.</summary>
public sealed partial class BtnControllerHeroSelection(GameCatalogue catalogue) : Component, IUpdated
{
    const string ChooseAnother = "Please choose another hero!";

    readonly HeroSelectionManager selectionManager = null!;
    readonly Rows<HeroButton, AllTargetUI> heroSelectable = null!;
    readonly Widget confirmButton = null!, suggestButton = null!, waiting = null!;
    Widget heroSelectionCanvas = new();

    /// <summary>The hero whose confirmation the server has not answered yet.</summary>
    AllTargetUI? requested;

    public static BtnControllerHeroSelection? instance => Peer.Current.Find<BtnControllerHeroSelection>();

    public AllTargetUI? selectedHeroData { get; private set; }

    /// <summary>The server has granted the hero.</summary>
    public bool isConfirm { get; private set; }

    static MatchRoad Road => TideholdNetworkManager.instance.road;

    static PlayerTidehold? Player => TideholdNetworkManager.instance.localPlayer;

    public void OnConfirm()
    {
        if (selectedHeroData == null || isConfirm || requested != null) return;
        if (IsTaken(selectedHeroData))
        {
            FloatingNotice.Show(ChooseAnother);
            return;
        }
        requested = selectedHeroData;
        Player?.CmdCheckCanSelectHero(requested.targetName);
    }

    /// <summary>The first hero that nobody of the own side has taken.</summary>
    public AllTargetUI? SelectUnpickedHero() => FreeHeroes.FirstOrDefault();

    public void OnHeroTap(AllTargetUI hero)
    {
        if (isConfirm) FloatingNotice.Show("You are already ready!");
        else if (IsTaken(hero)) FloatingNotice.Show(ChooseAnother);
        else Pick(hero);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        heroSelectionCanvas = Screens.Current!.Show("front/hero-selection", this);
        // A return to a running match only passes through this scene.
        if (TideholdNetworkManager.instance.isLoadingGameScene)
        {
            Leave();
            return;
        }
        heroSelectable.Show(AssetManager.instance!.AvailableHeroes);
        selectionManager.InitializeSlot(Road.currentPlayerListInMatch.Where(Road.IsAlly));
        SoundManager.instance?.ChangeBGMSound(ConstantParameter.BGM_HeroSelectionSoundPath);
        Listen(Road.OnHeroPicked, (_, connID) => ShowPick(connID));
        Listen(Road.OnHeroConfirmed, (_, connID) => ShowPick(connID));
        Listen(Road.OnCanSelectHero, OnCanSelectHero);
        Listen(Road.OnLoading, _ => Leave());
        TakeUp(Road.Resumed);
    }

    IEnumerable<AllTargetUI> FreeHeroes => heroSelectable.Select(static button => button.Value).Where(hero => !IsTaken(hero));

    static bool IsTaken(AllTargetUI hero) => Road.Picks.ContainsValue((hero.targetName, IsConfirmed: true));

    /// <summary>Shows what was chosen before the screen had loaded; a player who returns finds his own choices too.</summary>
    void TakeUp(ResumedSelection? resumed)
    {
        timeCounter = resumed?.SecondsLeft ?? timeCounter;
        ShowSpells(resumed?.Spell ?? Player?.selectedSpell ?? BattleSpells.Heal);
        foreach (var connID in Road.Picks.Keys) ShowPick(connID);
        RefreshControls();
        if (resumed == null || selectedHeroData == null) return;
        if (resumed.Build.Count > 0) SetBuildItemBuild(BuildOffer.BuildOf("Your build", resumed.Build));
        // His connection may have ended between the server's yes and his own.
        if (isConfirm) SendReady();
    }

    /// <summary>For a newcomer who knows none of them: the easiest hero that is free.</summary>
    void OnSuggestHero()
    {
        if (FreeHeroes.MinBy(static hero => hero.difficultyPower) is { } hero) OnHeroTap(hero);
    }

    void Pick(AllTargetUI hero)
    {
        Select(hero);
        Player?.CmdSetSelectedHero(hero.targetName);
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Choose_Hero);
    }

    void Select(AllTargetUI hero)
    {
        if (hero == selectedHeroData) return;
        selectedHeroData = hero;
        selectionManager.ShowHero(hero, SelectedEntry);
        SetBuildItemBuild(BuildOffer.SuggestedFor(SelectedEntry).FirstOrDefault()?.Build);
        RefreshControls();
    }

    HeroEntry SelectedEntry => selectedHeroData!.Entry!;

    void OnCanSelectHero(bool can)
    {
        if (requested is not { } hero) return;
        requested = null;
        if (!can)
        {
            FloatingNotice.Show(ChooseAnother);
            return;
        }
        // The player may have tapped another hero while he waited.
        Select(hero);
        isConfirm = true;
        RefreshControls();
        SendReady();
        UiSound.Play(ConstantParameter.SFX_HeroSelect_Confirm);
    }

    void SendReady()
    {
        Player?.CmdSendReadySignal(Player.currentGameroomID);
        SendBuild();
    }

    void ShowPick(string connID)
    {
        var (heroName, isConfirmed) = Road.Picks[connID];
        var slot = selectionManager.SlotOf(connID);
        slot?.SetHero(heroName);
        if (isConfirmed) slot?.SetConfirmHero();
        // The echo of an earlier tap must not undo a later one.
        if (connID == Road.Me?.CardKey && (isConfirmed || selectedHeroData == null) && EntityUI.Of(heroName) is { } own)
        {
            Select(own);
            isConfirm = isConfirmed;
        }
        RefreshControls();
    }

    void RefreshControls()
    {
        foreach (var button in heroSelectable)
        {
            var isSelected = button.Value == selectedHeroData;
            button.Refresh(isSelected, isGrey: isConfirm ? !isSelected : IsTaken(button.Value));
        }
        var hasChoice = selectedHeroData != null && !IsTaken(selectedHeroData);
        (suggestButton.IsShown, confirmButton.IsShown, waiting.IsShown) = (!isConfirm && !hasChoice, !isConfirm && hasChoice, isConfirm);
    }

    void Leave()
    {
        heroSelectionCanvas.IsShown = Enabled = false;
        timerSoundCount?.Stop();
    }
}
