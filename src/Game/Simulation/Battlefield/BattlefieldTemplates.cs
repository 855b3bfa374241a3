/*
 * Makes the templates for everything that the battlefield spawns, once, from the unit catalogue.
 * The constructor fills a table by kind and side and gathers the shots of those kinds; the builder
 * then looks templates up while it builds a scene. Register must hand the same templates to a
 * peer's NetTemplates.
 */
using Tidehold.Engine.Ground;
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>What is spawned on the battlefield. Units come in two of each, one for either side.</summary>
public sealed class BattlefieldTemplates
{
    const float HealStoneReach = 0.9f;

    readonly Dictionary<(string Kind, Fraction Side), Template> units = [];
    readonly List<Template> shots = [];
    /// <summary>
    /// WindShieldOf uses the side's number as the index, so Blue has to be 0 and Red 1.
    /// </summary>
    readonly Template[] windShields = [MakeWindShield(Fraction.Blue), MakeWindShield(Fraction.Red)];

    public BattlefieldTemplates(UnitCatalogue kinds)
    {
        // A wave may list a kind several times; Distinct keeps its shots from being added once for
        // each repeat.
        foreach (var minion in kinds.Waves!.Units.Distinct()) Add<Minion>(kinds[minion]);
        // Only these tiers have templates, so a map tower of another tier makes the indexer throw.
        foreach (var tier in (int[])[1, 2, 3]) Add<Tower>(kinds[TowerOf(tier)], TowerActions.Tower);
        Add<Nexus>(kinds["Nexus"], TowerActions.Nexus, static made => made.Add<NexusDestroyVfx>());
        Add<FountainGuardian>(kinds["FountainGuardian"], TowerActions.Tower);
        Jungle = new JungleTemplates(kinds);
    }

    public JungleTemplates Jungle { get; }

    public Template HealStone { get; } = new("HealStone", static made =>
    {
        made.Add<NetObject>();
        made.Add(new Collider(Shape.Disc(HealStoneReach), ColliderKind.Trigger));
        made.Add(new ModelView { Model = "heal-stone" });
        made.Add<HealStoneManager>();
    });

    /// <summary>
    /// Throws for a kind that the constructor didn't add, and for any side but Blue and Red.
    /// </summary>
    public Template this[string kind, Fraction side] => units[(kind, side)];

    /// <summary>What a client pools: one wave of minions for each lane.</summary>
    public IEnumerable<PoolingData> WavesOf(WaveKind waves) =>
        from kind in waves.Units.CountBy(static unit => unit)
        from side in (Fraction[])[Fraction.Blue, Fraction.Red]
        select new PoolingData(units[(kind.Key, side)].Name, kind.Value * 3);

    public Template WindShieldOf(Fraction side) => windShields[(int)side];

    public static string TowerOf(int tier) => $"TowerTier{tier}";

    /// <summary>Lets a peer spawn them, or instantiate their replicas.</summary>
    public void Register(NetTemplates known)
    {
        // Takes in each group in turn; a new kind of template that is kept outside these groups
        // has to be added here too.
        foreach (var unit in units.Values) known.Add(unit);
        foreach (var shot in shots) known.Add(shot);
        foreach (var template in Jungle.All) known.Add(template);
        known.Add(HealStone);
        foreach (var shield in windShields) known.Add(shield);
    }

    static Template MakeWindShield(Fraction side) => new($"{side} WindShield", made =>
    {
        made.Add<NetObject>();
        FractionStructureManager.Dress(made, "wind-shield", side);
    });

    /// <summary>
    /// Stores the unit under kind.Name, so that name must equal the one used for lookups.
    /// </summary>
    void Add<T>(UnitKind kind, ActionSet? actions = null, Action<SceneObject>? more = null) where T : LivingEntity, new()
    {
        foreach (var side in (Fraction[])[Fraction.Blue, Fraction.Red])
            units[(kind.Name, side)] = UnitTemplates.Of<T>(kind, side, actions, (made, _) => more?.Invoke(made));
        // Shots are made once for each kind, outside the loop, because their templates have no
        // side.
        shots.AddRange(kind.Shots.Keys.Select(shot => UnitTemplates.OfShot(kind, shot)));
    }
}
