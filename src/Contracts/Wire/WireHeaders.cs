namespace Tidehold.Model;

/// <summary>The headers with which a caller tells the backend who it is.</summary>
public static class WireHeaders
{
    public const string SessionToken = "x-session-token", AdminKey = "x-admin-key", ClientVersion = "x-client-version";
}
