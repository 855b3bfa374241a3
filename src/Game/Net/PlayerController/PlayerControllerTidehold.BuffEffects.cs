/*
 * Shows what befalls this controller's hero: jungle buffs, haste trails, glowing daggers, battle
 * spells and the mini-boss's landing. The server's calls arrive in the Rpc methods, which put an
 * effect on the hero with Wear or leave it at a place with Leave; without a hero nothing is shown.
 * Effects that replace one another are ended by their path before the next is put on. Two fields
 * last from call to call: isDaggerCharged, which decides whether blue follows when the golden
 * daggers end, and speedTrail, the last haste.
 */
using Tidehold.Game.Backend.Assets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Effects of buffs, fountains, battle spells and the mini-boss.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// Both in seconds: how long after the upgrade the trail starts, and how long it flies.
    /// </summary>
    const float SmiteTrailDelay = 2, SmiteTrailSeconds = 1.1f;
    /// <summary>
    /// The distance at which a beam part keeps a length scale of 1, and the share of the distance
    /// by which it is moved forward.
    /// </summary>
    const float BeamLength = 105, BeamShift = 6f / 35;

    /// <summary>Orca: the next hit is a charged one.</summary>
    bool isDaggerCharged;

    /// <summary>A new haste takes the place of the last one.</summary>
    SceneObject? speedTrail;

    /// <summary>It warns until the mini-boss has landed.</summary>
    [Rpc(IsKept = true)]
    void MiniBossAoeAlertVFX(Vector3 pos) => hero?.Leave(MiniBossAoeAlertVfxPrefabPath, pos, SummonSeconds + MiniBoss.LeapSeconds - CallAge);

    /// <summary>
    /// The 4 seconds count from the call, not from its arrival: played 1.5 seconds late, the totem
    /// stays for 2.5. The number stands by itself and doesn't follow SummonSeconds, unlike the
    /// duration of the area warning.
    /// </summary>
    [Rpc(IsKept = true)]
    void MiniBossTotemAlertVFX(Vector3 pos) => hero?.Leave(MiniBossTotemSpawnPrefabPath, pos, 4 - CallAge);

    [Rpc]
    void MiniBossCastingAlertVFX(Vector3 pos) => Run(WaitForCastingMiniVfx(pos));

    /// <summary>The blow that the hero lands on somebody, turned the way it went.</summary>
    [Rpc]
    void SpawnHitVFX(SceneObject? pos)
    {
        if (pos == null || hero?.vfxHitParticle is not { } hit) return;
        var made = Scene.Create(hit);
        // Added to the position that the new object already has, not put in its place. A target
        // without a SetHitVFXPos is struck one unit above its own position.
        made.Position += pos.GetInChildren<SetHitVFXPos>()?.Object.Position ?? pos.Position + Vector3.UnitY;
        made.Forward = pos.Position - Object.Position;
        made.Get<VFXSubscriber>()?.Initialized(pos.Get<LivingEntity>());
        made.TakeSide(hero.fraction);
        ViewOf(made)?.IsMine = IsMine;
        made.RemoveAfter(2);
    }

    /// <summary>
    /// The effect is only stored here, for SpawnHitVFX to copy at each blow. If the asset manager
    /// is missing, null is stored and the blows show nothing.
    /// </summary>
    [Rpc(IsKept = true)]
    void UpdateHeroHitVfx(string path) => hero?.vfxHitParticle = AssetManager.instance?.GetVFXGameObject(path);

    [Rpc(IsKept = true)]
    void CreateOrcaBlueDaggerBuffVFX()
    {
        isDaggerCharged = true;
        // Gold goes before blue: while the golden daggers glow, the charge is only noted, and
        // RemoveOrcaGoldenDaggerBuff lights the blue ones later. Without a hero the comparison is
        // null == false, which doesn't hold, so nothing is lit.
        if (hero?.Wears(orcaGoldenDaggerPassiveVFXPath) == false) LightDaggers(orcaBlueDaggerPassiveVFXPath);
    }

    [Rpc(IsKept = true)]
    void RemoveOrcaBlueDaggerBuff() => isDaggerCharged = false;

    [Rpc(IsKept = true)]
    void CreateOrcaGoldenDaggerBuffVFX() => LightDaggers(orcaGoldenDaggerPassiveVFXPath);

    [Rpc(IsKept = true)]
    void RemoveOrcaGoldenDaggerBuff()
    {
        if (isDaggerCharged) LightDaggers(orcaBlueDaggerPassiveVFXPath);
    }

    [Rpc(IsKept = true)]
    void CreateRedBuffVFX() => WearJungleBuff(redBuffVfxPrefabPath, BuffID_Red, blueBuffVfxPrefabPath, BuffID_Blue);

    [Rpc(IsKept = true)]
    void CreateBlueBuffVFX() => WearJungleBuff(blueBuffVfxPrefabPath, BuffID_Blue, redBuffVfxPrefabPath, BuffID_Red);

    [Rpc]
    void RecoveryVFXFountain() => hero?.Wear(recoveryVfxPrefabPath, 1);

    [Rpc]
    void PurifyVFX()
    {
        if (hero is not { } unit) return;
        unit.Wear(purifyVfxPrefabPath, 1);
        unit.netController?.Mark(ModelMarks.Frozen, isOn: false);
        Run(unit.MarkFor(ModelMarks.Purified, 1));
    }

    [Rpc]
    void SmiteVFX(SceneObject? targetPos)
    {
        if (targetPos != null) hero?.Leave(smiteVfxPrefabPath, targetPos.Position, 2);
    }

    [Rpc]
    void SmiteNewVFX(SceneObject? targetPos, string furiosmentName)
    {
        if (targetPos != null && EffectsOfCalling(furiosmentName) is var (strike, _)) hero?.Leave(strike, targetPos.Position, 2);
    }

    /// <summary>Only the owner sees his spell grow.</summary>
    [Rpc]
    void SmiteUpgradeVFX(string furiousmentName)
    {
        if (!IsMine || EffectsOfCalling(furiousmentName) is not var (_, upgrade)) return;
        hero?.Wear(upgrade, 5);
        After(SmiteTrailDelay, () =>
        {
            // The button is looked up when the delay is over, since the HUD may have come or gone
            // meanwhile. Without one there is no trail.
            if (Hud?.SpellPosition is { } button)
                UnitEffects.Show(smiteUpgradeTrailVfxPrefabPath, parent: null, host: null)?.Add(new ForcedFieldTargetor(Object, button, SmiteTrailSeconds, isTowardsHero: false));
        });
    }

    [Rpc(IsKept = true)]
    void SpeedFountainVFX([Lifetime] float duration)
    {
        // Ended first, so that a repeated call renews the trail instead of laying a second one
        // over it.
        hero?.EndEffects(speedFountainVfxPrefabPath);
        hero?.Wear(speedFountainVfxPrefabPath, duration);
    }

    [Rpc(IsKept = true)]
    void SpeedVFX([Lifetime] float duration)
    {
        hero?.EndEffects(speedFountainVfxPrefabPath);
        // This one is removed through its handle, not by its path, so speedTrail must hold the
        // newest trail after each call.
        speedTrail?.Remove();
        speedTrail = hero?.Wear(speedVfxPrefabPath, duration);
    }

    /// <summary>Orca's daggers glow in one colour at a time.</summary>
    void LightDaggers(string path)
    {
        hero?.EndEffects(orcaGoldenDaggerPassiveVFXPath);
        hero?.EndEffects(orcaBlueDaggerPassiveVFXPath);
        hero?.WearAt<SetHandVfxPos>(path);
    }

    /// <summary>
    /// Gives null for a spell without effects of its own. The callers' tuple patterns don't match
    /// null, so they show nothing; a new calling spell needs its arm here.
    /// </summary>
    static (string Strike, string Upgrade)? EffectsOfCalling(string spellName) => spellName switch
    {
        BattleSpells.FireCalling => (smiteRedNewVfxPrefabPath, smiteRedUpgradeVfxPrefabPath),
        BattleSpells.ThunderCalling => (smiteBlueNewVfxPrefabPath, smiteBlueUpgradeVfxPrefabPath),
        BattleSpells.CureCalling => (smiteGreenNewVfxPrefabPath, smiteGreenUpgradeVfxPrefabPath),
        _ => null,
    };

    /// <summary>With both buffs, the red effect always comes first, in whichever order they were won.</summary>
    void WearJungleBuff(string path, int id, string otherPath, int otherId)
    {
        if (hero is not { } unit) return;
        // The order can only be had by starting again. If blue is worn and red is won, blue is
        // ended, then red and blue are put on in turn.
        if (unit.GetBuffByID(otherId) != null)
        {
            unit.EndEffects(otherPath);
            Follow(redBuffVfxPrefabPath);
            Follow(blueBuffVfxPrefabPath);
            return;
        }
        // The same buff won again: its old effect goes, so that it isn't worn twice.
        if (unit.GetBuffByID(id) != null) unit.EndEffects(path);
        Follow(path);

        void Follow(string name) => unit.Wear(name)?.Detach(follow: Object);
    }

    /// <summary>A beam from the hero to the place where the mini-boss will land.</summary>
    IEnumerator<Wait> WaitForCastingMiniVfx(Vector3 pos)
    {
        yield return Wait.Seconds(0.25f);
        // The hero may have gone during the wait, so he is asked for again, and the distance is
        // measured from where he stands now.
        if (hero?.Wear(MiniBossCastingVfxPrefabPath, 1.5f) is not { } beam) yield break;
        var distance = Vector3.Distance(Object.Position, pos);
        foreach (var part in beam.Children)
        {
            var isTwist = part.Name.Contains("Beam_Twist");
            if (!isTwist && !part.Name.Contains("Beam_Pillar")) continue;
            var width = isTwist ? 0.055f : 1;
            // For a landing 21 units away the length scale is 21 / 105 = 0.2 and the shift 21 * 6
            // / 35 = 3.6 units. The shift follows the hero's facing; pos gives only the distance.
            part.LocalScale = new Vector3(width, distance / BeamLength, width);
            part.Position += Object.Forward * (distance * BeamShift);
        }
    }
}
