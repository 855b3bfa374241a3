/*
 * Maps the routes under /me/friend onto Friends, which does the checks, the paging bounds and the
 * database work; the handlers only pass arguments on and wrap lists in a named field.
 */
namespace Tidehold.Services;

static class FriendEndpoints
{
    public static void MapFriends(this IEndpointRouteBuilder api)
    {
        var friends = api.MapGroup("/me/friend");
        // A limit that is left out arrives as 0, which Friends turns into its upper bound of 500.
        friends.MapGet("", (Player me, Friends all, int offset = 0, int limit = 0) => new { friendIDs = all.Of(me, offset, limit) });
        friends.MapPost("/request/create", (Player me, FriendRequestCreation request, Friends all) => all.Ask(me, request.toUserID));
        friends.MapPost("/request/{id}/accept", (Player me, string id, Friends all) => all.Answer(me, id, accept: true));
        friends.MapPost("/request/{id}/reject", (Player me, string id, Friends all) => all.Answer(me, id, accept: false));
        friends.MapGet("/request/list/incoming", (Player me, Friends all, int skip = 0, int limit = 0) =>
            new { friendRequests = all.Requests(me, incoming: true, skip, limit) });
        friends.MapGet("/request/list/sent", (Player me, Friends all, int skip = 0, int limit = 0) =>
            new { friendRequests = all.Requests(me, incoming: false, skip, limit) });
    }
}
