/*
 * Turns a match into two side summaries and, from them, into the report for the backend. The
 * summaries are computed once, at construction, so their totals, MVP and tank stay as they were
 * then. Report reads the match, its heroes and the clock when it is called, so the winner must be
 * set by then: names, wins and ranks follow from it. Players supply the preparations, while the
 * stats come from the heroes of both sides, Blue's first.
 */
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>A decided match in figures: for the players' result screens and for the backend's records.</summary>
public sealed class MatchResultData(GameplayManager match)
{
    public SideResult Blue { get; } = new(Fraction.Blue, match.blueHeroes, match.totalBlueTeamFightHappen, match.blueAce);
    public SideResult Red { get; } = new(Fraction.Red, match.redHeroes, match.totalRedTeamFightHappen, match.redAce);

    /// <summary>
    /// Whoever isn't Red counts as Blue, and Against mirrors that, so neither returns null.
    /// </summary>
    public SideResult Of(HeroBase hero) => hero.fraction == Fraction.Red ? Red : Blue;
    public SideResult Against(HeroBase hero) => hero.fraction == Fraction.Red ? Blue : Red;

    /// <summary>The record that the backend keeps of the match.</summary>
    public MatchEndReport Report() => new(
        match.gameroomID,
        match.winnerFraction switch
        {
            Fraction.Blue => TeamNames.Blue,
            Fraction.Red => TeamNames.Red,
            Fraction.Neutral => TeamNames.None,
            _ => "",
        },
        match.allPlayers.ConvertAll(Prepare),
        match.startTime,
        WallClock.Now,
        [.. Blue.Heroes.Concat(Red.Heroes).Select(Describe)]);

    static MatchUserPreparation Prepare(PlayerControllerTidehold player) => new()
    {
        userID = player.ownerUserID,
        heroID = Sku(player.hero),
        // Builds have no ids and runes aren't open yet, but whoever reads a stored match expects both.
        itemBuildID = "0000000000000000000000b1",
        runePageID = "0000000000000000000000d1",
    };

    MatchPlayUserStat Describe(HeroBase hero)
    {
        var side = Of(hero);
        // With a Neutral winner this is false for both sides: both MVPs are then marked as the
        // losing one.
        var isWin = side.Side == match.winnerFraction;
        // Items fill all the slots, with an empty string for a free one, so an index is still a
        // slot. Percentages are cut, not rounded: 2 of 3 team fights give 66. Math.Max keeps a
        // side without team fights from dividing by zero.
        return new MatchPlayUserStat
        {
            userID = hero.Player?.ownerUserID,
            heroID = Sku(hero),
            items = [.. Enumerable.Range(0, Purchase.Slots).Select(slot => hero.items.ElementAtOrDefault(slot)?.Entry.ItemSku ?? "")],
            win = isWin,
            winMVP = isWin && hero == side.MVP,
            loseMVP = !isWin && hero == side.MVP,
            ace = side.Aces,
            killCount = hero.kill,
            deathCount = hero.dead,
            assistCount = hero.assist,
            doubleKillCount = hero.doubleKillCount,
            tripleKillCount = hero.trippleKillCount,
            quadraKillCount = hero.quadraKillCount,
            pentaKillCount = hero.pentaKillCount,
            goldGain = Round(hero.totalGoldGain),
            playTimeInSec = match.gameTick / ConstantParameter.TicksASecond,
            endMatchAt = WallClock.Now,
            spell = BattleSpells.NumberOf(ChosenSpell(hero)),
            statPhysicalDamage = Stat(hero, StatsType.physicalDamage),
            statMagicalDamage = Stat(hero, StatsType.magicalDamage),
            statHealth = Stat(hero, StatsType.maxHealth),
            statPhysicalDefense = Stat(hero, StatsType.physicalDefense),
            statMagicalDefense = Stat(hero, StatsType.magicalDefense),
            damageDealthInPercent = (int)SideResult.Percent(hero.damageLogHandler.totalDamageDoneToHero, side.DamageDealt),
            damageTakenInPercent = (int)SideResult.Percent(hero.damageLogHandler.totalDamageReceivedFromHero, side.DamageTaken),
            teamFightParticipantInPercent = hero.comittedTeamFight * 100 / Math.Max(side.TeamFights, 1),
            mmr = RankAfter(hero, isWin),
        };
    }

    /// <summary>The player's rank value after the match; 0 for somebody without a profile.</summary>
    static int RankAfter(HeroBase hero, bool isWin)
    {
        if (hero.Player?.GetProfile() is not { } profile) return 0;
        // The profile's mmr serves as a rank ID here, not as points. The rank moves one call up or
        // down before its ID is read, and the profile itself isn't written.
        var rank = TideholdNetworkManager.instance.ranks.GetRankDataFromRankID(profile.mmr);
        if (isWin) rank.GainRank();
        else rank.DecreaseRank();
        return rank.rankID;
    }

    /// <summary>An upgraded Furiosment bears the name of its jungle item.</summary>
    static string ChosenSpell(HeroBase hero) => ItemCatalogue.instance.Find(hero.spellName) != null ? BattleSpells.Furiosment : hero.spellName;

    static string? Sku(HeroBase? hero) => hero == null ? null : $"hero.{hero.entityName.ToLowerInvariant()}";

    static int Stat(HeroBase hero, StatsType type) => Round(hero.GetCalculatedStats(type));

    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4.
    /// </summary>
    static int Round(float value) => (int)MathF.Round(value);
}
