namespace Tidehold.Engine.Net;

/// <summary>A call as it was sent, for clients that come to see its object later.</summary>
readonly record struct KeptCall(RemoteCall Call, byte[] Message);
