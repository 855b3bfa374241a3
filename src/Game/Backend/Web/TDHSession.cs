namespace Tidehold.API;

/// <summary>The session token, kept in the secret store.</summary>
public static class TDHSession
{
    const string Key = "tdh.api.sessionToken";

    static Held State => Peer.Current.State<Held>();

    /// <summary>Empty when nobody is logged in.</summary>
    public static string GetSessionToken() => State.Token ??= Peer.Current.Secrets.Read(Key) ?? "";

    public static void SaveSessionToken(string? token)
    {
        State.Token = token ?? "";
        Peer.Current.Secrets.Write(Key, State.Token);
    }

    public static void ClearSessionToken()
    {
        State.Token = "";
        Peer.Current.Secrets.Delete(Key);
    }

    /// <summary>Each running game goes on with its own token, even when another one logs somebody else in.</summary>
    sealed class Held
    {
        public string? Token;
    }
}
