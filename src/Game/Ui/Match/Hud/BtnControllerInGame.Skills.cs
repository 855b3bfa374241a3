using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>What the player learns of the hero's skills and spells, and the buttons that make skills grow.</summary>
public sealed partial class BtnControllerInGame
{
    readonly SkillTooltip skill1SkillDes = null!, skill2SkillDes = null!, ultimateSkillDes = null!;

    /// <summary>Name of the player's hero; empty until the server told it.</summary>
    public string playerHeroName { get; private set; } = "";

    /// <summary>Where the battle spell's button is on the screen.</summary>
    public Vector2 SpellPosition => spellSelected.Root.ScreenPosition;

    /// <summary>Sets the buttons' icons for a hero.</summary>
    public void OnSetSkillUI(string heroName)
    {
        playerHeroName = heroName;
        if (EntityUI.Of(heroName) is not { } entity) return;
        respawnFace.Picture = entity.targetSmallestProfile;
        for (var slot = 0; slot < skills.Length; slot++)
        {
            skills[slot].SetSkill(entity.allSkill[slot + 1]);
            tooltips[slot].Show(entity.allSkill[slot + 1], skills[slot].level);
        }
        ShowSkillsInPanel();
    }

    public void OnHeroLevelUp(int lv, bool canUpSkill1, bool canUpSkill2, bool canUpSkillUltimate)
    {
        OfferSkillLevels(canUpSkill1, canUpSkill2, canUpSkillUltimate);
        ShowSkillsInPanel();
        if (lv > 1 && (canUpSkill1 || canUpSkill2 || canUpSkillUltimate)) UiSound.Play(ConstantParameter.SFX_Can_Upgrade_Skill);
    }

    /// <summary>Offers to make those skills grow that can. Pressing one of the buttons hides them all.</summary>
    public void OfferSkillLevels(bool canUpSkill1, bool canUpSkill2, bool canUpSkillUltimate) =>
        (skill1.levelUpBtn.IsShown, skill2.levelUpBtn.IsShown, skillUltimate.levelUpBtn.IsShown) = (canUpSkill1, canUpSkill2, canUpSkillUltimate);

    public void OnSetSkill1Level(int lv) => SetSkillLevel(0, lv);
    public void OnSetSkill2Level(int lv) => SetSkillLevel(1, lv);
    public void OnSetSkillUltimateLevel(int lv) => SetSkillLevel(2, lv);

    public void OnLevelUpSkill1() => LevelUp(levelUpSkill1Action);
    public void OnLevelUpSkill2() => LevelUp(levelUpSkill2Action);
    public void OnLevelUpSkillUltimate() => LevelUp(levelUpSkillUltimateAction);

    public void OnUpSkillLevelComplete()
    {
        foreach (var skill in skills) skill.levelUpBtn.IsShown = false;
    }

    /// <summary>Shows the battle spell, or what the jungle spell has become.</summary>
    public void OnSetSpellSelected(string spellName)
    {
        if (spellName.Length > 0) spellSelected.Picture = SpellUI.PictureOf(spellName);
    }

    /// <summary>The jungle spell has grown into another.</summary>
    public void ChangeFuriosmentPic(string furiosmentName)
    {
        if (!BattleSpells.Callings.Contains(furiosmentName)) return;
        spellSelected.Picture = SpellUI.PictureOf(furiosmentName);
        spellSelected.Flash();
    }

    /// <summary>Shows a skill, 1 to 3, as switched on or off.</summary>
    public void OnSetSkillActiveSprite(int index, bool isActive)
    {
        if (index is >= 1 and <= 3) skills[index - 1].ShowActive(isActive);
    }

    void SetSkillLevel(int slot, int level)
    {
        skills[slot].SetLevel(level);
        if (EntityUI.Of(playerHeroName) is { } entity) tooltips[slot].Show(entity.allSkill[slot + 1], level);
        ShowSkillsInPanel();
    }

    void ShowSkillsInPanel()
    {
        if (EntityUI.Of(playerHeroName) is { } entity)
            HeroPanel.instance?.SetSkills(entity, hero?.entityLevel ?? 1, [skill1.level, skill2.level, skillUltimate.level]);
    }

    void LevelUp(Callbacks action)
    {
        action.Invoke();
        UiSound.Play(ConstantParameter.SFX_Upgrade_Skill);
        OnUpSkillLevelComplete();
    }

    /// <summary>Who holds a skill without aiming it, or rests the pointer on it, wants to read what it does.</summary>
    void TickTooltips()
    {
        var resting = -1;
        for (var slot = 0; slot < skills.Length; slot++)
            if (IsAnyHeld ? skills[slot].onSelected && sticks[slot].IsAtRest : skills[slot].Root.HoveredBy > 0) resting = slot;
        if (resting >= 0) skillHoldTimerTick++;
        else if (!IsAnyHeld) skillHoldTimerTick = 0;
        for (var slot = 0; slot < skills.Length; slot++) tooltips[slot].IsShown = slot == resting && skillHoldTimerTick > TicksToTooltip;
    }

    void HideTooltips()
    {
        foreach (var tooltip in tooltips) tooltip.IsShown = false;
    }
}
