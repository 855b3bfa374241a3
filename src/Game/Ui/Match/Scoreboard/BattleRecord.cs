namespace Tidehold.Game.Ui.Match;

/// <summary>What a row of the scoreboard shows of one player. Plain values: they outlast the heroes, and a match history fills them too.</summary>
public sealed class BattleRecord
{
    public string? userID;
    public string playerName = "", heroName = "";

    /// <summary>Empty while it isn't known.</summary>
    public string spellName = "";

    public bool isOurTeam, isThisPlayer, canAddFriend;
    public int kill, dead, assist, gold, level = 1, bossKill, dragonKill;
    public int physicalDamage, magicalDamage, maxHealth, physicalDefense, magicalDefense;
    public BattleGraph damageDealt, damageTaken, teamfight;

    /// <summary>The items' pictures by slot; null leaves a slot empty.</summary>
    public List<string?> itemPictures { get; } = [];

    /// <summary>Takes over what a hero's replica knows. Its gold is told separately.</summary>
    public void Read(HeroBase hero)
    {
        if (hero.playerController is { } player) (userID, playerName, isThisPlayer) = (player.ownerUserID, player.playerText, player.IsMine);
        (heroName, spellName, level) = (hero.entityName, hero.spellName, hero.entityLevel);
        (kill, dead, assist, bossKill, dragonKill) = (hero.kill, hero.dead, hero.assist, hero.bossKill, hero.dragonKill);
        itemPictures.Clear();
        foreach (var item in hero.items) itemPictures.Add(item.Picture);
        var stats = new StatBlocks(hero.normalStats, hero.additionStats, hero.multiplierStats);
        physicalDamage = Whole(stats[StatsType.physicalDamage]);
        magicalDamage = Whole(stats[StatsType.magicalDamage]);
        maxHealth = Whole(stats[StatsType.maxHealth]);
        physicalDefense = Whole(stats[StatsType.physicalDefense]);
        magicalDefense = Whole(stats[StatsType.magicalDefense]);
    }

    static int Whole(float value) => (int)MathF.Round(value);
}

/// <summary>One bar of the final graphs.</summary>
/// <param name="IsBest">Nobody of the side has more.</param>
public readonly record struct BattleGraph(float Amount, float Percent, bool IsBest = false);
