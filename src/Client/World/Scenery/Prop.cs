namespace Tidehold.Client.World.Scenery;

/// <summary>A model that stands somewhere as part of the scenery. The yaw is in degrees; a size of 0 stands for the given height.</summary>
readonly record struct Prop(string Model, Vector3 Place, float Yaw, float Size, float Height = 0);
