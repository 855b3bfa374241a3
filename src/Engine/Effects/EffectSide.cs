namespace Tidehold.Engine.Effects;

/// <summary>Whose an effect is in the eyes of the player who looks: colours and rims follow it.</summary>
public enum EffectSide { Wild, Own, Foe }
