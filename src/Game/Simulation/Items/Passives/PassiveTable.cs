/*
 * Turns an item's class string into live buffs on a hero. Of picks the item's rows from a static
 * table, and InstallOn builds the buff of one row, adds it to the hero and hands it back, so an
 * item with two rows takes two InstallOn calls. Some rows build a plain stat buff that works by
 * its numbers alone, others a passive that listens to the hero's events. The table is shared
 * between heroes and isn't changed after start, while the state of an effect sits in the buff made
 * for one hero.
 */
using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.Passives.ItemPassive;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>One buff that an item installs.</summary>
/// <param name="ItemClass">The item's "class" in content.</param>
sealed record PassiveRow(string ItemClass, int BuffID, Func<int, HeroBase, BaseBuff> Create)
{
    /// <summary>
    /// Handles a single row. Whoever installs an item must go through the whole result of Of, or an
    /// item such as DeathScythe would get its piercing of 80 but not its vampire harvest of 45.
    /// </summary>
    public BaseBuff InstallOn(HeroBase hero)
    {
        // The row's id goes into the factory, so it is written once and the buff can't carry
        // another. Each call builds a new object. That keeps timers, stacks and cooldowns apart
        // when two heroes own the same item, since the row itself holds nothing but the id, the
        // class string and a lambda that captures nothing.
        var buff = Create(BuffID, hero);
        // The id decides which buffs count as the same. CureCalling, FireCalling and
        // ThunderCalling put their second row under the shared BuffID_Jungle_StackBuff, so don't
        // count on two of those passives standing side by side on one hero. Two rows of one item
        // need different ids for the same reason.
        hero.AddUniqueBuff(buff);
        // This is the very object made above, not one looked up on the hero. A caller that wants
        // to end the item's effect later has to keep one such reference for each row.
        return buff;
    }
}

