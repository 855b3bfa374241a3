namespace Tidehold.Model;

/// <summary>The kinds of presence.</summary>
public enum TDHUserPresenceType
{
    Online = 101,
    Offline = 201,
    Playing = 301,
}
