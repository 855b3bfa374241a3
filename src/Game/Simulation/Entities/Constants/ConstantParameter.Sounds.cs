/*
 * Gives code one spelling for the text keys of music and sound effects. Nothing here loads or
 * plays a sound, and the compiler can't tell whether a key has an asset behind it, so a mistyped
 * one still builds. UnitCatalogue.CheckSounds tests the sounds that units list, not these. Being
 * constants, the values are copied into every assembly that uses them, so such an assembly must be
 * rebuilt after a change.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The names of music and sounds.</summary>
public static partial class ConstantParameter
{
    // Background music
    public const string BGM_mainMenuSceneSoundPath = "Tidehold_BackgroundTheme_Song";
    /// <summary>
    /// Music keys are bare names, while the effects below are addressed by folder and name; a
    /// folder added here would make a different key.
    /// </summary>
    public const string BGM_HeroSelectionSoundPath = "Tidehold_Hero_Selection";
    public const string BGM_inGameSoundPath = "Tidehold_In_game";

    // Sound effects of the screens
    public const string SFX_Solo = "SFX/Main Menu/solo";
    /// <summary>
    /// The space in the folder's name is part of the key, as it is in Hero Selection and In Game
    /// further down.
    /// </summary>
    public const string SFX_Accept = "SFX/Main Menu/accept";
    public const string SFX_Back = "SFX/Main Menu/back";
    public const string SFX_Choose_Hero = "SFX/Main Menu/choose_hero";
    public const string SFX_Click_Friend = "SFX/Main Menu/click_friend";
    public const string SFX_Click_Setting = "SFX/Main Menu/click_setting";
    public const string SFX_Hero = "SFX/Main Menu/hero";
    public const string SFX_Match_Found = "SFX/Main Menu/match_found";
    public const string SFX_Rank = "SFX/Main Menu/rank";
    /// <summary>
    /// Capitals in this key and the next belong to it; keep them when copying.
    /// </summary>
    public const string SFX_Cancel_MatchMaking = "SFX/Main Menu/click_Cancel_MatchMaking";
    public const string SFX_Chain_Lock = "SFX/Main Menu/click_Chain_Lock";
    public const string SFX_Blank_Button = "Sounds/SFX/Main Menu/click_no_button";
    public const string SFX_Message = "SFX/Main Menu/message";
    public const string SFX_Invitation = "SFX/Main Menu/invitation";
    public const string SFX_Result_Card = "SFX/Main Menu/result_card";
    public const string SFX_Rank_Up = "SFX/Main Menu/rank_up";
    public const string SFX_Rank_Down = "SFX/Main Menu/rank_down";
    public const string SFX_Star = "SFX/Main Menu/star";
    public const string SFX_Login_Popup_Open = "SFX/Login/login_popup_close";
    public const string SFX_Login_Popup_Close = "SFX/Login/login_popup_open";
    public const string SFX_Login_Login = "SFX/Login/sfx_login_click_in";
    /// <summary>
    /// The file names in this group repeat their folder as a prefix, and the rest need not follow
    /// the constant: Time_Count ends in num_count. Look the value up instead of deriving it from
    /// the constant's name.
    /// </summary>
    public const string SFX_HeroSelect_Choose_Hero = "SFX/Hero Selection/sfx_hero_selection_chosen";
    public const string SFX_HeroSelect_Confirm = "SFX/Hero Selection/sfx_hero_selection_confirm";
    public const string SFX_HeroSelect_Item_Build = "SFX/Hero Selection/sfx_hero_selection_item_build";
    public const string SFX_HeroSelect_Time_Count = "SFX/Hero Selection/sfx_hero_selection_num_count";
    /// <summary>
    /// Sounds of the match sit one folder deeper, for example under World, UI or Alerts, so a new
    /// key needs that level too.
    /// </summary>
    public const string SFX_Heal_Stone = "SFX/In Game/World/heal_stone";
    public const string SFX_Can_Upgrade_Skill = "SFX/In Game/UI/upgrade_skill_click";
    public const string SFX_Upgrade_Skill = "SFX/In Game/UI/click_skill_button_upgrade";
    public const string SFX_Open_Shop = "SFX/In Game/UI/shop_shop";
    public const string SFX_Buy_Shop = "SFX/In Game/UI/shop_buy";
    public const string SFX_Sell_Shop = "SFX/In Game/UI/shop_sell";
    public const string SFX_Close_Shop = "SFX/In Game/UI/shop_close_window";
    public const string SFX_Shop_Select_Item = "SFX/In Game/UI/shop_select_item";
    public const string SFX_Shop_PreOrder_Item = "SFX/In Game/UI/shop_click_skill_for_upgrade";
    public const string SFX_Shop_Select = "SFX/In Game/UI/shop_select";
    public const string SFX_Chat = "SFX/In Game/UI/chat";
    public const string SFX_Surrender = "SFX/In Game/UI/surrender";
    public const string SFX_Refused = "SFX/In Game/UI/refused";
    public const string SFX_Gold = "SFX/In Game/UI/gold";
    public const string SFX_Low_Health = "SFX/In Game/Alerts/low_health";
    public const string SFX_Skill_Ready = "SFX/In Game/UI/skill_ready";
    public const string SFX_Tower_Warning = "SFX/In Game/Alerts/tower_warning";
    public const string SFX_Hit_Stone = "SFX/In Game/Hits/stone";
    public const string SFX_Hit_Shielded = "SFX/In Game/Hits/shielded";
    public const string SFX_Shield_Break = "SFX/In Game/States/shield_break";
    public const string SFX_Bush = "SFX/In Game/World/bush";
    public const string SFX_Recall_Broken = "SFX/In Game/Hero/recall_broken";
}
