namespace Tidehold.Server.Agones;

/// <summary>What Agones knows of this game server, as far as we read it.</summary>
sealed record GameServerRecord(GameServerRecord.Meta? ObjectMeta, GameServerRecord.CurrentStatus? Status)
{
    public sealed record Meta(string? Name, string? Uid);
    public sealed record CurrentStatus(string? State, NamedPort?[]? Ports);
    public sealed record NamedPort(long Port);
}
