using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>Shallow water: heroes who wade through it splash.</summary>
public sealed class WaterWalkingVfx : Component, IUpdated
{
    public readonly List<LivingEntity> livingEntitiesOnWater = [];

    public void Update()
    {
        // Waters touch each other: leaving one ends the buff that the next one still wants.
        foreach (var hero in livingEntitiesOnWater)
            if (!hero.Holds(ConstantParameter.BuffID_OnWater)) hero.AddUniqueBuff(new OnWaterBuff(ConstantParameter.BuffID_OnWater, hero, DurationBuff.Endless));
    }

    protected override void OnStart()
    {
        var area = Object.Get<Collider>()!;
        area.Entered.Add(body =>
        {
            if (body.Object.Get<HeroBase>() is { } hero && !livingEntitiesOnWater.Contains(hero)) livingEntitiesOnWater.Add(hero);
        });
        area.Left.Add(body =>
        {
            var at = livingEntitiesOnWater.FindIndex(hero => hero.Object == body.Object);
            if (at < 0) return;
            livingEntitiesOnWater[at].RemoveBuff(ConstantParameter.BuffID_OnWater);
            livingEntitiesOnWater.RemoveAt(at);
        });
    }
}
