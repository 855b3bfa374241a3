namespace Tidehold.Game.Ui.Match;

/// <summary>A coloured piece of a bar: where it begins and how much it covers, as shares of the bar.</summary>
public readonly record struct BarPart(float From, float Length)
{
    public float End => From + Length;
}
