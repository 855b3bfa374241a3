/*
 * Stands in for the server behind the menu by answering HTTP requests from memory. SendAsync cuts
 * the request's path into segments, DataAt picks the example data for them, and the result goes
 * back as JSON in the usual envelope. People come from the Players table, heroes and items from
 * the catalogue, and match statistics are worked out from small seeds, so the same request gives
 * the same answer each time. Names double as user ids, so a name used in a friend list, chat or
 * request must have a row in Players if its profile or presence is to be asked for.
 */
using System.Text.Json;
using System.Web;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Ui.Front;
using Tidehold.Model;

namespace Tidehold.Samples.Front;

/// <summary>Answers a sample's requests at once with example data, so that screens fill themselves as they do in the game.</summary>
sealed class SampleBackend(GameCatalogue catalogue) : HttpMessageHandler
{
    /// <summary>Best first. Their user ids are their names; those of heroes and items are their skus.</summary>
    static readonly (string Name, int Icon, int Mmr, TDHUserPresenceType Presence)[] Players =
    [
        ("Sola", 5, 141, TDHUserPresenceType.Offline), ("Grumm", 3, 136, TDHUserPresenceType.Online), ("Pip", 1, 129, TDHUserPresenceType.Online),
        ("Coral", 2, 117, TDHUserPresenceType.Online), ("Brine", 10, 108, TDHUserPresenceType.Playing), ("Tarn", 8, 60, TDHUserPresenceType.Online),
        ("Wade", 5, 55, TDHUserPresenceType.Offline), ("Marlin", 9, 31, TDHUserPresenceType.Online), ("WWWWWWWWWWWWWWWWWWWW", 0, 15, TDHUserPresenceType.Offline),
        ("Kelp", 3, 4, TDHUserPresenceType.Online),
    ];

    /// <summary>
    /// Senders alternate by position in DataAt: even lines come from Tarn, odd ones from Marlin,
    /// the viewer. Inserting a line swaps the speakers of those after it.
    /// </summary>
    static readonly string[] Conversation = ["Good one yesterday!", "That last tower was all yours.", "Up for three more tonight? Pip is coming too.", "Give me five minutes."];

    public static TDHUserProfile Profile(string name)
    {
        // The name must be in Players: FindIndex gives -1 for any other, and the indexing below
        // then throws. The row's position also sets the leaderboard place, so Marlin at index 7 is
        // eighth, with 31 mmr and a highest of 51.
        var place = Array.FindIndex(Players, player => player.Name == name);
        var profile = SampleMenu.Player(name, Players[place].Icon, Players[place].Mmr);
        (profile.customText, profile.highestMMR, profile.currentPositionOnMMRLeaderboard) = ("Low tide, high hopes.", profile.mmr + 20, place + 1);
        (profile.numberOfPlayedRounds, profile.numberOfWins, profile.accountType) = (128, 73, TDHAccountType.Guest);
        return profile;
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var query = HttpUtility.ParseQueryString(request.RequestUri!.Query);
        // The first two segments are dropped as a prefix, so /a/b/user/Pip/profile becomes user,
        // Pip, profile. A path with fewer than two segments throws. A missing query key reaches
        // DataAt as null despite the non-null type.
        var data = DataAt(request.RequestUri.AbsolutePath.Split('/', StringSplitOptions.RemoveEmptyEntries)[2..], key => query[key]!);
        // Success depends only on whether data was found. The HTTP status stays 200 even for an
        // unknown path, as the 404 is written in the body alone. The errors text is sent in both
        // cases, so readers must go by success.
        var reply = JsonSerializer.Serialize(new { success = data != null, statusCode = data != null ? 200 : 404, errors = "No example.", data }, WireJson.Options);
        return Task.FromResult(new HttpResponseMessage { Content = new StringContent(reply) });
    }

