namespace Tidehold.API;

/// <summary>Which credentials a request carries.</summary>
enum Access
{
    Anybody,
    Session,
    GameServer,
}
