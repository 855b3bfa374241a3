using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The grades of reduced healing. Cuts of one grade share a debuff id, so they renew it and don't add up.</summary>
readonly record struct HealingCut(int Id, float Percent, int Ticks)
{
    public static readonly HealingCut
        By30 = new(BuffID_ReduceHealthRegenDebuff30, 30, Ticks: 20),
        By40 = new(BuffID_ReduceHealthRegenDebuff40, 40, Ticks: 20),
        By50 = new(BuffID_ReduceHealthRegenDebuff50, 50, Ticks: 20),
        By60 = new(BuffID_ReduceHealthRegenDebuff60, 60, Ticks: 20),
        By70 = new(BuffID_ReduceHealthRegenDebuff70, 70, Ticks: 40);

    static readonly HealingCut[] grades = [By30, By40, By50, By60, By70];

    /// <summary>The grade that a buff id stands for; null for any other id.</summary>
    public static HealingCut? Of(int buffID)
    {
        foreach (var grade in grades)
            if (grade.Id == buffID) return grade;
        return null;
    }

    public void ApplyTo(LivingEntity target) => target.AddUniqueBuff(new HealthRegenBuff(Id, target, -Percent, Ticks));
}
