namespace Tidehold.Model;

/// <summary>What service discovery calls the backend's services.</summary>
public static class ServiceNames
{
    public const string Api = "tdh.appserver", Matchmaker = "tdh.matchmaker.frontend", Chat = "tdh.chatservice";
}
