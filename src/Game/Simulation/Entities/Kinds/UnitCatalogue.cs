/*
 * Loads every unit file into a dictionary by name, then the waves, and reports mistakes in the
 * content as it goes. The constructor checks what the files can show by themselves; CheckEffects
 * and CheckSounds are separate calls because they need the finished effect and sound catalogues. A
 * reported unit is not taken out again, so a report doesn't mean that the unit is missing.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Sound;

namespace Tidehold.Game.Simulation;

/// <summary>All kinds of units with their numbers.</summary>
public sealed class UnitCatalogue
{
    const string Folder = "units";

    readonly Dictionary<string, UnitKind> kinds = [];

    public UnitCatalogue(ContentFolder content)
    {
        foreach (var file in content.Files(Folder))
        {
            // A file that yields no unit is skipped, so a wave that names its unit is reported
            // below as well.
            if (content.Read<UnitKind>(file) is not { } kind) continue;
            // The first file with a name keeps it; a later one is reported and still checked, but
            // never stored.
            if (!kinds.TryAdd(kind.Name, kind)) content.Report(file, "name", $"another unit is called '{kind.Name}' too");
            Check(content, file, kind);
        }
        const string waves = "waves.json";
        Waves = content.Read<WaveKind>(waves);
        // This has to follow the loop above, since a wave may name any unit. Without waves there
        // is nothing to go through.
        foreach (var name in Waves?.Units ?? [])
            if (!kinds.ContainsKey(name)) content.Report(waves, "units", $"no unit is called '{name}'");
    }

    public WaveKind? Waves { get; }
    public IReadOnlyCollection<UnitKind> All => kinds.Values;

    /// <summary>
    /// Code that asks for an unknown name gets an exception, not a report.
    /// </summary>
    public UnitKind this[string name] => kinds.GetValueOrDefault(name)
        ?? throw new KeyNotFoundException($"No unit is called '{name}'; add it to content/{Folder}.");

    /// <summary>Reports effects of shots and blows that the game hasn't got.</summary>
    public void CheckEffects(ContentFolder content, EffectCatalogue effects)
    {
        // Null stands for no effect and passes.
        foreach (var kind in All)
            foreach (var effect in (string?[])
                [
                    kind.Hit, .. kind.Swings, .. kind.EmpoweredSwings, .. kind.Effects.Select(row => row.Effect),
                    .. kind.Blows.Values.SelectMany(blow => new[] { blow.Effect, blow.Hit }),
                    .. kind.Shots.Values.SelectMany(shot => new[] { shot.Effect, shot.Hit }),
                ])
                if (effect != null && !effects.TryFind(effect, out _)) content.Report(Folder, kind.Name, $"there is no effect '{effect}'");
    }

    public void CheckSounds(ContentFolder content, SoundCatalogue sounds)
    {
        // The lookup uses the prefixed key, the message the text from the file: for "hit" it seeks
        // "Sounds/hit" but reports 'hit'.
        foreach (var kind in All)
            foreach (var (action, key) in kind.SoundKeys)
                if (sounds.Find(key) == null) content.Report(Folder, $"{kind.Name}.sounds.{action}", $"there is no sound '{kind.Sounds[action]}'");
    }

    static void Check(ContentFolder content, string file, UnitKind kind)
    {
        if (!Tags.OfUnits.Contains(kind.Tag)) content.Report(file, "tag", $"is one of {string.Join(", ", Tags.OfUnits)}, not '{kind.Tag}'");
        var isTower = kind.Tag == Tags.Tower;
        if (isTower && kind.DetectionDistance != null) content.Report(file, "detectionDistance", "does nothing here: a tower notices whom it can reach");
        if (!isTower && kind.DetectionDistance == null) content.Report(file, "detectionDistance", "is missing");
        // A unit without a kit gets an empty list, for which All is true, so each of its effect
        // rows is reported.
        var actions = HeroKits.Find(kind.Name)?.Actions.States ?? [];
        foreach (var row in kind.Effects)
            if (actions.All(state => state.Name != row.Action)) content.Report(file, "effects", $"{kind.Name} has no action '{row.Action}'");
        // Every stat must be written out, even one that is 0; each missing one gets its own
        // report.
        foreach (var slot in Enum.GetValues<StatsType>())
            if (!kind.Stats.ContainsKey(slot)) content.Report(file, $"stats.{slot}", "is missing");
        if (kind.AttackType == AttackType.Range && !kind.Shots.ContainsKey(nameof(LivingEntity.attackEntityPrefab)))
            content.Report(file, $"shots.{nameof(LivingEntity.attackEntityPrefab)}", "is missing: a ranged unit needs its shot");
        if (kind.StatsUpOnLevelUp.ContainsKey(StatsType.health) || kind.StatsUpOnLevelUp.ContainsKey(StatsType.mana))
            content.Report(file, "statsUpOnLevelUp", "health and mana follow their maximum; growing here, they would wake the dead");
    }
}
