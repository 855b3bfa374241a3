namespace Tidehold.Engine.Net;

/// <summary>What a spawned object is to the client that is told of it.</summary>
[Flags]
enum SpawnFlags : byte
{
    None = 0,
    Mine = 1,
    Player = 2,
    /// <summary>Belongs to no place; it stays when scenes change.</summary>
    Private = 4,
    /// <summary>It is rotated about the vertical axis only, so its yaw is enough.</summary>
    Upright = 8,
    /// <summary>Its scale isn't 1.</summary>
    Scaled = 16,
}
