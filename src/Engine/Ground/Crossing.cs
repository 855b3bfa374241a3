namespace Tidehold.Engine.Ground;

/// <summary>A solid footprint came into a trigger, or went out of it.</summary>
public readonly record struct Crossing(Footprint Trigger, Footprint Solid, bool IsEntry);
