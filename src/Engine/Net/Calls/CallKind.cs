namespace Tidehold.Engine.Net;

/// <summary>The direction of a remote call.</summary>
public enum CallKind
{
    /// <summary>From a client to the server.</summary>
    Command,
    /// <summary>From the server to every client that observes the object.</summary>
    Rpc,
    /// <summary>From the server to one client.</summary>
    Target,
}
