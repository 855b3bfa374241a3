/*
 * Asks one room backend for the profiles of a hundred users: no two may share a name, and asking
 * again gives the same one.
 */
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net;

public sealed class GuestNameTests
{
    [Fact]
    public void Guests_keep_their_names_and_share_none()
    {
        var backend = new LocalRoomBackend(new Log("server", static (_, _) => { }));

        string?[] names = [.. Enumerable.Range(0, 100).Select(NameOf)];

        Assert.Distinct(names);
        Assert.Equal(names[7], NameOf(7));

        string? NameOf(int user)
        {
            string? name = null;
            // This single step must reach the callback, or the name stays null.
            backend.GetUserProfile($"user {user}", (profile, _) => name = profile!.name).MoveNext();
            return name;
        }
    }
}
