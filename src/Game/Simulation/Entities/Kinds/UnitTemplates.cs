using Tidehold.Engine.Ground;
using Tidehold.Engine.Timelines;
using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Makes templates of units and shots from their kinds.</summary>
public static class UnitTemplates
{
    /// <summary>A unit with its collider, its network controller and its stats.</summary>
    /// <param name="side">Whose it always is; monsters are neutral, and heroes get their side with their player.</param>
    /// <param name="setUp">What this kind has beyond all others.</param>
    public static Template Of<T>(UnitKind kind, Fraction side = Fraction.Neutral, ActionSet? actions = null, Action<SceneObject, T>? setUp = null)
        where T : LivingEntity, new() => Of(kind, static () => new T(), side, actions, setUp);

    /// <summary>The same, for a class that is known only at run time.</summary>
    public static Template Of<T>(UnitKind kind, Func<T> create, Fraction side = Fraction.Neutral, ActionSet? actions = null, Action<SceneObject, T>? setUp = null)
        where T : LivingEntity
    {
        var shot = kind.Shots.ContainsKey(nameof(LivingEntity.attackEntityPrefab)) ? OfShot(kind, nameof(LivingEntity.attackEntityPrefab)) : null;
        return new Template(side == Fraction.Neutral ? kind.Name : $"{side} {kind.Name}", made =>
        {
            (made.Tag, made.Layer) = (kind.Tag, Layers.LivingEntity);
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            made.Add<NetAnimator>();
            made.Add(new Collider(Shape.Disc(kind.BodyRadius)));
            made.Add(new ActionPlayer(actions ?? UnitActions.Common, UnitActions.Behaviour));
            var unit = create();
            unit.fraction = side;
            unit.entityName = kind.Name;
            unit.dataBase = kind.DataBase;
            unit.statsUpOnLevelUpDatabase = kind.GrowthDataBase;
            unit.attackType = kind.AttackType;
            unit.attackDamageType = kind.AttackDamageType;
            unit.detectionDistance = kind.DetectionDistance ?? 0;
            unit.expOnKilled = kind.ExpOnKilled;
            unit.goldOnKilled = kind.GoldOnKilled;
            unit.goldPerLevel = kind.GoldPerLevel;
            unit.maxAttackIndex = kind.MaxAttackIndex;
            unit.attackEntityPrefab = shot;
            unit.hit = kind.Hit;
            (unit.swings, unit.empoweredSwings) = (kind.Swings, kind.EmpoweredSwings);
            unit.sounds = kind.SoundKeys;
            unit.model = made.AddChild("model", model => model.Add(new ModelView { Model = kind.Model, IsHero = kind.Tag == Tags.Hero }));
            made.Add(unit);
            if (unit is not Tower)
            {
                // Only lane minions are pushed aside: heroes are where their players say, and monsters keep their camps.
                made.Add(new NavAgent { Radius = kind.Spacing, HoldsGround = unit is not Minion });
                if (unit is not Minion) unit.model.Get<ModelView>()!.Spacing = kind.Spacing;
                made.Add<NetTransform>();
            }
            setUp?.Invoke(made, unit);
        });
    }

    /// <summary>One of a kind's projectiles.</summary>
    public static Template OfShot(UnitKind kind, string name) => OfShot($"{kind.Name}/{name}", kind.Shots[name], kind.Tag == Tags.Tower);

    /// <summary>A projectile that belongs to no kind, as a spell's or an item's.</summary>
    public static Template OfShot(string name, ShotKind shot, bool isTowers = false) => new(name, made =>
    {
        made.Add<NetObject>();
        made.Add<EntityNetController>();
        var entity = isTowers ? new TowerAttackEntity { redhit = shot.Hit, blueHit = shot.Hit } : new AttackEntity { hitParticle = shot.Hit };
        (entity.speed, entity.delayDestroy, entity.effect) = (shot.Speed, shot.DelayDestroy, shot.Effect);
        entity.isClientBasedPosition = true;
        made.Add(entity);
    });

    /// <summary>One of a kind's area attacks.</summary>
    public static Template OfBlow<T>(UnitKind kind, string name) where T : DamageEntity, new()
    {
        var blow = kind.Blows[name];
        return new Template($"{kind.Name}/{name}", made =>
        {
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            made.Add(new T
            {
                delayDamageTick = blow.DelayDamageTick,
                delayDestroyTick = blow.DelayDestroyTick,
                preComputeRadius = blow.PreComputeRadius,
                hitPrefab = blow.Hit,
                effect = blow.Effect,
            });
        });
    }
}
