/*
 * Stages a whole fight from tables and repeats it in rounds of equal length. Show first makes all
 * units, keeping their views and entities by model name, and then sets a cue for each worn, placed
 * and flying effect and each blow. A cue builds its effect anew in every round, puts it in place
 * and has it removed by itself. Worn effects and blows must name a model from the table of units,
 * because their lookups throw otherwise, while effects the catalogue lacks are left out.
 */
using Tidehold.Engine.Effects;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>A team fight in a lane, with what seventeen effects look like together; over and over.</summary>
static class Fight
{
    /// <summary>The second in which the fight is at its thickest.</summary>
    public const float Climax = 2;

    /// <summary>Where its tower stands, from the middle.</summary>
    public static readonly Vector3 Tower = new(-6.5f, 0, 2);

    /// <summary>
    /// The length of a round in seconds, used for the repeats, for the life of effects that stay
    /// and for the length of the stage. Starts in the tables are counted within it.
    /// </summary>
    const float Round = 3.2f;

    /// <summary>
    /// Static fields are set in the order they are written, so this table must stay below Tower, or
    /// the tower would stand at zero. The order of rows matters as well: a row's index decides the
    /// health of units that are not heroes.
    /// </summary>
    static readonly (string Model, float X, float Z, float Yaw, string Pose, ViewSide Side)[] units =
    [
        ("Tazia", 1.2f, -2.2f, 67, "attack", ViewSide.Own), ("Derade", -5.6f, -3.9f, 71, "attack", ViewSide.Own),
        ("Axolt", -2.2f, 1.2f, 88, "cast", ViewSide.Own), ("Zezi", -8.4f, -0.2f, 100, "cast", ViewSide.Own),
        ("Orca", 4.3f, -1.2f, -108, "attack", ViewSide.Enemy), ("Bullock", 8.2f, 2.6f, -120, "cast", ViewSide.Enemy),
        ("Yano", -3.4f, -6.1f, 30, "attack", ViewSide.Enemy),
        ("minion-melee", 1, 1.2f, 84, "attack", ViewSide.Own), ("minion-melee", 0.4f, 3, 90, "attack", ViewSide.Own),
        ("minion-melee", 2.2f, -4.6f, 72, "run", ViewSide.Own), ("minion-ranged", -3, -1.4f, 71, "attack", ViewSide.Own),
        ("minion-ranged", -3.7f, 3, 97, "idle", ViewSide.Own), ("minion-cannon", -6.2f, -1.2f, 83, "attack", ViewSide.Own),
        ("minion-melee", 2.7f, 1.5f, -100, "attack", ViewSide.Enemy), ("minion-melee", 2.5f, 3.4f, -100, "attack", ViewSide.Enemy),
        ("minion-melee", 4.4f, -3.9f, -108, "attack", ViewSide.Enemy), ("minion-ranged", 6.3f, -0.9f, -82, "attack", ViewSide.Enemy),
        ("minion-ranged", 6, 1, -99, "idle", ViewSide.Enemy), ("minion-super", 6.4f, 4.6f, -104, "run", ViewSide.Enemy),
        ("tower", Tower.X, Tower.Z, 180, "idle", ViewSide.Own),
    ];

    /// <summary>On a unit, at one of its named places if told.</summary>
    static readonly (string Effect, string Unit, string? Anchor, float Start)[] worn =
    [
        ("Axe_Aura_Tazia", "Tazia", "weapon", 0.2f), ("Ring Of Fire vfx", "Tazia", null, 0.2f), ("Skill1_Axolt_Barrier", "Axolt", null, 0.2f),
        ("Orb_Zezi", "Zezi", "weapon", 0.2f), ("OrcaBlueDaggerPassiveVFX", "Orca", "weapon", 0.2f), ("Ulti_Aura_Bullock", "Bullock", null, 0.35f),
        ("Tazia_Skill1_Slash_1", "Tazia", null, 1.83f), ("Hit_Tazia", "Orca", "hit", 1.88f), ("Attack_Yano_1", "Yano", null, 1.86f),
        ("Derade_Muzzle", "Derade", "weapon", 1.93f),
    ];

