namespace Tidehold.Engine.Net;

/// <summary>One client as the server knows it, or the server as a client knows it.</summary>
public sealed class Connection(int id)
{
    public int Id { get; } = id;

    public override string ToString() => $"connection {Id}";
}
