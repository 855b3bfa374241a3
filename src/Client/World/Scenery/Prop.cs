using System.Numerics;

namespace Tidehold.Client.World.Scenery;

/// <summary>A model that stands somewhere as part of the scenery. The yaw is in degrees.</summary>
public readonly record struct Prop(string Model, Vector3 Place, float Yaw, float Size);
