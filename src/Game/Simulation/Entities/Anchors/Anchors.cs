namespace Tidehold.Game.Simulation;

/// <summary>Marks a place on a model where effects, shots and hits belong.</summary>
public abstract class Anchor : Component;

/// <summary>Where blows are seen to land.</summary>
public sealed class SetHitVFXPos : Anchor;

/// <summary>A hand; a model may have several.</summary>
public sealed class SetHandVfxPos : Anchor;

/// <summary>A shoulder; a model may have several.</summary>
public sealed class SetShoulderPosVFX : Anchor;

/// <summary>Where shots leave.</summary>
public sealed class SetWeaponAttackPos : Anchor;

/// <summary>Where the weapon glows.</summary>
public sealed class SetWeaponPosVfx : Anchor;

/// <summary>Orca's tail.</summary>
public sealed class SetTailVfxPos : Anchor;
