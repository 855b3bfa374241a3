using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>The heroes that can be played. Those whose skills aren't made yet fight with empty slots.</summary>
public sealed class HeroTemplates
{
    static readonly Vector3 weapon = new(0, 1.2f, 0.6f);

    readonly List<Template> all = [];

    public HeroTemplates(GameCatalogue catalogue, UnitCatalogue units)
    {
        foreach (var hero in catalogue.Heroes)
        {
            var kind = units[hero.TargetName];
            all.Add(hero.TargetName switch
            {
                nameof(Axolt) => Of<Axolt>(kind),
                _ => Of<HeroBase>(kind),
            });
            all.AddRange(kind.Shots.Keys.Select(shot => UnitTemplates.OfShot(kind, shot)));
        }
        all.AddRange([AxoltSkill2Manager.Template, AxoltSkillUltimateManager.Template]);
    }

    /// <summary>Lets a peer spawn them, or instantiate their replicas.</summary>
    public void Register(NetTemplates known)
    {
        foreach (var template in all) known.Add(template);
    }

    static Template Of<T>(UnitKind kind) where T : HeroBase, new() => UnitTemplates.Of<T>(kind, actions: HeroActions.Common, setUp: static (made, hero) =>
    {
        hero.playerController = made.Add<PlayerControllerTidehold>();
        made.AddChild("Weapon", static place =>
        {
            place.LocalPosition = weapon;
            place.Add<SetWeaponAttackPos>();
        });
    });
}
