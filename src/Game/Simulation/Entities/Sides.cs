namespace Tidehold.Game.Simulation;

/// <summary>How the sides of a match face each other.</summary>
public static class Sides
{
    /// <summary>The side that fights this one; neutral for who fights for none.</summary>
    public static Fraction Opponent(this Fraction side) => side switch
    {
        Fraction.Blue => Fraction.Red,
        Fraction.Red => Fraction.Blue,
        _ => Fraction.Neutral,
    };
}
