/*
 * Maps the routes for profiles, presence and absence reports. Most handlers pass straight on to
 * Profiles, Presence or AfkRecords. Reporting a presence does more: going offline can also take
 * the player out of his party, unless another connection of his is still listening.
 */
namespace Tidehold.Services;

static class ProfileEndpoints
{
    const int MostNames = 50, LongestPresenceText = 200;

    public static void MapProfiles(this IEndpointRouteBuilder api)
    {
        api.MapGet("/me/profile", (Player me, Profiles profiles) => new { profile = profiles.Get(me.ID) });
        api.MapPut("/me/profile", async (Player me, ProfileChange change, Profiles profiles) =>
            new { profile = await profiles.Change(me, change) });
        api.MapGet("/user/{userID}/profile", (PlayerOrServer _, string userID, Profiles profiles) => new { profile = profiles.Get(userID) });
        api.MapGet("/user/profile/batchget/bynames", (Player _, string names, Profiles profiles) =>
            new { profiles = profiles.Named(TextList.Parse(names, MostNames)) });

        api.MapGet("/user/{userID}/presence", (Player _, string userID, Presence presence) =>
            new { userPresence = presence.Of(userID) ?? throw Profiles.Unknown() });
        api.MapPut("/me/presence", async (Player me, HttpRequest request, PresenceChange change, Presence presence, Parties parties, ChatConnections connections) =>
        {
            // Missing data is accepted, and 200 characters are the most that pass.
            Refusal.Unless(Enum.IsDefined(change.presence) && change.data is null or { Length: <= LongestPresenceText }, "There is no such presence.");
            var isLeaving = change.presence == TDHUserPresenceType.Offline;
            // Who closes one of two windows is still there.
            if (isLeaving && connections.IsListeningElsewhere(me.ID, Player.TokenOf(request))) return new { userPresence = presence.Of(me.ID)! };
            await presence.Set(me.ID, change.presence);
            // If his party is still searching, this also ends its search; with a match found he
            // keeps his place.
            if (isLeaving) await parties.LeaveUnlessPlaying(me.ID);
            return new { userPresence = new TDHUserPresence { presence = change.presence } };
        }).WithMetadata(Limits.WayIn);

        api.MapPost("/me/afk", (Player me, AfkRecords records) => records.Add(me));
    }
}
