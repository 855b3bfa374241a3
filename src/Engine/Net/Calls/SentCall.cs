namespace Tidehold.Engine.Net;

/// <summary>A recorded remote call.</summary>
/// <param name="Component">The component that it was sent on.</param>
/// <param name="Call">Which call; its class and key.</param>
/// <param name="To">The named receiver of a targeted call.</param>
public sealed record SentCall(NetComponent Component, RemoteCall Call, Connection? To, object?[] Arguments)
{
    /// <summary>The declaring class, as "EntityNetController".</summary>
    public string Class => Call.Type.Name;

    /// <summary>The sending operation, as "RpcUpdateHeatlh".</summary>
    public string Method => Call.Method;

    public override string ToString() => $"{Class}.{Method}({string.Join(", ", Arguments)})";
}
