/*
 * Maps buff ids to the effect and portrait that BuffLook starts and ends for them. Three tables of
 * rows are merged into one frozen dictionary when the type is initialized, and Of reads from it.
 * Ids in one row share one look object, and BuffLook.End compares looks by reference, so the
 * effect stays while another buff of the same row is held. An id that stands in two rows takes the
 * look of the later one.
 */
using System.Collections.Frozen;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The looks of buffs by id, so that the general buffs know no hero and no item.</summary>
public static class BuffLooks
{
    /// <summary>
    /// Static initializers run from top to bottom, so these two must stay above the tables that use
    /// them, and the tables above ById; moved below, they would still be null when read.
    /// </summary>
    static readonly BuffLook Countdown = new() { Portrait = BuffPortrait.Countdown }, Active = new() { Portrait = BuffPortrait.Active };

    /// <summary>
    /// Recovery and Sprint both name Countdown but stand in separate rows, so each gets its own
    /// copy. With one shared object, a Recovery that ended during a Sprint would find its look
    /// still in use and leave its portrait standing.
    /// </summary>
    static readonly (int[] Ids, BuffLook Look)[] Spells =
    [
        ([BuffID_Recovery_RecoveryHpBuff], Countdown),
        ([BuffID_Sprint_MoveSpeedUpBuff], Countdown),
        ([BuffID_Roar_ResistanceUpBuff], Active),
    ];

    /// <summary>
    /// Put ids in one row only if they show the same thing. Of Axolt's two slows, the first to end
    /// leaves the effect alone, and the last one hides it.
    /// </summary>
    static readonly (int[] Ids, BuffLook Look)[] Heroes =
    [
        ([BuffID_Axolt_Skill1_MoveSpeedUpBuff], Countdown),
        ([BuffID_Axolt_Skill1_DamageShieldBuff], BuffLook.Worn(axoltSkill1VfxPrefabPath, seconds: 4)),
        ([BuffID_Axolt_Skill2_SlowDebuff, BuffID_Axolt_SkillUltimate_SlowDebuff], new()
        {
            Show = unit => unit.netController?.RpcAxoltSlowDebuffVfx(),
            Hide = BuffLook.Ending(axoltSlowVfxPrefabPath),
        }),
        ([BuffID_Bullock_Skill2BuffAttackSpeedUp], new()
        {
            Show = unit => unit.Player?.RpcBullockSkill2OnLeftHand(),
            Hide = BuffLook.Ending(bullockSkill2Set2VfxPrefabPath),
        }),
        ([BuffID_Derade_Passive_MovementSpeedUp], BuffLook.Worn(deradePassiveVfxPrefabPath) with { Portrait = BuffPortrait.Lit }),
        ([BuffID_Derade_Skill1BuffBonusDamage], Active),
        ([BuffID_Derade_Skill2BuffMoveSpeedUp], Active),
        ([BuffID_Derade_Skill2BuffAttackSpeedUp], Active with
        {
            Show = unit =>
            {
                // Two effects start here under two names, so Hide has to join two endings; adding
                // delegates calls both, in order.
                unit.Player?.RpcHeroSpawnVfxOnHand(deradeSkill2Buff);
                unit.Player?.RpcHeroSpawnVfxOnWeapon(deradeSkill2BuffGun);
            },
            Hide = BuffLook.Ending(deradeSkill2Buff) + BuffLook.Ending(deradeSkill2BuffGun),
        }),
        ([BuffID_Orca_GoldenDagger], Active with
        {
            Show = unit => unit.Player?.RpcCreateOrcaGoldenDaggerBuffVFX(),
            Hide = BuffLook.Ending(orcaGoldenDaggerPassiveVFXPath) + (static unit =>
            {
                // The effect is ended for a dead owner too, but this further call goes out only
                // while the owner lives.
                if (!unit.IsDead) unit.Player?.RpcRemoveOrcaGoldenDaggerBuff();
            }),
        }),
        ([BuffID_Orca_UltimateSkill_MovSpeedPre], BuffLook.Worn(orcaUltimateVfxPrefabPath)),
        ([BuffID_Tazia_Skill1DamageBuff], Countdown with
        {
            Show = unit => unit.Player?.RpcHeroSpawnVfxOnWeapon(taziaSKill1AxeVfxPrefabPath),
            Hide = BuffLook.Ending(taziaSKill1AxeVfxPrefabPath),
        }),
        ([BuffID_Orca_SlowDebuff, BuffID_Orca_Skill2Slow], new()
        {
            Show = unit => unit.netController?.RpcOrcaSlowDebuffVfx(),
            Hide = BuffLook.Ending(orcaSlowDebuffVfxPrefabPath),
        }),
        ([BuffID_Tazia_Skill1DamageShield1, BuffID_Tazia_Skill1DamageShield2, BuffID_Tazia_Skill1DamageShield3, BuffID_Tazia_Skill1DamageShieldWithPassive],
            BuffLook.Worn(taziaAuraShieldVfxPrefabPath, seconds: 2) with
            {
                Hide = null,
                Portrait = BuffPortrait.Countdown,
                PortraitId = BuffID_Tazia_Skill1DamageShield1,
            }),
        ([BuffID_Zezi_Skill2DamageShield1, BuffID_Zezi_Skill2DamageShield2, BuffID_Zezi_Skill2DamageShield3], new()
        {
            Show = unit => unit.Player?.RpcZeziSkill2ShieldVfx(),
            Hide = BuffLook.Ending(zeziSkill2ShieldVfxPrefabPath) + (unit => unit.Player?.RpcZeziSkill2ShieldBoomVfx()),
            Portrait = BuffPortrait.Countdown,
            PortraitId = BuffID_Zezi_Skill2DamageShield1,
        }),
    ];

    static readonly (int[] Ids, BuffLook Look)[] Items =
    [
        ([BuffID_SmallDragon_MoveSpeed], BuffLook.Worn(bootsOfSpeedVfxPrefabPath)),
        ([BuffID_PandoraLegacy_SlowDebuff], new()
        {
            Show = unit => unit.netController?.RpcPandoraLegacyVFX(),
            Hide = BuffLook.Ending(pandoraLegacyVfxPrefabPath),
        }),
        ([BuffID_SteadyPierce_SlowDebuff], new()
        {
            Show = unit => unit.netController?.RpcSteadyPierceVFX(),
            Hide = BuffLook.Ending(steadyPierceVfxPrefabPath),
        }),
    ];

    // Each row gets a look of its own, since rows are told apart by their look's identity.
    static readonly FrozenDictionary<int, BuffLook> ById = Spells.Concat(Heroes).Concat(Items)
        .Select(row => (row.Ids, Look: row.Look with { }))
        .SelectMany(row => row.Ids, (row, id) => KeyValuePair.Create(id, row.Look))
        .ToFrozenDictionary();

    /// <summary>
    /// Gives null for an id without a row. Null is never the same reference as a look, so such
    /// buffs don't keep another buff's effect alive in BuffLook.End.
    /// </summary>
    public static BuffLook? Of(int buffID) => ById.GetValueOrDefault(buffID);

    /// <summary>The fire of a burn.</summary>
    public static string FireOf(int buffID) => buffID switch
    {
        BuffID_ImperialFang_BurnDebuff => imperialFangVfxPrefabPath,
        BuffID_FireBall_BurnDebuff => burntVfxPrefabPath,
        BuffID_DragonFire => burntDragonVfxPrefabPath,
        _ => burntNormalVfxPrefabPath,
    };
}
