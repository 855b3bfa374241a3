namespace Tidehold.Game.Simulation;

/// <summary>The assassin: slips through foes, appears behind them, and cuts one down where nothing can touch him.</summary>
public sealed class Yano : HeroBase;
