namespace Tidehold.Game.Simulation;

/// <summary>A socket on a model for effects, shots and hits.</summary>
public abstract class Anchor : Component;

/// <summary>Where blows are seen to land.</summary>
public sealed class SetHitVFXPos : Anchor;

/// <summary>A hand; a model may have several.</summary>
public sealed class SetHandVfxPos : Anchor;

/// <summary>A shoulder; a model may have several.</summary>
public sealed class SetShoulderPosVFX : Anchor;

/// <summary>Where shots leave.</summary>
public sealed class SetWeaponAttackPos : Anchor;

/// <summary>Where the orb of the Tidelan Striker floats and its arrows leave.</summary>
public sealed class TidelanStrikerOrbPos : Anchor;

/// <summary>Where the weapon glows.</summary>
public sealed class SetWeaponPosVfx : Anchor;

/// <summary>Orca's tail.</summary>
public sealed class SetTailVfxPos : Anchor;

/// <summary>The left hand alone.</summary>
public sealed class SetHandPosForBullock : Anchor;
