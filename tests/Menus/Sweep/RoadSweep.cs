/*
 * Leads two friends through the steps of a match in one shared world and breaks something for one
 * of them at each step. Reach plays up to the wanted screen, Happen applies the break that the
 * subclass chose, and Settle comes before the check that the party still holds. Persons and
 * backend stay the same from step to step, so whatever one round leaves behind meets the next. The
 * friends click for themselves in Person.Act, and the sweep steers them through Idles and
 * Searches.
 */
using Tidehold.Game.Simulation;
using Tidehold.Services;

namespace Tidehold.Menus.Tests.Sweep;

/// <summary>
/// At every step from the menu to the results something breaks for one of two friends. Without a restart both must be back
/// where the backend has them, and play the next match together. The other half of the victims takes <c>--explicit on</c>.
/// </summary>
public abstract class RoadSweep(RoadSweep.Break kind)
{
    /// <summary>
    /// The order counts: Reach returns early for what lies before Fight, and the number helps to
    /// choose the victim.
    /// </summary>
    public enum Step { Menu, Lobby, Search, Prompt, Selection, Loading, Fight, Results }

    /// <summary>
    /// The number shifts who begins. With half 0, ShortOutage (0) hits the leader at Menu, as (0 +
    /// 0) % 2 is 0, and the member at Lobby; LongOutage (1) begins with the member.
    /// </summary>
    public enum Break { ShortOutage, LongOutage, Restart, OtherFolder, PasswordReset }

    [Theory]
    [InlineData(0)]
    [InlineData(1, Explicit = true)]
    public async Task Whatever_breaks_a_player_finds_his_way_back(int half)
    {
        await using var all = await FriendsAndRivals.Meet();
        foreach (var step in Enum.GetValues<Step>())
        {
            // Leader and member take turns, from step to step and from one break to the next.
            var victim = ((int)step + (int)kind) % 2 == half ? all.Leader : all.Member;
            all.Chapter = $"{kind} for the {victim.Name} at {step}";
            await Reach(all, victim, step);
            await Happen(all, victim, step);
            // With Idles still set, Person.Act would go on ignoring the screen that the victim was
            // held at.
            victim.Idles = null;
            await all.Settle();
            // Who is away for the whole prompt hasn't accepted, and leaves his party.
            if (step != Step.Menu && (step, kind) != (Step.Prompt, Break.LongOutage)) Assert.True(all.AreTogether, $"{all.Chapter}: the party fell apart.");
            await all.EndMatch();
        }
        await all.Gather();
        await all.Search();
        await all.Until(() => all.Friends.All(static friend => friend.Client.IsOpen("front/hero-selection")), "the friends choose heroes for the last match");
    }

    static async Task Reach(FriendsAndRivals all, Person victim, Step step)
    {
        if (step == Step.Menu) return;
        await all.Gather();
        if (step == Step.Lobby) return;
        // Set before the search starts, so that Person.Act leaves the screen alone once it opens.
        // Otherwise the victim could accept, choose or click it away before the waits below see
        // it.
        victim.Idles = step switch
        {
            Step.Prompt => "front/match-found",
            Step.Selection => "front/hero-selection",
            Step.Results => "match/result",
            _ => null,
        };
        if (step == Step.Search)
        {
            all.Leader.Searches = true;
            await all.Until(() => all.Friends.All(static friend => friend.Client.IsSeen("findingPanel")), "the friends search");
            return;
        }
        await all.Search();
        if (step is Step.Prompt or Step.Selection) await all.Until(() => victim.Sees(victim.Idles!), "the victim's step");
        if (step == Step.Loading) await all.Until(() => victim.Sees("front/match-loading"), "the victim loads");
        // Loading ends here, with the victim still on the loading screen.
        if (step < Step.Fight) return;
        await all.Until(() => all.Friends.All(static friend => friend.Client.IsOpen("match/hud") && !friend.Client.IsOpen("front/match-loading")), "the fight has begun");
        if (step == Step.Fight) return;
        all.StopSearching();
        all.Decide(Fraction.Red);
        await all.Until(() => victim.Sees(victim.Idles!), "the victim reads the results");
    }

    async Task Happen(FriendsAndRivals all, Person victim, Step step)
    {
        const double NoticeSeconds = 6;
        switch (kind)
        {
            // The cable is out for 8 seconds in a short outage (6 + 2) and for 26 in a long one (6
            // + 20). At Search the rivals are called in between, while the victim is cut off.
            case Break.ShortOutage or Break.LongOutage:
                victim.Cable.Pull();
                if (step == Step.Search) await all.CallRivals();
                await all.Pass(NoticeSeconds + (kind == Break.ShortOutage ? 2 : 20));
                victim.Cable.PlugIn();
                break;
            case Break.Restart or Break.OtherFolder:
                // Die returns the secrets of the closed client. Restart hands them to the next
                // client, while OtherFolder passes null and so begins with a new folder.
                var folder = victim.Die();
                await all.Pass(3);
                victim.SitDown(kind == Break.Restart ? folder : null);
                if (step == Step.Search) await all.CallRivals();
                break;
            case Break.PasswordReset:
                await ResetPassword(all, victim);
                if (step == Step.Search) await all.CallRivals();
                break;
        }
    }

    /// <summary>
    /// Writes a known code straight into the database and redeems it on the web page, so no mail
    /// has to be read.
    /// </summary>
    static async Task ResetPassword(FriendsAndRivals all, Person victim)
    {
        const string Code = "ABCDEFGH";
        var backend = all.Game.Backend;
        await backend.Get<Database>().Write(db => backend.Get<OneTimeSecrets>().IssueCode(db, "reset", victim.UserID, Code));
        (victim.Password, victim.IsLoggedOut) = ("new tales", true);
        // The victim already holds the new password here, so a login that follows the reset types
        // the right one.
        Assert.Contains("Your password is new", await backend.Page("/forgetpassword", ("email", $"{victim.Name}@harbour.net"), ("code", Code), ("password", victim.Password)));
    }
}

// A class for each break, so that they run side by side.
public sealed class ShortOutageSweep() : RoadSweep(Break.ShortOutage);
public sealed class LongOutageSweep() : RoadSweep(Break.LongOutage);
public sealed class RestartSweep() : RoadSweep(Break.Restart);
public sealed class OtherFolderSweep() : RoadSweep(Break.OtherFolder);
public sealed class PasswordResetSweep() : RoadSweep(Break.PasswordReset);
