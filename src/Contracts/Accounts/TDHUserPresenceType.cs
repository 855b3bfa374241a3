namespace Tidehold.Model;

/// <summary>Where a player can be.</summary>
public enum TDHUserPresenceType
{
    Online = 101,
    Offline = 201,
    Playing = 301,
}
