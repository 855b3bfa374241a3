namespace Tidehold.Engine.Net;

/// <summary>The network lifecycle events of an object.</summary>
enum NetEvent
{
    ServerStarted,
    ServerStopped,
    AuthorityGained,
    AuthorityLost,
    ClientStarted,
    LocalPlayerStarted,
    ClientStopped,
}
