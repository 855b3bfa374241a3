namespace Tidehold.Model;

/// <summary>A player's current presence.</summary>
public sealed class TDHUserPresence
{
    public TDHUserPresenceType presence;
}
