namespace Tidehold.StandIns;

/// <summary>What a stand-in weighs before it uses a skill or a spell on somebody.</summary>
readonly record struct Encounter(HeroBase Hero, LivingEntity Target, Surroundings Around)
{
    public Vector3 Way => Target.Object.Position - Hero.Object.Position;
    public float Distance => Way.Length();
    public bool IsAgainstHero => Target is HeroBase;

    /// <summary>The target is within the normal attack's reach, or nearly.</summary>
    public bool IsClose => Distance <= Hero.GetCalculatedStats(StatsType.attackRange) + 1.5f;

    /// <summary>No tower would shoot at the hero so far along the way to the target.</summary>
    public bool IsSafeAt(float distance) => !Around.IsUnderFire(Hero.Object.Position + Turn.Unit(Way) * distance);
}
