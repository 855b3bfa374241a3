using System.Runtime.InteropServices;
using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Who is around a point. Each query makes a list for the caller to keep or, given one, fills that instead, which is how
/// per-tick work avoids allocating.
/// </summary>
public partial class LivingEntity
{
    const int MostFound = 50;

    /// <summary>All units whose bodies reach into the circle, dead ones too.</summary>
    public static List<LivingEntity> GetLivingEntityInRadius(Scene scene, Vector3 pos, float radius, List<LivingEntity>? into = null)
    {
        var results = Emptied(into);
        var found = Peer.Current.State<Found>().Bodies;
        var count = scene.Space.Overlap(pos.OnGround(), radius, 1 << Layers.LivingEntity, found);
        for (var i = 0; i < count; i++)
            if (((Collider?)found[i].Owner)?.Object.Get<LivingEntity>() is { } unit) results.Add(unit);
        return results;
    }

    /// <summary>The enemies that a side can see and target, nearest first.</summary>
    /// <param name="isAoe">The blow needs no sight: it finds invisible ones as well.</param>
    public static List<LivingEntity> GetAllLivingEntitiesOfOpponentInRadius(
        Scene scene, Vector3 pos, Fraction fraction, float radius, bool isAoe, List<LivingEntity>? into = null)
    {
        var results = Around(scene, pos, radius, into);
        Keep(results, (fraction, isAoe), static (unit, asked) =>
            unit.fraction != asked.fraction && unit.IsCanTargeted
            && (asked.isAoe || unit.isSeen || !unit.IsInvisibility)
            && (unit is Tower || unit.IsSeenByFraction(asked.fraction)));
        SortByDistance(results, pos);
        return results;
    }

    /// <summary>The enemies that a tower can target, seen or not, nearest first.</summary>
    public static List<LivingEntity> GetAllLivingEntitiesOfOpponentInRadiusByTower(
        Scene scene, Vector3 pos, Fraction fraction, float radius, List<LivingEntity>? into = null)
    {
        var results = Around(scene, pos, radius, into);
        Keep(results, fraction, static (unit, side) => unit.fraction != side && unit.IsCanTargeted);
        SortByDistance(results, pos);
        return results;
    }

    /// <summary>The enemies that a skill strikes, whatever protects them from being targeted.</summary>
    public static List<LivingEntity> GetAllLivingEntitiesOfOpponentInRadiusWithSkill(
        Scene scene, Vector3 pos, Fraction fraction, float radius, List<LivingEntity>? into = null)
    {
        var results = Around(scene, pos, radius, into);
        Keep(results, fraction, static (unit, side) => unit.fraction != side && !(unit.IsDead && unit.isReviving));
        return results;
    }

    public static List<LivingEntity> GetAllLivingEntitiesInRadiusWithSkill(
        Scene scene, Vector3 pos, float radius, List<LivingEntity>? into = null)
    {
        var results = Around(scene, pos, radius, into);
        Keep(results, 0, static (unit, _) => unit.IsCanTargeted);
        return results;
    }

    public static List<LivingEntity> GetAllLivingEntitiesOfAlliesInRadius(
        Scene scene, Vector3 pos, Fraction fraction, float radius, List<LivingEntity>? into = null)
    {
        var results = Around(scene, pos, radius, into);
        Keep(results, fraction, static (unit, side) => unit.fraction == side && unit.IsCanTargeted);
        return results;
    }

    /// <summary>The heroes of other sides around a point, dead ones too.</summary>
    /// <param name="plusRadius">What is added to the radius in which rewards are shared.</param>
    public static List<HeroBase> GetHeroesOfOpponentInRadius(
        Scene scene, Vector3 pos, Fraction fraction, float plusRadius, List<HeroBase>? into = null) =>
        HeroesAround(scene, pos, plusRadius, into, fraction, static (hero, side) => hero.fraction != side);

    /// <summary>The heroes of a side around a point, dead ones too.</summary>
    public static List<HeroBase> GetHeroesOfAlliesInRadius(
        Scene scene, Vector3 pos, Fraction fraction, float plusRadius, List<HeroBase>? into = null) =>
        HeroesAround(scene, pos, plusRadius, into, fraction, static (hero, side) => hero.fraction == side);

    public static List<HeroBase> GetAliveHeroesOfAlliesInRadius(
        Scene scene, Vector3 pos, Fraction fraction, float plusRadius, List<HeroBase>? into = null) =>
        HeroesAround(scene, pos, plusRadius, into, fraction, static (hero, side) => hero.fraction == side && !hero.HasFallen);

    static List<HeroBase> HeroesAround(
        Scene scene, Vector3 pos, float plusRadius, List<HeroBase>? into, Fraction fraction, Func<HeroBase, Fraction, bool> isWanted)
    {
        var heroes = Emptied(into);
        var all = GetLivingEntityInRadius(scene, pos, SharedRewardRadius + plusRadius, Peer.Current.State<Found>().Units);
        for (var i = 0; i < all.Count; i++)
            if (all[i] is HeroBase hero && isWanted(hero, fraction)) heroes.Add(hero);
        return heroes;
    }

    /// <summary>The units whose centres lie in the circle; towers are broad and count a little further out.</summary>
    static List<LivingEntity> Around(Scene scene, Vector3 pos, float radius, List<LivingEntity>? into)
    {
        var results = GetLivingEntityInRadius(scene, pos, radius + AttackRangeAdditveFromTower, into);
        Keep(results, (pos, radius), static (unit, circle) =>
            Vector3.Distance(circle.pos, unit.Object.Position) <= circle.radius + (unit is Tower ? AttackRangeAdditveFromTower : 0));
        return results;
    }

    static void Keep<T>(List<LivingEntity> units, T argument, Func<LivingEntity, T, bool> isWanted)
    {
        var kept = 0;
        for (var i = 0; i < units.Count; i++)
            if (isWanted(units[i], argument)) units[kept++] = units[i];
        units.RemoveRange(kept, units.Count - kept);
    }

    static void SortByDistance(List<LivingEntity> units, Vector3 pos)
    {
        Span<float> distances = stackalloc float[units.Count];
        for (var i = 0; i < distances.Length; i++) distances[i] = Vector3.DistanceSquared(pos, units[i].Object.Position);
        distances.Sort(CollectionsMarshal.AsSpan(units));
    }

    static List<T> Emptied<T>(List<T>? list)
    {
        if (list == null) return [];
        list.Clear();
        return list;
    }

    /// <summary>Scratch buffers for one query.</summary>
    sealed class Found
    {
        public readonly Footprint[] Bodies = new Footprint[MostFound];
        public readonly List<LivingEntity> Units = [];
    }
}