    /// <summary>
    /// Positions are counted from the middle of the fight, not from a unit.
    /// </summary>
    static readonly (string Effect, float X, float Y, float Z, float Start, ViewSide Side)[] placed =
    [
        ("Zezi_Ultimate", 8, 0, 2.5f, 0.6f, ViewSide.Own), ("Casting_Ultimate_Bullock", -5.4f, 0, -2.6f, 0.35f, ViewSide.Enemy),
        ("Hit_Tower", 2.7f, 1, 1.5f, 1.9f, ViewSide.Own),
    ];

    /// <summary>
    /// Start and speed decide where a flight is at Climax. Counting from its start at 1.76, the
    /// first one has 0.24 seconds at speed 19 and covers 4.56 of its 8.99 units, about half the
    /// way.
    /// </summary>
    static readonly (string Effect, Vector3 From, Vector3 To, float Speed, float Start, ViewSide Side)[] flying =
    [
        ("BulletSkill1Vfx", new(-3.6f, 1.4f, -3.2f), new(5, 1.2f, -0.6f), 19, 1.76f, ViewSide.Own),
        ("Shot_Minion", new(-3, 1.1f, -1.4f), new(6, 1, -0.9f), 11, 1.7f, ViewSide.Own),
        ("Shot_Minion", new(6.3f, 1.1f, -0.9f), new(0, 1, 0), 11, 1.72f, ViewSide.Enemy),
        ("Shot_Tower", new(-6.5f, 4.6f, 0.5f), new(2.5f, 1, 3.4f), 16, 1.66f, ViewSide.Own),
    ];

    /// <summary>What everybody wears when it gets crowded.</summary>
    static readonly string[] auras = ["Ring Of Fire vfx", "Crown of King Vurereviz vfx", "Tidelan_Striker_Orb", "RedBuff", "Immortal Scythe vfx"];

    /// <summary>What the player is told, by unit.</summary>
    static readonly (string Unit, float Damage, DamageType Type, float Start)[] blows =
    [
        ("Orca", 348, DamageType.Normal_Critical_Physical_Damage, 1.88f), ("Orca", 96, DamageType.Skill_Magical_Damage, 1.7f),
        ("Bullock", 212, DamageType.Skill_Magical_Damage, 1.5f), ("Bullock", 38, DamageType.Overtime_Magical_Damage, 1.8f),
        ("Yano", 1340, DamageType.Normal_Physical_Damage, 1.75f), ("minion-super", 74, DamageType.Normal_True_Physical_Damage, 1.8f),
    ];

    /// <summary>
    /// A model missing here gets its health from its number in StateOf, in a cycle of four: number
    /// 8 has 1, number 9 has 0.78, 10 has 0.56 and 11 has 0.34. Such units have no mana, level or
    /// player.
    /// </summary>
    static readonly IReadOnlyDictionary<string, (float Health, float Mana, int Level, string Player)> states = new Dictionary<string, (float Health, float Mana, int Level, string Player)>
    {
        ["Tazia"] = (0.72f, 0.62f, 9, "Marlin"),
        ["Derade"] = (0.96f, 0.5f, 8, "Sola"),
        ["Axolt"] = (0.58f, 0.66f, 8, "Pip"),
        ["Zezi"] = (0.4f, 0.9f, 7, "Nerin"),
        ["Orca"] = (0.52f, 0.45f, 9, "Tarn"),
        ["Bullock"] = (0.88f, 0.6f, 10, "Grumm"),
        ["Yano"] = (0.61f, 0.3f, 14, "Vess"),
    };

    /// <summary>How a unit fares: heroes by name, others by their number.</summary>
    public static (float Health, float Mana, int Level, string Player) StateOf(string model, int number) =>
        states.GetValueOrDefault(model, (1 - number % 4 * 0.22f, 0, 0, ""));

