using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>What players without an account are called. The same guest always has the same name.</summary>
sealed class GuestNames
{
    static readonly string[] first =
    [
        "Brave", "Calm", "Salty", "Swift", "Quiet", "Bold", "Misty", "Lucky", "Sunny", "Wild", "Proud", "Sleepy", "Merry", "Keen", "Stormy", "Gentle",
    ];

    static readonly string[] last =
    [
        "Heron", "Crab", "Otter", "Gull", "Eel", "Perch", "Tern", "Seal", "Squid", "Newt", "Pike", "Toad", "Carp", "Stork", "Ray", "Snail",
    ];

    /// <summary>The user that each name was given to.</summary>
    readonly string?[] bearers = new string?[first.Length * last.Length];

    /// <summary>The profile of somebody who has none. A name isn't given twice until all have been given.</summary>
    public TDHUserProfile ProfileOf(string userID)
    {
        var number = Array.IndexOf(bearers, userID);
        if (number < 0)
        {
            if (Array.IndexOf(bearers, null) < 0) Array.Clear(bearers);
            number = (int)((uint)RemoteCall.HashOf(userID) % bearers.Length);
            while (bearers[number] != null) number = (number + 1) % bearers.Length;
            bearers[number] = userID;
        }
        return new TDHUserProfile { userID = userID, name = $"{first[number % first.Length]} {last[number / first.Length]}" };
    }
}