    /// <summary>
    /// Patterns match the whole path, so "me", "friend" does not catch the longer path of friend
    /// requests, and an unlisted path gives null. Requests come from the last two rows of Players,
    /// and the leaderboard takes its first rows, so the order of that table matters. The
    /// leaderboard needs a numeric count and the item build a known heroID; without them the
    /// parsing or the lookup throws. Class counts run from 3 to 13: the third class gets 3 + 14 %
    /// 11 = 6.
    /// </summary>
    object? DataAt(string[] path, Func<string, string> query) => path switch
    {
        ["hero"] => new { heroes = catalogue.Heroes.Select(hero => new TDHHero { id = hero.HeroSku, sku = hero.HeroSku }) },
        ["item"] => new { items = catalogue.Items.Select(item => new TDHItem { id = item.ItemSku, sku = item.ItemSku }) },
        ["me", "itembuild"] => new { itemBuilds = new[] { Build(catalogue.Heroes.First(hero => hero.HeroSku == query("heroID"))) } },
        ["me", "friend"] => new { friendIDs = new[] { "Tarn", "Grumm", "Brine", "Wade", "Coral", "Sola" } },
        ["me", "friend", "request", "list", "incoming"] => new
        {
            friendRequests = Players[^2..].Select(player => new TDHFriendRequest { id = player.Name, fromUserID = player.Name, status = TDHFriendRequestStatus.Created }),
        },
        ["user", var name, "profile"] => new { profile = Profile(name) },
        ["user", var name, "presence"] => new { userPresence = new TDHUserPresence { presence = Players.First(player => player.Name == name).Presence } },
        ["chat", "retrieve"] => new { messages = Conversation.Select((text, i) => new TDHChatMessage { MessageNumber = i, Sender = i % 2 == 0 ? "Tarn" : "Marlin", Message = text }) },
        ["matchstat", "leaderboard", _] => new { entries = Players.Take(int.Parse(query("count"))).Select((player, i) => new LeaderboardEntry { userID = player.Name, rank = i + 1 }) },
        ["matchstat", "history"] => new { history = Enumerable.Range(0, 6).Select(Match) },
        ["matchstat", "summary"] => new
        {
            statSummary = new MatchPlayUserStatSummary
            {
                totalWinMVP = 21,
                totalLoseMVP = 9,
                totalDoubleKill = 64,
                totalTrippleKill = 17,
                totalQuadraKill = 5,
                totalPentaKill = 2,
                totalAce = 38,
                winRateRankMatchInPercent = 57,
            },
        },
        ["matchstat", "overall"] => new
        {
            overall = new MatchPlayUserStatOverall
            {
                top3HeroPickings = [Pick("hero.tazia", 0.42f), Pick("hero.orca", 0.23f), Pick("hero.zezi", 0.17f)],
                heroClassPickings = [.. Enum.GetValues<TDHHeroClass>().Select((heroClass, i) => new HeroClassPickingInfo { heroClass = heroClass, count = 3 + i * 7 % 11 })],
            },
        },
        _ => null,
    };

    static Top3HeroPickingInfo Pick(string heroID, float ratio) => new() { summary = new UserHeroPickingSummary { heroID = heroID }, ratio = ratio };

    List<string> ItemsOf(HeroEntry hero) => catalogue.Shop.Named(hero.Builds[0].Items).ConvertAll(item => item.Entry.ItemSku);

    /// <summary>
    /// Leaves out the last item of the hero's first build, so a build of six items gives five sets,
    /// with orders 0 to 4.
    /// </summary>
    TDHItemBuild Build(HeroEntry hero) => new()
    {
        slot = 1,
        name = hero.Builds[0].BuildName,
        itemSets = [.. ItemsOf(hero).SkipLast(1).Select((id, order) => new TDHItemSet { order = order, itemID = id })],
    };

    MatchPlayHistoryEntry Match(int number)
    {
        // Each higher number ends a day earlier and lasts 97 seconds less: match 0 takes 1458
        // seconds, match 5 takes 973. The day must stay at least 1, so a number above 13 would
        // throw.
        var end = new DateTime(2026, 11, 14 - number, 20, 42, 0, DateTimeKind.Utc);
        return new MatchPlayHistoryEntry
        {
            matchPlay = new MatchPlay { gameMode = TeamMode.Team.GameMode(), StartedAt = end.AddSeconds(-1458 + number * 97), EndedAt = end },
            userStats = [.. Players.Select((player, i) => Stat(player.Name, i + number))],
        };
    }

    /// <summary>
    /// Spreads values by remainders, so neighbouring seeds look unlike each other yet stay in
    /// range. Seed 7 gives a win, 35 % 13 = 9 kills, 21 % 8 = 5 deaths and 49 % 17 = 15 assists.
    /// Odd seeds win, so the ten players of a match split into five winners and five losers.
    /// </summary>
    MatchPlayUserStat Stat(string userID, int seed)
    {
        var hero = catalogue.Heroes[seed % catalogue.Heroes.Count];
        return new MatchPlayUserStat
        {
            userID = userID,
            heroID = hero.HeroSku,
            items = ItemsOf(hero),
            win = seed % 2 == 1,
            killCount = seed * 5 % 13,
            deathCount = seed * 3 % 8,
            assistCount = seed * 7 % 17,
            goldGain = 8000 + seed * 430,
            spell = seed % 8,
            statPhysicalDamage = 120 + seed * 31,
            statMagicalDamage = seed % 3 * 210,
            statHealth = 4200 + seed * 170,
            statPhysicalDefense = 90 + seed * 9,
            statMagicalDefense = 60 + seed * 7,
        };
    }
}