/// <summary>Leads from an item to its passive. An item with two rows installs both, in their order.</summary>
/// <remarks>Of a stat buff's two numbers the first is flat, the second in percent.</remarks>
static class PassiveTable
{
    /// <summary>
    /// The string must match the item's class in content letter for letter, and may differ from the
    /// C# type: "HeartofUndying" builds a HeartOfUndyingPassive. A new item needs only a row here
    /// if a stock buff can express it, and otherwise a passive class as well. In the piercing buffs
    /// the place of the number matters: KirinDagger's 30, 0 is 30 flat, while SkyShaker's 0, 45 is
    /// 45 percent. ByAmount speeds are flat. For an item with two rows their order here is the
    /// order in which they are installed, so keep it when moving rows.
    /// </summary>
    static readonly PassiveRow[] rows =
    [
        // Attack
        new("HellBlade", BuffID_HellBlade_MainPassive, (id, hero) => new HellBladePassive(id, hero)),
        new("K9Katana", BuffID_K9Katana, (id, hero) => new PhysicalDefensePiercingBuff(id, hero, 10, 0, Permanent)),
        new("ObuHammer", BuffID_ObuHammer, (id, hero) => new CooldownBuff(id, hero, 10, Permanent)),
        new("PhantomDagger", BuffID_PhantomDaggerMainPassive, (id, hero) => new PhantomDaggerPassive(id, hero)),
        new("BowPouch", BuffID_BowPouch_MainPassive, (id, hero) => new BowPouchPassive(id, hero)),
        new("Oniburas", BuffID_Oniburas_MainPassive, (id, hero) => new OniburasPassive(id, hero)),
        new("ImmortalScythe", BuffID_ImmortalScythe_MainPassive, (id, hero) => new ImmortalScythePassive(id, hero)),
        new("SoulStealer", BuffID_SoulStealer_MainPassive, (id, hero) => new SoulStealerPassive(id, hero)),
        new("ExecutionerPortable", BuffID_ExecutionerPortable_MainPassive, (id, hero) => new ExecutionerPortablePassive(id, hero)),
        new("SteadyPierce", BuffID_SteadyPierce_MainPassive, (id, hero) => new SteadyPiercePassive(id, hero)),
        new("CoreCrusher", BuffID_CoreCrusher_MainPassive, (id, hero) => new CoreCrusherPassive(id, hero)),
        new("Heartbreaker", BuffID_Heartbreaker_MainPassive, (id, hero) => new HeartbreakerPassive(id, hero)),
        new("AmuletForce", BuffID_AmuletForce_MainPassive, (id, hero) => new AmuletForcePassive(id, hero)),
        new("VampireScythe", BuffID_VampireScythe_MainPassive, (id, hero) => new VampireScythePassive(id, hero)),
        new("HellhoundImperial", BuffID_HellhoundImperial, (id, hero) => new HellhoundImperialPassive(id, hero)),
        new("PiercingDart", BuffID_PiercingDart_MainPassive, (id, hero) => new PiercingDartPassive(id, hero)),
        new("TidelanStriker", BuffID_TidelanStriker_MainPassive, (id, hero) => new TidelanStrikerPassive(id, hero)),
        new("RevenantGreatShield", BuffID_RevenantGreatShield_MainPassive, (id, hero) => new RevenantGreatShieldPassive(id, hero)),
        new("LeviathanCleaver", BuffID_LeviathanCleaver_MainPassive, (id, hero) => new LeviathanCleaverPassive(id, hero)),
        new("BoltGauntlet", BuffID_BoltGauntlet_MainPassive, (id, hero) => new BoltGauntletPassive(id, hero)),
        new("SlaughterStealthDagger", BuffID_SlaughterStealthDagger_MainPassive, (id, hero) => new SlaughterStealthDaggerPassive(id, hero)),
        new("ValkyrieRapidSword", BuffID_ValkyrieRapidSword_MainPassive, (id, hero) => new ValkyrieRapidSwordPassive(id, hero)),

        // Magic
        new("GemsRooster", BuffID_GemsRooster_MainPassive, (id, hero) => new GemsRoosterPassive(id, hero)),
        new("KirinDagger", BuffID_KirinDagger, (id, hero) => new MagicalDefensePiercingBuff(id, hero, 30, 0, Permanent)),
        new("SerpentCutlass", BuffID_SepentCutlass_MainPassive, (id, hero) => new SerpentCutlassPassive(id, hero)),
        new("AncientScroll", BuffID_AncientScroll_MainPassive, (id, hero) => new AncientScrollPassive(id, hero)),
        new("Bloodserker", BuffID_Bloodserker, (id, hero) => new VampireHarvestBuff(id, hero, 20, Permanent)),
        new("HeartofUndying", BuffID_HeartofUndying_MainPassive, (id, hero) => new HeartOfUndyingPassive(id, hero)),
        new("IcicleSpear", BuffID_IcicleSpear_MainPassive, (id, hero) => new IcicleSpearPassive(id, hero)),
        new("NightHound", BuffID_NightHound_MainPassive, (id, hero) => new NightHoundPassive(id, hero)),
        new("ExcaliburSword", BuffID_ExcaliburSword_MainPassive, (id, hero) => new ExcaliburSwordPassive(id, hero)),
        new("AngelicStaff", BuffID_AngelicStaff_MainPassive, (id, hero) => new AngelicStaffPassive(id, hero)),
        new("SkyShaker", BuffID_SkyShaker, (id, hero) => new MagicalDefensePiercingBuff(id, hero, 0, 45, Permanent)),
        new("VerdantCrawler", BuffID_VerdantCrawler_MainPassive, (id, hero) => new VerdantCrawlerPassive(id, hero)),
        new("UnbreakingSteel", BuffID_UnbreakingSteel_MainPassive, (id, hero) => new UnbreakingSteelPassive(id, hero)),
        new("HopeoftheVasmania", BuffID_HopeoftheVasmania_MainPassive, (id, hero) => new HopeOfTheVasmaniaPassive(id, hero)),
        new("ImperialFang", BuffID_ImperialFang_MainPassive, (id, hero) => new ImperialFangPassive(id, hero)),
        new("DevodiMysticStaff", BuffID_DevodiMysticStaff_MainPassive, (id, hero) => new DevodiMysticStaffPassive(id, hero)),
        new("DeathScythe", BuffID_DeathScythe_MagicalPiercingDefenseBuff, (id, hero) => new MagicalDefensePiercingBuff(id, hero, 80, 0, Permanent)),
        new("DeathScythe", BuffID_DeathScythe_VampireHarvest, (id, hero) => new VampireHarvestBuff(id, hero, 45, Permanent)),
        new("CrownofKingVurereviz", BuffID_CrownofKingVurereviz_MainPassive, (id, hero) => new CrownOfKingVurerevizPassive(id, hero)),
        new("MaskofAbyss", BuffID_MaskofAbyss, (id, hero) => new MagicalDamageBuff(id, hero, 0, 30, Permanent)),

        // Defence
        new("ThornofTaria", BuffID_ThornOfTaria_MainPassive, (id, hero) => new ThornOfTariaPassive(id, hero)),
        new("SteelChestPlate", BuffID_SteelChestPlate_MainPassive, (id, hero) => new SteelChestPlatePassive(id, hero)),
        new("HornofRegeneration", BuffID_HornofRegeneration_MainPassive, (id, hero) => new HornOfRegenerationPassive(id, hero)),
        new("RingofFire", BuffID_RingOfFire_MainPassive, (id, hero) => new RingOfFirePassive(id, hero)),
        new("HazeVeil", BuffID_HazeVeil, (id, hero) => new CooldownBuff(id, hero, 10, Permanent)),
        new("HadesKnuckle", BuffID_HadesKnuckle_MainPassive, (id, hero) => new HadesKnucklePassive(id, hero)),
        new("BerserkersPlate", BuffID_BerserkersPlate_MainPassive, (id, hero) => new BerserkersPlatePassive(id, hero)),
        new("ThornPendulum", BuffID_ThornPendulum_MainPassive, (id, hero) => new ThornPendulumPassive(id, hero)),
        new("PadosiumSeed", BuffID_Padosium_MainPassive, (id, hero) => new PadosiumSeedPassive(id, hero)),
        new("EmperorWarfare", BuffID_EmperorWarfare_MainPassive, (id, hero) => new EmperorWarfarePassive(id, hero)),
        new("FrostAegis", BuffID_FrostAegis_MainPassive, (id, hero) => new FrostAegisPassive(id, hero)),
        new("LunaticSoul", BuffID_LunaticSoul_MainPassive, (id, hero) => new LunaticSoulPassive(id, hero)),
        new("MoonFace", BuffID_MoonFace_MainPassive, (id, hero) => new MoonFacePassive(id, hero)),
        new("ShieldofPazadin", BuffID_ShieldofPazadin, (id, hero) => new CriticalDefenseDamageBuff(id, hero, 20, Permanent)),
        new("SolarisCape", BuffID_SolarisCape_MainPassive, (id, hero) => new SolarisCapePassive(id, hero)),
        new("AzcarChain", BuffID_AzcarChain_MainPassive, (id, hero) => new AzcarChainPassive(id, hero)),
        new("WingofReservation", BuffID_WingOfReservation_MainPassive, (id, hero) => new WingOfReservationPassive(id, hero)),
        new("PandoraLegacy", BuffID_PandoraLegacy_MainPassive, (id, hero) => new PandoraLegacyPassive(id, hero)),
        new("ChaoticGuard", BuffID_ChaoticGuard_MainPassive, (id, hero) => new ChaoticGuardPassive(id, hero)),

        // Movement
        new("Boots", BuffID_Boots_Speed, (id, hero) => MoveSpeedBuff.ByAmount(id, hero, 30, Permanent)),
        new("BootsofSpeed", BuffID_BootsofSpeed_MainPassive, (id, hero) => new BootsOfSpeedPassive(id, hero)),
        new("EmbedsMadness", BuffID_EmbedsMadness_Speed, (id, hero) => MoveSpeedBuff.ByAmount(id, hero, 60, Permanent)),
        new("PlenteousCloak", BuffID_PlenteousCloak_Speed, (id, hero) => MoveSpeedBuff.ByAmount(id, hero, 60, Permanent)),
        new("PlenteousCloak", BuffID_PlenteousCloak_Passive, (id, hero) => new ResistanceBuff(id, hero, 35, Permanent)),
        new("SilverPlates", BuffID_SilverPlates_MainPassive, (id, hero) => new SilverPlatesPassive(id, hero)),
        new("SpikeofSwiftness", BuffID_SpikeofSwiftness_Speed, (id, hero) => MoveSpeedBuff.ByAmount(id, hero, 60, Permanent)),
        new("SpikeofSwiftness", BuffID_SpikeofSwiftness_Passive, (id, hero) => new MagicalDefensePiercingBuff(id, hero, 70, 0, Permanent)),
        new("SpiritofValkyrie", BuffID_SpiritofValkyrie_Speed, (id, hero) => MoveSpeedBuff.ByAmount(id, hero, 60, Permanent)),

        // Jungle
        new("CureCalling", BuffID_CureCallingBuff, (id, hero) => new DealMoreDamageToJungleBuff(id, hero)),
        new("CureCalling", BuffID_Jungle_StackBuff, (id, hero) => new CureCallingPassiveBuff(id, hero)),
        new("FireCalling", BuffID_FireCallingBuff, (id, hero) => new DealMoreDamageToJungleBuff(id, hero)),
        new("FireCalling", BuffID_Jungle_StackBuff, (id, hero) => new FireCallingPassiveBuff(id, hero)),
        new("ThunderCalling", BuffID_ThunderCallingBuff, (id, hero) => new DealMoreDamageToJungleBuff(id, hero)),
        new("ThunderCalling", BuffID_Jungle_StackBuff, (id, hero) => new ThunderCallingPassiveBuff(id, hero)),
    ];

    /// <summary>
    /// Walks the whole table and returns the matches in table order: "PlenteousCloak" gives the
    /// speed row, then the resistance row. The comparison is exact and minds case, so
    /// "plenteouscloak" finds nothing. A null or unknown class yields an empty array, never null,
    /// and a caller can loop over it without a check. A misspelt class therefore raises no error;
    /// the item just has no passive. The array is new on each call, so changing it leaves the table
    /// as it was.
    /// </summary>
    public static PassiveRow[] Of(string? itemClass) => Array.FindAll(rows, row => row.ItemClass == itemClass);
}
