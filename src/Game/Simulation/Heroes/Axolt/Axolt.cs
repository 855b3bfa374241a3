namespace Tidehold.Game.Simulation;

/// <summary>The hunched curse mage: shields friends, slows and curses foes, and sends them to sleep.</summary>
public sealed class Axolt : HeroBase;
