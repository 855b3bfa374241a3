/*
 * Maps the id of a buff to the name of its picture, in one table that is filled at type
 * initialization and not changed afterwards. BuffMiniPortraitUI asks Of each time it shows an
 * entry and hands the answer, null included, to its icon. All gives the names without their ids,
 * for code that needs the pictures but no particular buff.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>The pictures of the buffs that a player is told of.</summary>
public static class BuffPictures
{
    /// <summary>
    /// The names can't be worked out from the ids: BuffID_PandoraLegacy_MainPassive has
    /// "item-vizovur-azuvur", and two buffs of Tazia share "skill-tazia-1". So a buff that players
    /// should recognize needs its own entry here; without one its place in the row still shows, but
    /// with a null picture. Should two constants have the same value, the later entry silently
    /// replaces the earlier, as these are indexer assignments and not calls of Add.
    /// </summary>
    static readonly Dictionary<int, string> Pictures = new()
    {
        [BuffID_Blue] = "buff-blue",
        [BuffID_Derade_Skill2BuffMoveSpeedUp] = "buff-derade-swiftness",
        [BuffID_Fountain] = "buff-fountain",
        [BuffID_MiniBossBuff] = "buff-mini-boss",
        [BuffID_Orca_GoldenDagger] = "buff-orca-golden-dagger",
        [BuffID_Red] = "buff-red",
        [BuffID_SmallDragon] = "buff-small-dragon",
        [BuffID_AmuletForce_MainPassive] = "item-amulet-force",
        [BuffID_AncientScroll_MainPassive] = "item-ancient-scroll",
        [BuffID_AngelicStaff_MainPassive] = "item-angelic-staff",
        [BuffID_BerserkersPlate_MainPassive] = "item-berserkers-plate",
        [BuffID_BoltGauntlet_MainPassive] = "item-bolt-gauntlet",
        [BuffID_BootsofSpeed_MainPassive] = "item-boots-of-speed",
        [BuffID_BowPouch_MainPassive] = "item-bow-pouch",
        [BuffID_ChaoticGuard_MainPassive] = "item-chaotic-guard",
        [BuffID_CrownofKingVurereviz_MainPassive] = "item-crown-of-king-vurereviz",
        [BuffID_CureCallingBuff] = "item-cure-calling",
        [BuffID_DevodiMysticStaff_MainPassive] = "item-devodi-mystic-staff",
        [BuffID_EmperorWarfare_MainPassive] = "item-emperor-warfare",
        [BuffID_ExcaliburSword_MainPassive] = "item-excalibur-sword",
        [BuffID_FireCallingBuff] = "item-fire-calling",
        [BuffID_GemsRooster_MainPassive] = "item-gems-rooster",
        [BuffID_HadesKnuckle_MainPassive] = "item-hades-knuckle",
        [BuffID_HopeoftheVasmania_MainPassive] = "item-hope-of-the-vasmania",
        [BuffID_HornofRegeneration_MainPassive] = "item-horn-of-regeneration",
        [BuffID_ImmortalScythe_MainPassive] = "item-immortal-scythe",
        [BuffID_Oniburas_MainPassive] = "item-oniburas",
        [BuffID_Padosium_MainPassive] = "item-padosium-seed",
        [BuffID_RevenantGreatShield_MainPassive] = "item-revenant-great-shield",
        [BuffID_SlaughterStealthDagger_MainPassive] = "item-slaughter-stealth-dagger",
        [BuffID_ThunderCallingBuff] = "item-thunder-calling",
        [BuffID_UnbreakingSteel_MainPassive] = "item-unbreaking-steel",
        [BuffID_ValkyrieRapidSword_MainPassive] = "item-valkyrie-rapid-sword",
        [BuffID_PandoraLegacy_MainPassive] = "item-vizovur-azuvur",
        [BuffID_WingOfReservation_MainPassive] = "item-wing-of-reservation",
        [BuffID_Axolt_Skill1_MoveSpeedUpBuff] = "skill-axolt-1",
        [BuffID_Derade_Skill1BuffBonusDamage] = "skill-derade-1",
        [BuffID_Derade_Skill2BuffAttackSpeedUp] = "skill-derade-2",
        [BuffID_Derade_Passive_MovementSpeedUp] = "skill-derade-passive",
        [BuffID_Orca_PassiveSkill] = "skill-orca-passive",
        [BuffID_Tazia_Skill1DamageBuff] = "skill-tazia-1",
        [BuffID_Tazia_Skill1DamageShield1] = "skill-tazia-1",
        [BuffID_Tazia_PassiveAttackStackBuff] = "skill-tazia-passive",
        [BuffID_Zezi_Skill2MoveSpeedUpBuff] = "skill-zezi-2",
        [BuffID_Zezi_Skill2DamageShield1] = "skill-zezi-2",
        [BuffID_Recovery_RecoveryHpBuff] = "spell-recovery",
        [BuffID_Roar_ResistanceUpBuff] = "spell-roar",
        [BuffID_Sprint_MoveSpeedUpBuff] = "spell-sprint",
    };

    /// <summary>
    /// A name that two buffs share comes twice, as "skill-tazia-1" and "skill-zezi-2" do, so a
    /// caller has to bear repeats. Dictionary promises no order.
    /// </summary>
    public static IEnumerable<string> All => Pictures.Values;

    /// <summary>Null for a buff that works unseen.</summary>
    public static string? Of(int buffID) => Pictures.GetValueOrDefault(buffID);
}
