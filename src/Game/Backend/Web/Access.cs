namespace Tidehold.API;

/// <summary>Who a request says it comes from.</summary>
enum Access
{
    Anybody,
    Session,
    GameServer,
}
