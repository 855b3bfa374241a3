/*
 * Gathers one list of templates in the constructor: each catalogue hero with its shots, what the
 * kits' skills spawn, and two single shots. Register then hands that list to a peer. A hero looks
 * its shots up by name among the same template objects that are in the list, so what it launches
 * is what the peer was given. Check stands apart and needs no instance.
 */
using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>The templates of the heroes, of their shots and of what their skills spawn.</summary>
public sealed class HeroTemplates
{
    static readonly Vector3 weapon = new(0, 1.2f, 0.6f), orb = new(0.95f, 2.5f, 0);

    readonly List<Template> all = [Passives.TidelanStrikerPassive.Arrow];

    public HeroTemplates(GameCatalogue catalogue, UnitCatalogue units)
    {
        foreach (var hero in catalogue.Heroes)
        {
            var kind = units[hero.TargetName];
            var shots = kind.Shots.Keys.ToDictionary(name => name, name => UnitTemplates.OfShot(kind, name));
            all.AddRange([Of(kind, shots, catalogue), .. shots.Values]);
        }
        // Takes the objects of all kits, whether or not their hero is in the catalogue.
        all.AddRange(HeroKits.All.SelectMany(kit => kit.Objects));
        all.Add(FireBallSpell.Shot);
    }

    /// <summary>Lets a peer spawn them, or instantiate their replicas.</summary>
    public void Register(NetTemplates known)
    {
        foreach (var template in all) known.Add(template);
    }

    /// <summary>Holds the values of all skills and spells against the classes that read them.</summary>
    public static void Check(ContentFolder content, GameCatalogue catalogue)
    {
        // Zip pairs classes with content skills by position and stops at the shorter list; the
        // index, 0 for the passive, is cast to the skill type. A hero without a kit gives no
        // pairs.
        foreach (var hero in catalogue.Heroes)
            foreach (var (slot, (type, skill)) in (HeroKits.Find(hero.TargetName)?.Skills ?? []).Zip(hero.Skills).Index())
                SkillValues.Check(type, skill.Values, BaseSkill.LevelsOf((BaseSkill.SkillType)slot), content, hero.File, skill.SkillName);
        if (catalogue.Spells is { } spells) BattleSpells.Check(content, spells);
    }

    static Template Of(UnitKind kind, Dictionary<string, Template> shots, GameCatalogue catalogue)
    {
        var kit = HeroKits.Find(kind.Name);
        var actions = HeroAttackVfx.WithMoments(kit?.Actions ?? HeroActions.Common, kind.Effects);
        // Without a kit this makes a plain HeroBase with the common actions. The set-up captures
        // one shots dictionary, so heroes made from this template share it.
        return UnitTemplates.Of(kind, kit?.Create ?? (() => new HeroBase()), actions: actions, setUp: (made, hero) =>
        {
            (hero.catalogue, hero.shots) = (catalogue, shots);
            made.Add(new HeroAttackVfx(kind.Effects));
            hero.playerController = made.Add<PlayerControllerTidehold>();
            made.AddChild("Weapon", static place =>
            {
                place.LocalPosition = weapon;
                place.Add<SetWeaponAttackPos>();
            });
            made.AddChild("Orb", static place =>
            {
                place.LocalPosition = orb;
                place.Add<TidelanStrikerOrbPos>();
            });
        });
    }
}
