namespace Tidehold.Model;

/// <summary>Where a player is just now.</summary>
public sealed class TDHUserPresence
{
    public TDHUserPresenceType presence;
}
