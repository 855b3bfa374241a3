namespace Tidehold.Game.Net;

/// <summary>What players without an account are called. The same guest always has the same name.</summary>
static class GuestNames
{
    static readonly string[] first =
    [
        "Brave", "Calm", "Salty", "Swift", "Quiet", "Bold", "Misty", "Lucky", "Sunny", "Wild", "Proud", "Sleepy", "Merry", "Keen", "Stormy", "Gentle",
    ];

    static readonly string[] last =
    [
        "Heron", "Crab", "Otter", "Gull", "Eel", "Perch", "Tern", "Seal", "Squid", "Newt", "Pike", "Toad", "Carp", "Stork", "Ray", "Snail",
    ];

    public static string Of(string userID)
    {
        var number = (uint)RemoteCall.HashOf(userID);
        return $"{first[number % first.Length]} {last[number / first.Length % last.Length]}";
    }
}
