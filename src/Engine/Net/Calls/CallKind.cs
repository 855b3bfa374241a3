namespace Tidehold.Engine.Net;

/// <summary>Who asks and who works in a remote call.</summary>
public enum CallKind
{
    /// <summary>A client asks, the server works.</summary>
    Command,
    /// <summary>The server tells every client that sees the object.</summary>
    Rpc,
    /// <summary>The server tells one client.</summary>
    Target,
}
