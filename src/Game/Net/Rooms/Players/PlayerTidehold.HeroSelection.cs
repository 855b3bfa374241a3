using Tidehold.Game.Backend;

namespace Tidehold.Game.Net;

/// <summary>Choosing a hero, a battle spell and an item build.</summary>
public sealed partial class PlayerTidehold
{
    const int MostPendingChecks = 16;

    public string CardKey => BasicPlayerInfo.CardKeyOf(connID);

    /// <summary>The player's room while its hero selection is open; nobody chooses at any other time.</summary>
    Gameroom? SelectionRoom
    {
        get
        {
            if (Manager.gamerooms.GetValueOrDefault(currentGameroomID) is { stage: GameroomStage.HeroSelection } room) return room;
            Refuse("chooses while no hero selection is open");
            return null;
        }
    }

    [Target]
    void SendClientToCharacterSelection()
    {
        Peer.Scenes.Load(SceneNames.HeroSelection);
        Manager.road.OnHeroSelection.Invoke();
    }

    /// <summary>Server: brings a reconnected player into the selection, with the time that is left and all that was chosen.</summary>
    public void ReturnToHeroSelection(Gameroom room)
    {
        TargetResumeHeroSelection(null, (float)(room.countdownEndsAt - Peer.Clock.Now), selectedSpell, selectedBuild);
        foreach (var member in room.allPlayer.Where(one => one.currentFraction == currentFraction && one.selectedHero != ""))
        {
            if (member.confirmSelectedHero == "") TargetSetSelectedHero(null, member.selectedHero, member.CardKey);
            else TargetSetConfirmSelectedHero(null, member.confirmSelectedHero, member.CardKey);
        }
        TargetSendClientToCharacterSelection(null);
    }

    [Target]
    void ResumeHeroSelection(float secondsLeft, string spellName, List<string> build) =>
        Manager.road.Resumed = new ResumedSelection(secondsLeft, spellName, build);

    [Command]
    void SetSelectedHero(string heroName)
    {
        if (SelectionRoom is not { } room || !CanPick(heroName)) return;
        selectedHero = heroName;
        foreach (var member in room.SideOf(this))
            if (member.IsLive()) member.TargetSetSelectedHero(null, heroName, CardKey);
    }

    [Target]
    void SetSelectedHero(string heroName, string _connID) => Manager.road.OnHeroPicked.Invoke(heroName, _connID);

    [Command]
    void CheckCanSelectHero(string heroName)
    {
        if (SelectionRoom != null && checkHeroesDuplicate.Count < MostPendingChecks) checkHeroesDuplicate.Enqueue(() => Decide(heroName));
    }

    [Target]
    void SetCanSelectHero(bool can) => Manager.road.OnCanSelectHero.Invoke(can);

    [Target]
    void SetConfirmSelectedHero(string heroName, string _connID) => Manager.road.OnHeroConfirmed.Invoke(heroName, _connID);

    [Command]
    void SetSelectedSpell(string spellName)
    {
        if (!Manager.spellNames.Contains(spellName)) Refuse($"wants the unknown spell {spellName}");
        else if (SelectionRoom != null) selectedSpell = spellName;
    }

    [Command]
    void SetSelectedBuild(List<string> itemUIs)
    {
        if (itemUIs.Count > Purchase.Slots || !itemUIs.TrueForAll(IsItemOrEmpty)) Refuse("sends a build that the catalogue doesn't allow");
        else if (SelectionRoom != null) selectedBuild = itemUIs;
    }

    [Target]
    void ReturnToLobby() => Leave(MatchRefusal.MatchCancelled);

    [Target]
    void BanAndReturnToMainMenu() => Leave(MatchRefusal.NoHeroSelected);

    // No client of ours asks for this, and one that did would end the match of nine others.
    [Command]
    void ExitHeroSelectionToLobby(string gameroomID, SceneObject? player) =>
        Peer.Log.Outside("refused", $"{this} asked to end the hero selection of {gameroomID}");

    /// <summary>The answer to that command: a peer that holds the room takes it apart and frees its memory.</summary>
    [Rpc]
    void ForceExitHeroSelectionScene(string gameroomID)
    {
        if (Manager.gamerooms.GetValueOrDefault(gameroomID) is not { } room) return;
        Manager.RemoveRoom(room);
        TideholdBackEndManager.ClearMemory();
    }

    /// <summary>Grants a hero that no other player of the side has.</summary>
    void Decide(string heroName)
    {
        if (SelectionRoom is not { } room) return;
        // A teammate who is away keeps his hero.
        var free = IsHero(heroName)
            && !room.allPlayer.Exists(other => other != this && other.currentFraction == currentFraction && other.confirmSelectedHero == heroName);
        TargetSetCanSelectHero(null, free);
        if (free) SetConfirmSelectedHero(heroName);
    }

    void SetConfirmSelectedHero(string heroName)
    {
        confirmSelectedHero = selectedHero = heroName;
        foreach (var member in SelectionRoom!.SideOf(this))
            if (member.IsLive()) member.TargetSetConfirmSelectedHero(null, heroName, CardKey);
    }

    /// <summary>Picks are free until a hero was granted; heroes that don't exist are nobody's pick.</summary>
    bool CanPick(string heroName) => IsHero(heroName) && confirmSelectedHero == "";

    static bool IsItemOrEmpty(string name) => name == "" || ItemCatalogue.instance.Find(name) != null;

    bool IsHero(string name)
    {
        if (Manager.heroNames.Contains(name)) return true;
        Refuse($"wants to play {name}, whom nobody knows");
        return false;
    }
}
