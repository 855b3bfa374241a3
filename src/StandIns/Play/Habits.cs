namespace Tidehold.StandIns;

/// <summary>What makes one player better than another. These are the habits of a stand-in at full strength.</summary>
public sealed record Habits
{
    static readonly Habits gentlest = new() { SecondsBetweenThoughts = 1.25, SkillUse = 0.2f, Dodging = 0 };

    public double SecondsBetweenThoughts { get; init; } = 0.25;

    /// <summary>Of the chances to use a skill, the share that he takes.</summary>
    public float SkillUse { get; init; } = 1;

    /// <summary>Of the chances to step aside, between two blows or out of marked ground, the share that he takes.</summary>
    public float Dodging { get; init; } = 1;

    /// <summary>However careful he is, with more than this share of his health he never goes home.</summary>
    public float HomeBelow { get; init; } = 1;

    public static Habits At(float strength)
    {
        var full = new Habits();
        return new Habits
        {
            SecondsBetweenThoughts = double.Lerp(gentlest.SecondsBetweenThoughts, full.SecondsBetweenThoughts, strength),
            SkillUse = float.Lerp(gentlest.SkillUse, full.SkillUse, strength),
            Dodging = float.Lerp(gentlest.Dodging, full.Dodging, strength),
        };
    }
}
