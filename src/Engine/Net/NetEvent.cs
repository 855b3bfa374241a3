namespace Tidehold.Engine.Net;

/// <summary>What a networked component is told about its object.</summary>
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
