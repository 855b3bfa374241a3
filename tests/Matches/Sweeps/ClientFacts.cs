/*
 * Turns the state of a client into lines of text, so that two clients can be compared as sets.
 * Collect takes the spawned objects that aren't private, puts name and net id before what Of tells
 * of them, and adds the lines of the interface. It reads the current peer and its instances, so it
 * has to run inside a peer, as ReturnSweep does. That sweep looks twice and compares what held
 * both times with what the other client showed at least once, so a value that changes between the
 * looks does no harm.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Net;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests.Sweeps;

/// <summary>What the running client knows and shows of its match, a line for each fact.</summary>
static class ClientFacts
{
    public static HashSet<string> Collect() =>
    [
        .. Peer.Current.Network.Client!.Spawned.Values.Where(spawned => !spawned.IsPrivate)
            .SelectMany(spawned => Of(spawned.Object).Select(fact => $"{spawned.Object.Name} {spawned.NetId} {fact}")),
        .. OfInterface(BtnControllerInGame.instance!),
    ];

    static IEnumerable<string> Of(SceneObject spawned)
    {
        // Gives even an object without further facts a line, so that its absence on the other
        // client is noticed.
        yield return "exists";
        if (spawned.Get<BaseEntity>() is { } entity) yield return $"is {entity.fraction}";
        if (spawned.Get<LivingEntity>() is not { } unit)
        {
            // A shot is over before anybody has looked.
            if (spawned.Get<AttackEntity>() != null) yield break;
            // What is neither unit nor shot is told by its lasting effects alone.
            var effects = new List<EffectView>();
            spawned.GetInChildren(effects);
            foreach (var effect in effects.Where(IsLasting)) yield return $"shows {effect.Recipe.Name} as {effect.Side}";
            yield break;
        }
        yield return $"is dead: {unit.IsDead}";
        if (unit is Tower) yield return $"has fallen: {unit.anim is { State.Interrupts: true }}, stands as {spawned.GetInChildren<ModelView>()?.Side}";
        // Of a dead unit nothing more is compared, but a dead hero keeps his level, items and
        // skills.
        if (unit.IsDead && unit is not HeroBase) yield break;

        // Rounded to whole numbers, so 80.1 and 80.3 health make the same line.
        yield return $"has {unit.Health:0} health, {unit.DamageShield:0} and {unit.MagicShield:0} shield";
        yield return $"is seen: {unit.isSeen}, a target: {unit.IsCanTargeted}";
        foreach (var buff in unit.appliedBuff) yield return $"holds buff {buff.buffID}, active: {buff.isActive}";
        // Of timed effects only the latest is replayed.
        foreach (var same in LastingEffectsOf(unit).GroupBy(effect => effect.Recipe.Name))
            yield return $"wears {same.Key}, {same.Count(effect => effect.Object.GetInParents<VFXSubscriber>()?.Object.HasLifetime == false)} for good";
        // The stun bar runs down with time, so only whether it is above zero is told.
        if (unit.gameUI?.Get<UILivingEntity>() is { } bars)
            yield return $"has signs {bars.stunStatusIcon.IsShown} {bars.lethalityStatusIcon.IsShown} {bars.piercingStatusIcon.IsShown} "
                + $"{bars.hiddenStatusIcon.IsShown} {bars.healReductionStatusIcon.IsShown}, stun bar {bars.stunBar > 0}, gauge {bars.passiveGauge}";
        if (unit is not HeroBase hero) yield break;

        yield return $"is level {hero.entityLevel} with {hero.Mana:0} mana and {hero.spellName}, {hero.kill}/{hero.dead}/{hero.assist}";
        yield return $"hides its bars: {hero.isHideUIHp}, recalls: {hero.isPrepareWarping}, walks at {hero.agent!.Speed}";
        yield return $"has {hero.GetCalculatedStats(StatsType.physicalDamage)} attack and {hero.GetCalculatedStats(StatsType.maxHealth)} health at most";
        // Joined in the order of the list, so the same items in another order count as a
        // difference.
        yield return $"has items {string.Join(", ", hero.items.Select(item => item.itemName))}";
        yield return $"shows behind scenery: {hero.netController!.sks.Any(view => view.ShowsBehindScenery)}";
        yield return $"has skills {hero.skill1.skillLevel} {hero.skill2.skillLevel} {hero.skillUltimate.skillLevel}";
    }

    static IEnumerable<string> OfInterface(BtnControllerInGame hud)
    {
        yield return $"can use {hud.canUseSkill1} {hud.canUseSkill2} {hud.canUseUltimate} {hud.canUseSpellSelected} {hud.canUseItem} {hud.canUseMiniBoss}";
        // Remaining ticks differ between clients that are some frames apart, so they are cut down
        // to yes or no.
        yield return $"is blocked: {hud.blockSkillDurationTick > 0}, casts: {hud.castingTick > 0}, may walk: {PlayerControllerTidehold.instance!.MayWalk}";
        foreach (var portrait in HeroInfoManager.instance!.Buffs) yield return $"portrait {portrait.buffID}, active: {portrait.isActive}, stack {portrait.stack}";
        // A name that no open screen has counts as not shown, the same as one that is inactive.
        foreach (var name in (string[])["alertLowHp", "deadOverlay", "hideObject"])
            yield return $"{name} shows: {Screens.Current!.Open.Any(screen => screen.Find(name) is { IsActive: true })}";
        // A missing, hidden or fully transparent marker is gone either way. Otherwise the line
        // holds the fill of its health bar, 0.5 as 0.50, or nothing if it has no such image.
        foreach (var (name, marker) in MinimapManager.instance!.MarkersByName)
            yield return $"minimap {name}: {(marker is { IsShown: true, Opacity: > 0 } ? $"{marker.Find<Image>("Hp")?.FillAmount:0.00}" : "gone")}";
    }

    /// <summary>But for those of its shots and of its animations, which nobody sends.</summary>
    static IEnumerable<EffectView> LastingEffectsOf(LivingEntity unit) => unit.vfxSubscribed
        .Select(worn => worn.Live()?.model?.Get<EffectView>()).OfType<EffectView>()
        .Where(effect => IsLasting(effect) && effect.Object.GetInParents<AttackEntity>() == null)
        .Where(effect => unit is not HeroBase || TestMatch.Data.Units[unit.entityName].Effects.All(row => row.Effect != effect.Recipe.Name));

    /// <summary>
    /// A passing effect may be over on one client and still run on the other, so it makes no fact.
    /// </summary>
    static bool IsLasting(EffectView effect) => effect is { IsRemoved: false, Recipe.Stays: true };
}
