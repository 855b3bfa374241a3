namespace Tidehold.Model;

/// <summary>The keys under which conversations are stored and fetched.</summary>
public static class ConversationKeys
{
    public static string Lobby(string partyID) => $"lobby-{partyID}";

    /// <summary>The same for both players.</summary>
    public static string Private(string oneID, string otherID)
    {
        var (one, other) = (oneID.ToLowerInvariant(), otherID.ToLowerInvariant());
        return string.CompareOrdinal(one, other) < 0 ? $"private-{one}-{other}" : $"private-{other}-{one}";
    }

    public static bool IsPrivateOf(string key, string userID) => key.Split('-') is ["private", var one, var other] && (one == userID || other == userID);
}
