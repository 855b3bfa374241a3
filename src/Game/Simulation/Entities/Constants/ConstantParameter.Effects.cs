/*
 * Holds the names by which effects are started and ended. BuffLook and the buffs pass the same
 * constant to ShowEffect and to RpcDestroyVfx, so an effect ends only if both use the same text.
 * Where a call such as RpcOrcaSlowDebuffVfx starts the effect without being given a name, the
 * constant must still match what that call starts. These are compile-time constants, so an
 * assembly that uses them keeps the old text until it is built again.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The asset names of effects. Those of shots and swings stand in content/units.</summary>
public static partial class ConstantParameter
{
    // Objects loaded by path
    public const string MiniBossPrefabPath = "LivingEntities/MiniBoss";
    /// <summary>
    /// The value holds a folder as well as a name, unlike most effects below, which are bare names.
    /// </summary>
    public const string waterWalkPrefabPath = "Water_Walk/Water_Walk";

    // The world, the jungle and the map
    public const string orcaBlueDaggerPassiveVFXPath = "OrcaBlueDaggerPassiveVFX";
    /// <summary>
    /// Orca's dagger buff starts its effect through a call that takes no name and ends it by this
    /// one, so the two must agree.
    /// </summary>
    public const string orcaGoldenDaggerPassiveVFXPath = "OrcaGoldenDaggerPassiveVFX";
    /// <summary>
    /// Three of the mini boss's effects carry their folder, this one, the casting and the spawn
    /// burst, while its area alert is a bare name.
    /// </summary>
    public const string MiniBossTotemSpawnPrefabPath = "JungleVfx/Mini_Boss/Mini_Boss_New_Spawn/Totem_Troll";
    /// <summary>
    /// RedBuff returns this as its EffectName, and JungleRewardBuff.End destroys the effect by it;
    /// the blue one below works alike.
    /// </summary>
    public const string redBuffVfxPrefabPath = "RedBuff";
    public const string blueBuffVfxPrefabPath = "BlueBuff";
    public const string levelUpVfxPrefabPath = "LevelUp";
    /// <summary>
    /// RecoveryHpBuff starts the effect with this name and also reports it as its SharedEffect, so
    /// both uses change together.
    /// </summary>
    public const string recoveryVfxPrefabPath = "Recovery";
    public const string recallInVfxPrefabPath = "Recall_IN_Fix";
    public const string recallOutVfxPrefabPath = "Recall_Out_Fix";
    public const string speedFountainVfxPrefabPath = "Speed_Fountain";
    /// <summary>
    /// BuffLooks.FireOf picks this for the burn of the fire ball.
    /// </summary>
    public const string burntVfxPrefabPath = "BurntVfx";
    /// <summary>
    /// The fallback of FireOf: a burn whose id has no case of its own, such as the red buff's,
    /// shows this fire.
    /// </summary>
    public const string burntNormalVfxPrefabPath = "Burn_Normal";
    public const string burntDragonVfxPrefabPath = "Burn_Dragon";
    public const string speedVfxPrefabPath = "Speed";
    /// <summary>
    /// Two of Orca's slows share this effect, and it ends with the last of them.
    /// </summary>
    public const string orcaSlowDebuffVfxPrefabPath = "Water_Orca_Slow";
    /// <summary>
    /// Worn without a time limit, so it stays until its buff ends and destroys it by this name.
    /// </summary>
    public const string orcaUltimateVfxPrefabPath = "OrcaUltimateVfx";
    public const string bossAoeVfxPrefabPath = "Pre_Floor_Snake";
    public const string bossSpikeAoeVfxPrefabPath = "All_Spike_Snake";
    public const string MiniBossAoeAlertVfxPrefabPath = "AoeMiniBossAlert";
    public const string MiniBossCastingVfxPrefabPath = "JungleVfx/Mini_Boss/Mini_Boss_New_Spawn/Casting_Troll";
    public const string miniBossSpawnVfxPrefabPath = "JungleVfx/Mini_Boss/Mini_Boss_New_Spawn/Troll_Boom_Spawn";
    public const string dragonFireVfxPrefabPath = "JungleVfx/Dragon/Fire_Dragon";
    public const string dragonWingVfxPrefabPath = "JungleVfx/Dragon/Start_Fly_Dragon";
    public const string redemptionVfxPrefabPath = "Mercy_Orb";
    /// <summary>
    /// The double t belongs to the value. Names are compared as text, so a change of spelling here
    /// has to go with the asset's.
    /// </summary>
    public const string stunVfxPrefabPath = "Stuntt";
    public const string itemToHeroVfxPrefabPath = "ParticleAndTrail_ItemToHero";
    public const string afterBuyItemVfxPrefabPath = "VFX_In_Hero";
    /// <summary>
    /// The constant says Stun and the value Stunt, here and in the red one, so a search for one
    /// spelling can miss the other.
    /// </summary>
    public const string towerStunBlueVfxPrefabPath = "Tower_Stunt_Blue";
    public const string towerStunRedVfxPrefabPath = "Tower_Stunt_Red";
    public const string healStoneVfxPrefabPath = "Glow_HealStone";
    public const string aimMarkVfxPrefabPath = "Mark_Aim";
    public const string heroSpawnVfx = "Spawn";
    public const string heroDeadVfx = "Dead";

    // Spell effects
    public const string flickerVfxPrefabPath = "Flicker";
    public const string fastHealVfxPrefabPath = "FastHeal";
    public const string fireBallVfxPrefabPath = "FireBall";
    public const string purifyVfxPrefabPath = "Purify";
    public const string roarVfxPrefabPath = "Roar";
    public const string executeVfxPrefabPath = "Execute";
    public const string executeHitVfxPrefabPath = "Execute_Hit";
    public const string smiteVfxPrefabPath = "Smite_Fix";
    public const string smiteRedUpgradeVfxPrefabPath = "Smite_Upgrade_Red";
    public const string smiteGreenUpgradeVfxPrefabPath = "Smite_Upgrade_Green";
    public const string smiteBlueUpgradeVfxPrefabPath = "Smite_Upgrade_Blue";
    /// <summary>
    /// The value begins with the whole text of itemToHeroVfxPrefabPath, so a text search for that
    /// one finds this as well.
    /// </summary>
    public const string smiteUpgradeTrailVfxPrefabPath = "ParticleAndTrail_ItemToHeroSmite_Thunder";
    /// <summary>
    /// A second set of three colours beside the Upgrade set above; the names differ, so a change to
    /// one set leaves the other as it was.
    /// </summary>
    public const string smiteRedNewVfxPrefabPath = "Smite_New_Red";
    public const string smiteGreenNewVfxPrefabPath = "Smite_New_Green";
    public const string smiteBlueNewVfxPrefabPath = "Smite_New_Blue";

    // Item effects
    public const string bootsOfSpeedVfxPrefabPath = "Boots of speed vfx";
    public const string bowPouchVfxPrefabPath = "Bow Pouch vfx";
    public const string oniburaVfxPrefabPath = "Onibura vfx";
    public const string amuletForceVfxPrefabPath = "Amulet Force vfx";
    /// <summary>
    /// The slow of this item is started by a call without a name and ended by this one.
    /// </summary>
    public const string steadyPierceVfxPrefabPath = "Steady Pierce vfx";
    public const string immortalScytheVfxPrefabPath = "Immortal Scythe vfx";
    public const string immortalScytheActiveVfxPrefabPath = "Immortal Scythe_Active";
    public const string vampireScytheVfxPrefabPath = "Vampire Scythe vfx";
    /// <summary>
    /// The constants spell Guantlet and the values Gauntlet, so search for both when renaming.
    /// </summary>
    public const string boltGuantletAuraVfxPrefabPath = "Bolt_Gauntlet_Aura";
    public const string boltGuantletFlashVfxPrefabPath = "Bolt_Gauntlet_Flash";
    public const string boltGuantletHitVfxPrefabPath = "Bolt_Gauntlet_Hit";
    public const string tidelanStrikerArrowVfxPrefabPath = "Tidelan_Striker_Arrow";
    public const string tidelanStrikerOrbVfxPrefabPath = "Tidelan_Striker_Orb";
    public const string revenantGreatShieldVfxPrefabPath = "Revenant Great Shield vfx";
    public const string slaughterStealthDaggerAuraVfxPrefabPath = "Slaughter Stealth Dagger Aura";
    public const string slaughterStealthDaggerInvisibleVfxPrefabPath = "Slaughter Stealth Dagger Invisible";
    public const string slaughterStealthDaggerMarkVfxPrefabPath = "Slaughter Stealth Dagger Mark";
    public const string valkyrieRapidSwordAuraVfxPrefabPath = "Valkyrie_Rapid_Sword_Aura";
    public const string valkyrieRapidSwordShieldVfxPrefabPath = "Valkyrie_Rapid_Sword_Shield";
    public const string ancientScrollVfxPrefabPath = "Ancient_Scroll";
    public const string gemRoosterVfxPrefabPath = "Gem_Rooster";
    public const string heartOfUndyingVfxPrefabPath = "Heart Of Undying vfx";
    public const string icicleSpearVfxPrefabPath = "Icicle Spear vfx";
    public const string excaliburSwordVfxPrefabPath = "Excalibur Sword vfx";
    public const string unbreakingSteelVfxPrefabPath = "Unbreaking Steel vfx";
    public const string crownofKingVurerevizVfxPrefabPath = "Crown of King Vurereviz vfx";
    /// <summary>
    /// The capitals differ from the name above, with a small king and vurereviz. Keep them, since a
    /// comparison that minds case would fail otherwise.
    /// </summary>
    public const string crownofKingVurerevizBoomVfxPrefabPath = "Crown of king vurereviz_Boom";
    public const string devodiMysticStaffVfxPrefabPath = "Devodi Mystic Staff vfx";
    public const string devodiMysticStaffHitVfxPrefabPath = "Devodi Mystic Staff_Hit";
    /// <summary>
    /// FireOf gives this to the item's own burn in place of the normal fire.
    /// </summary>
    public const string imperialFangVfxPrefabPath = "Imperial Fang vfx";
    public const string ringOfFirePassiveVfxPrefabPath = "Ring Of Fire vfx";
    /// <summary>
    /// The same text as solarisCapeHitVfxPrefabPath below, so both items use one effect, and ending
    /// it by name can't tell them apart.
    /// </summary>
    public const string ringOfFireHitVfxPrefabPath = "FireItemHit";
    public const string solarisCapeHitVfxPrefabPath = "FireItemHit";
    public const string thornPendulumVfxPrefabPath = "Thorn Pendulum vfx";
    public const string hadesKnuckleVfxPrefabPath = "Hades_Knuckle_New";
    public const string hadesKnuckleBoomVfxPrefabPath = "Hades_Knuckle_Boom";
    public const string hadesKnuckleAuraVfxPrefabPath = "Aura_Hades_Knuckle";
    public const string berserkerPlateVfxPrefabPath = "Berserker Plate vfx";
    public const string berserkerPlateHitVfxPrefabPath = "Berserker_Plate_Hit";
    public const string padosiumSeedVfxPrefabPath = "Padosium Seed vfx";
    public const string emperorWarfareVfxPrefabPath = "Emperor Warfare vfx";
    public const string chaoticGuardVfxPrefabPath = "Chaotic Guard vfx";
    public const string wingOfReservationPassiveVfxPrefabPath = "Wing Of Reservation_Passive";
    /// <summary>
    /// Written with small letters where the passive's name has capitals, so one can't be derived
    /// from the other.
    /// </summary>
    public const string wingOfReservationActiveVfxPrefabPath = "Wing of reservation_Active";
    public const string slowAzcarChainVfxPrefabPath = "Azcar_Chain";
    public const string lunaticSoulVfxPrefabPath = "Lunatic Soul vfx";
    /// <summary>
    /// The value bears no likeness to the constant, so look for the asset by the value. BuffLooks
    /// ends the item's slow effect by it.
    /// </summary>
    public const string pandoraLegacyVfxPrefabPath = "Vizovur Azuvur vfx";
    /// <summary>
    /// A name apart from the slow's, so ending the slow doesn't end this one.
    /// </summary>
    public const string pandoraLegacyHandVfxPrefabPath = "Pandora_Legacy_HandAura";
    public const string solarisCapeVfxPrefabPath = "Solaris Cape vfx";

    // Derade
    public const string deradePassiveVfxPrefabPath = "Speed_Derade";
    public const string deradeSkill1Dash = "Dash_Flare";
    public const string deradeSkill1DashFloor = "Dash_Floor";
    /// <summary>
    /// Goes on the hand, while the next one goes on the weapon. One buff starts both, and each has
    /// to be ended by its own name.
    /// </summary>
    public const string deradeSkill2Buff = "Buff_Hand";
    public const string deradeSkill2BuffGun = "Buff_Gun";
    public const string deradeUltiHitVfx = "Derade_Ulti_Hit";
    public const string deradeAttackEntityVfx = "BulletVfx";
    public const string deradeSkill1HitVfx = "DeraDe_Hit_Skill1";
    public const string deradeHitVfx = "DeraDe_Hit";

    // Bullock
    public const string bullockPassiveVfx = "Bullock_Passive";
    /// <summary>
    /// The value names no hero. An effect of another hero with the same text would be the same
    /// effect to any call that goes by name.
    /// </summary>
    public const string bullockSkill1Vfx = "Skill1";
    public const string bullockPreSkill1Vfx = "Skill1_Bullock_PreWarp";
    public const string bullockUltimateAuraFloorVfx = "Ulti_Aura_Bullock";
    public const string bullockUltimateHeroTrackVfx = "Ultimate_Hero_Track";
    public const string bullockUltimateMeteorVfx = "Casting_Ultimate_Bullock";
    /// <summary>
    /// Ends the effect that Bullock's attack speed buff starts on the left hand through a call of
    /// its own.
    /// </summary>
    public const string bullockSkill2Set2VfxPrefabPath = "Skill2_Set2";
    public const string bullockAttackSet2VfxPrefabPath = "Attack_Set2";
    public const string bullockAttackSet2HitVfxPrefabPath = "Attack_Set2_Hit";
    /// <summary>
    /// The constant below has the same value, so a new effect for the ultimate's first hit alone
    /// needs a new text here.
    /// </summary>
    public const string bullockUltiFirstHitVfxPrefabPath = "Bullock_Ulti_Hit";
    public const string bullockSKillAndUltiHitVfxPrefabPath = "Bullock_Ulti_Hit";

    // Tazia
    public const string taziaSKill1AxeVfxPrefabPath = "Axe_Aura_Tazia";
    public const string taziaSkill2VfxPrefabPath = "Tazia_Skill2";
    public const string taziaSlashPassiveVfxPrefabPath = "Tazia_Passive";
    /// <summary>
    /// The value speaks of the ultimate, but BuffLooks shows it for the shields of skill 1. It is
    /// worn for 2 seconds and ends by itself, so their look has no Hide.
    /// </summary>
    public const string taziaAuraShieldVfxPrefabPath = "Aura_Tazia_Ulti";
    public const string taziaUltiVfxPrefabPath = "Tazia_Ulti_New";

    // Zezi
    public const string zeziPassiveVfxPrefabPath = "Passive_Zezi";
    public const string zeziSkill1OrbVfxPrefabPath = "Orb_Zezi_Animate_Skill1";
    /// <summary>
    /// The one Zezi effect with a full folder path; the others are bare names.
    /// </summary>
    public const string zeziSkill2OrbVfxPrefabPath = "VFX/Heroes/Zezi/Skill2/Crystal_Skill2_Vertical";
    public const string zeziSkill1BoomVfxPrefabPath = "Explode_Zezi_Skill1";
    public const string zeziUltimateVfxPrefabPath = "Zezi_Ultimate";
    public const string zeziUltimateBoomVfxPrefabPath = "Boom_Zezi_ulti";
    public const string zeziHitVfxPrefabPath = "Zezi_Hit";
    /// <summary>
    /// When the last of the three shield buffs ends, this effect is destroyed first, and then a
    /// separate call plays the burst.
    /// </summary>
    public const string zeziSkill2ShieldVfxPrefabPath = "AtomicShield_Zezi_Skill2";
    public const string zeziSkill2AuraVfxPrefabPath = "Aura_Zezi_Skill2";
    public const string zeziSkill2ShieldBoomVfxPrefabPath = "AtomicShieldBoom_Zezi_Skill2";

    // Axolt
    public const string axoltHitVfxPrefabPath = "Hit_Axolt";
    /// <summary>
    /// Worn for 4 seconds, but also destroyed by name when the shield buff ends sooner.
    /// </summary>
    public const string axoltSkill1VfxPrefabPath = "Skill1_Axolt_Barrier";
    public const string axoltSkill1FloorVfxPrefabPath = "Aura_Floor_Skill1_Axolt";
    public const string axoltSkill2VfxPrefabPath = "Skill2_Axolt";
    public const string axoltSkillPassiveVfxPrefabPath = "Passive_Axolt";
    public const string axoltSkillPassiveBoomVfxPrefabPath = "Passive_Sign_Boom_Axolt";
    public const string axoltSkillPassiveHitVfxPrefabPath = "Passive_Hit_Axolt";
    public const string axoltSleepVfxPrefabPath = "Sleep_Ulti_Axolt";
    public const string axoltUltiVfxPrefabPath = "Pre_Ulti_Axolt";
    public const string axoltUltiFieldVfxPrefabPath = "Field_Axolt";
    public const string axoltUltiEndingVfxPrefabPath = "Ulti_Axolt_Ending";
    /// <summary>
    /// Shared by the slows of skill 2 and the ultimate, so it stays until neither is held.
    /// </summary>
    public const string axoltSlowVfxPrefabPath = "Axolt_Slow";

    // Yano
    public const string yanoPassiveVfxPrefabPath = "Passive_Yano";
    public const string yanoSkill1VfxPrefabPath = "Skill1_Yano";
    public const string yanoSkill1HitVfxPrefabPath = "Skill1_Hit_Yano";
    /// <summary>
    /// From here on the hero's name comes first, while the skill 1 values put it last or in the end
    /// position after Hit, so the names follow no single pattern.
    /// </summary>
    public const string yanoSkill2StartVfxPrefabPath = "Yano_Skill2_Start";
    public const string yanoSkill2LineVfxPrefabPath = "Yano_Skill2_Line";
    public const string yanoSkill2HitVfxPrefabPath = "Yano_Skill2_Hit";
    public const string yanoSkill2ShadowVfxPrefabPath = "Yano_Skill2_Shadow";
    public const string yanoSkill2FinalVfxPrefabPath = "Yano_Skill2_Final";
    public const string yanoUltiHitVfxPrefabPath = "Yano_Ulti_Hit";
}
