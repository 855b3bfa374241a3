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
        where T : LivingEntity, new()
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
            var unit = made.Add(new T
            {
                fraction = side,
                entityName = kind.Name,
                dataBase = kind.DataBase,
                statsUpOnLevelUpDatabase = kind.GrowthDataBase,
                attackType = kind.AttackType,
                attackDamageType = kind.AttackDamageType,
                detectionDistance = kind.DetectionDistance,
                expOnKilled = kind.ExpOnKilled,
                goldOnKilled = kind.GoldOnKilled,
                goldPerLevel = kind.GoldPerLevel,
                maxAttackIndex = kind.MaxAttackIndex,
                attackEntityPrefab = shot,
                hit = kind.Hit,
                swings = kind.Swings,
                sounds = kind.SoundKeys,
                model = made.AddChild("model", model => model.Add(new ModelView { Model = kind.Model, IsHero = kind.Tag == "Hero" })),
            });
            if (unit is not Tower)
            {
                made.Add(new NavAgent { Radius = kind.BodyRadius });
                made.Add<NetTransform>();
            }
            setUp?.Invoke(made, unit);
        });
    }

    /// <summary>One of a kind's projectiles.</summary>
    public static Template OfShot(UnitKind kind, string name)
    {
        var shot = kind.Shots[name];
        return new Template($"{kind.Name}/{name}", made =>
        {
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            var entity = kind.Tag == "Tower" ? new TowerAttackEntity { redhit = shot.Hit, blueHit = shot.Hit } : new AttackEntity { hitParticle = shot.Hit };
            (entity.speed, entity.delayDestroy, entity.isClientBasedPosition, entity.effect) = (shot.Speed, shot.DelayDestroy, true, shot.Effect);
            made.Add(entity);
        });
    }

    /// <summary>One of a kind's area attacks.</summary>
    public static Template OfBlow(UnitKind kind, string name)
    {
        var blow = kind.Blows[name];
        return new Template($"{kind.Name}/{name}", made =>
        {
            made.Add<NetObject>();
            made.Add<EntityNetController>();
            made.Add(new DamageEntity
            {
                delayDamageTick = blow.DelayDamageTick,
                delayDestroyTick = blow.DelayDestroyTick,
                preComputeRadius = blow.PreComputeRadius,
                hitPrefab = blow.Hit,
            });
        });
    }
}
