/*
 * Builds the templates for the jungle's monsters, their shots and their area attacks. The
 * constructor walks the JungleType values, sends each through Add, AddDragon or AddBoss, and
 * lastly adds the MiniBoss. These helpers append to one shared list and return the entry appended
 * last, so the order of calls inside them matters. All exposes that list, while the indexer finds
 * a monster's own template by its type.
 */
using Tidehold.Engine.Timelines;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Simulation;

/// <summary>The monsters, with their shots and area attacks.</summary>
public sealed class JungleTemplates
{
    readonly Dictionary<JungleType, Template> monsters = [];
    readonly List<Template> all = [Redemption.Template];

    public JungleTemplates(UnitCatalogue kinds)
    {
        foreach (var type in Enum.GetValues<JungleType>())
        {
            // Blue and Red are catalogued with a suffix, so Blue is looked up as BlueJungle, while
            // Dragon stays Dragon.
            var kind = kinds[type is JungleType.Blue or JungleType.Red ? $"{type}Jungle" : $"{type}"];
            monsters[type] = type switch
            {
                JungleType.Bird => Add<Bird>(kind, JungleActions.Camp, static bird => bird.redemptionReal = Redemption.Template),
                JungleType.Dragon => AddDragon(kind),
                JungleType.Boss => AddBoss(kind),
                _ => Add<JungleEntity>(kind, JungleActions.Camp, monster => monster.entityName = $"{type}"),
            };
        }
        var miniBoss = kinds[nameof(MiniBoss)];
        // The result is not put into monsters, so this template is reached through All and not by
        // the indexer.
        Add<MiniBoss>(miniBoss, JungleActions.MiniBoss, made => made.knockUpDuration = miniBoss.KnockUpDuration, ConstantParameter.MiniBossPrefabPath);
    }

    public IReadOnlyList<Template> All => all;

    public Template this[JungleType type] => monsters[type];

    Template AddDragon(UnitKind kind)
    {
        // The blows come first, because the dragon's set-up assigns their finished templates to
        // its prefab fields.
        var wings = AddBlow<DamageEntity>(kind, nameof(Dragon.wingAttackAoePrefab));
        var mark = AddBlow<DragonAoeFireDamageEntity>(kind, nameof(Dragon.fireAoePrefabs));
        var fire = AddBlow<DragonFireOnTheGround>(kind, nameof(Dragon.fireOnTheGround));
        return Add<Dragon>(kind, JungleActions.Dragon, dragon => (dragon.wingAttackAoePrefab, dragon.fireAoePrefabs, dragon.fireOnTheGround) = (wings, mark, fire));
    }

    Template AddBoss(UnitKind kind)
    {
        var spike = AddBlow<DamageEntity>(kind, nameof(Boss.spikePrefab));
        var blast = AddBlow<DamageEntity>(kind, nameof(Boss.burstExplodePrefab));
        return Add<Boss>(kind, JungleActions.Boss, boss => (boss.spikePrefab, boss.burstExplodePrefab) = (spike, blast));
    }

    Template Add<T>(UnitKind kind, ActionSet actions, Action<T> setUp, string? name = null) where T : LivingEntity, new()
    {
        var template = UnitTemplates.Of<T>(kind, Fraction.Neutral, actions, (made, monster) =>
        {
            setUp(monster);
            made.Add<JungleAttackVfx>();
        });
        all.AddRange(kind.Shots.Keys.Select(shot => UnitTemplates.OfShot(kind, shot)));
        // The copy with the final name is the one listed, so that one is returned and not the
        // local template.
        all.Add(template with { Name = name ?? template.Name });
        return all[^1];
    }

    Template AddBlow<T>(UnitKind kind, string name) where T : DamageEntity, new()
    {
        all.Add(UnitTemplates.OfBlow<T>(kind, name));
        return all[^1];
    }
}
