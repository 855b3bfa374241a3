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
    /// <summary>It is turned about the upright axis alone, as nearly everything: its heading is enough.</summary>
    Upright = 8,
    /// <summary>Its size is another than 1.</summary>
    Scaled = 16,
}