    /// <param name="place">The middle of the fight.</param>
    public static void Show(GalleryStage stage, EffectCatalogue effects, Vector3 place, bool isCrowded)
    {
        // Models that occur more than once overwrite each other here, so a name such as
        // "minion-melee" leads to the last of them. Effects and blows can only be aimed reliably
        // at models that occur once.
        var views = new Dictionary<string, ModelView>();
        // Has to come before the first Add, because its constructor starts the server on which the
        // units are spawned.
        var match = new FightUnits(stage);
        var alive = new Dictionary<string, LivingEntity>();
        for (var i = 0; i < units.Length; i++)
        {
            var (model, x, z, yaw, pose, side) = units[i];
            var (health, mana, level, player) = StateOf(model, i);
            views[model] = stage.Show(model, place + new Vector3(x, 0, z), pose, yaw, side);
            alive[model] = match.Add(views[model], health, mana, level, player);
        }
        stage.Peer.Run(() =>
        {
            // The anchor is looked up when the cue fires, not now, and is made then if the unit
            // has none.
            foreach (var (effect, unit, anchor, start) in worn)
                Cue(views[unit].Object, start, effect, views[unit].Side, made => made.Parent = Anchor(views[unit].Object, anchor));
            // The tower only lends its object to carry the timers of effects that belong to no
            // unit; their side comes from the table.
            foreach (var (effect, x, y, z, start, side) in placed)
                Cue(views["tower"].Object, start, effect, side, made => made.Position = place + new Vector3(x, y, z));
            foreach (var (effect, from, to, speed, start, side) in flying)
                Cue(views["tower"].Object, start, effect, side, made => made.Add(new Flight(place + from, place + to, speed)));
            // The entity is looked up when the blow falls, so a wrong name in the blows fails only
            // then, unlike one in the worn effects.
            foreach (var (unit, damage, type, start) in blows)
                views["tower"].Object.Add<Cues>().Begin(start, () => FightUnits.Hit(alive[unit], damage, type));
            // Everything below is extra load: five auras on each hero, on top of the effects from
            // the tables.
            if (!isCrowded) return;
            foreach (var hero in views.Values.Where(h => h.IsHero))
                foreach (var aura in auras)
                    Cue(hero.Object, 0.2f, aura, hero.Side, made => made.Parent = hero.Object);
        });
        stage.Moments = [Climax];
        stage.Length = Round;
        stage.LookAt(place + new Vector3(-0.4f, 0, -0.6f));

        // Sets up one repeating effect. The host carries the timer and is also given to the view;
        // place puts the new object where it belongs, by a parent, a position or a Flight.
        void Cue(SceneObject host, float start, string name, ViewSide side, Action<SceneObject> place) =>
            host.Add<Cues>().Begin(start, () =>
            {
                // Looked up again in every round; a name that is not found shows nothing and stops
                // nothing else.
                if (!effects.TryFind(name, out var effect)) return;
                var made = stage.Scene.Create(EffectTemplate.Of(effect));
                place(made);
                // Has to follow place, which may have set a parent. A worn effect is moved exactly
                // onto its anchor, while one without a parent keeps the position it was just
                // given.
                if (made.Parent != null) (made.LocalPosition, made.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
                var view = made.GetInChildren<EffectView>()!;
                (view.Side, view.Host) = (side, host);
                // An effect that stays would pile up round after round, so it lasts only for the
                // rest of its own: one started at 0.2 goes after 3 seconds.
                made.RemoveAfter(effect.Stays ? Round - start : effect.Life);
            });
    }

    /// <summary>
    /// Gives the unit itself for no name, otherwise its child of that name. A missing child is made
    /// with an AnchorView and found again by later calls, so effects at one place share one anchor.
    /// </summary>
    internal static SceneObject Anchor(SceneObject unit, string? name) =>
        name == null ? unit : unit.Child(name) ?? unit.AddChild(name, made => made.Add(new AnchorView(name)));

    /// <summary>Begins something in every round.</summary>
    sealed class Cues : Component
    {
        /// <summary>
        /// The wait comes once and the repeats follow from there, so cues keep their distance to
        /// each other through all rounds.
        /// </summary>
        public void Begin(float start, Action action) => After(start, () => Every(Round, action));
    }

    sealed class Flight(Vector3 from, Vector3 to, float speed) : Component, IUpdated
    {
        /// <summary>
        /// The distance covered so far, in units.
        /// </summary>
        float way;

        protected override void OnCreated() => Object.Position = from;

        public void Update()
        {
            way += speed * Peer.Clock.Delta;
            // Worked out from the start each time, so no error adds up. The two ends must differ,
            // since a direction of no length cannot be normalized.
            Object.Position = from + Vector3.Normalize(to - from) * way;
            // Removed in the first frame past the end, unless the effect's own life ran out
            // before.
            if (way > Vector3.Distance(from, to)) Object.Remove();
        }
    }
}
