/*
 * Brings three kinds of catalogue entry into one display record, so that a screen needn't know
 * which kind it shows. Each From overload fills what its entry offers and leaves the rest null or
 * at its default. A playable hero gets everything except targetShowProfileLock, and of the three
 * only he gets Entry; Roles and IsAvailable are worked out from these two.
 */
namespace Tidehold.Game.Catalogue;

/// <summary>How every screen shows one hero or kind of target. Pictures are named by their keys.</summary>
public sealed class AllTargetUI
{
    public EntityType entityType;
    public required string targetName;
    public string? targetBackground;
    public string? targetFullBody;
    public string? targetMatchLoadingProfile;
    public string? targetSelectHeroProfile;
    public string? targetSelectHeroProfileActive;
    public string? targetShowProfile;
    public string? targetShowProfileLock;
    public string? targetPlayerProfile;
    public string? targetSmallestProfile;
    public string? targetSmallestOpacityProfile;
    public string? targetMatchResultProfile;
    public string? targetSkill1;
    public string? targetSkill2;
    public string? targetSkillUltimate;
    public string? targetPassiveSkill;
    public string targetDes = "";
    /// <summary>
    /// A target keeps this bare value, since its From sets none.
    /// </summary>
    public string heroSku = "hero.";
    public Color glow;
    public AttackType attackType;
    public string? targetSelectedSound;
    public int damagePower;
    public int healthPower;
    public int mobilityPower;
    public int ccPower;
    public int difficultyPower;
    /// <summary>
    /// Runs passive, skill 1, skill 2, ultimate; empty for locked heroes and targets.
    /// </summary>
    public IReadOnlyList<SkillUIAsset> allSkill = [];

    /// <summary>The file of a hero who can be played.</summary>
    public HeroEntry? Entry { get; private init; }

    /// <summary>
    /// Empty without an Entry, so a filter by role finds neither locked heroes nor targets.
    /// </summary>
    public IReadOnlyList<HeroRole> Roles => Entry?.Roles ?? [];

    /// <summary>
    /// The lock picture doubles as the flag. Giving a playable hero such a picture would make him
    /// unavailable.
    /// </summary>
    public bool IsAvailable => targetShowProfileLock == null;

    /// <summary>
    /// The picture is keyed by the Shadow model, not by the hero's own name.
    /// </summary>
    public static AllTargetUI From(LockedHeroEntry hero) => new()
    {
        entityType = EntityType.Hero,
        targetName = hero.TargetName,
        heroSku = hero.HeroSku,
        targetShowProfileLock = $"body:{hero.Shadow}",
    };

    /// <summary>
    /// A target has a single picture, which serves in three places; the other picture fields stay
    /// null, and a screen must allow for that.
    /// </summary>
    public static AllTargetUI From(TargetEntry entry) => new()
    {
        entityType = entry.EntityType,
        targetName = entry.TargetName,
        targetSmallestProfile = entry.Picture,
        targetSmallestOpacityProfile = entry.Picture,
        targetSelectHeroProfile = entry.Picture,
    };

    public static AllTargetUI From(HeroEntry hero)
    {
        // Backdrop and skill keys use the lower-case name, while portrait, body and sound keep its
        // case: a hero "Orla" gets "skill-orla-1" but "portrait:Orla".
        var name = hero.TargetName.ToLowerInvariant();
        var portrait = $"portrait:{hero.TargetName}";
        var body = $"body:{hero.TargetName}";
        // Must stand in the order of the hero's Skills, because Zip below pairs them by position.
        // Zip stops at the shorter list, so a hero with three skills gets three entries in
        // allSkill, though all four picture fields are set.
        string[] skills = [$"skill-{name}-passive", $"skill-{name}-1", $"skill-{name}-2", $"skill-{name}-ultimate"];
        return new AllTargetUI
        {
            Entry = hero,
            entityType = EntityType.Hero,
            targetName = hero.TargetName,
            targetBackground = $"backdrop-{name}",
            targetFullBody = body,
            targetMatchLoadingProfile = body,
            targetSelectHeroProfile = portrait,
            targetSelectHeroProfileActive = portrait,
            targetShowProfile = portrait,
            targetPlayerProfile = portrait,
            targetSmallestProfile = portrait,
            targetSmallestOpacityProfile = portrait,
            targetMatchResultProfile = body,
            targetPassiveSkill = skills[0],
            targetSkill1 = skills[1],
            targetSkill2 = skills[2],
            targetSkillUltimate = skills[3],
            targetDes = hero.TargetDes,
            heroSku = hero.HeroSku,
            glow = hero.Glow,
            attackType = hero.AttackType,
            targetSelectedSound = $"SFX/In Game/Heroes/{hero.TargetName}_selected",
            damagePower = hero.DamagePower,
            healthPower = hero.HealthPower,
            mobilityPower = hero.MobilityPower,
            ccPower = hero.CcPower,
            difficultyPower = hero.DifficultyPower,
            allSkill = [.. hero.Skills.Zip(skills, SkillUIAsset.From)],
        };
    }
}
