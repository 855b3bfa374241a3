namespace Tidehold.Game.Ui.Match;

/// <summary>The colours of the sides. One's own is always blue on one's own screen.</summary>
public static class SideColor
{
    public static readonly Color Own = new(0.247f, 0.655f, 1), Foe = new(1, 0.353f, 0.306f), Neutral = new(0.886f, 0.722f, 0.4f);

    /// <summary>The player himself, among his team.</summary>
    public static readonly Color Me = new(0.843f, 0.675f, 0.365f);

    public static Color Of(Fraction side, Fraction viewer) => side == viewer ? Own : side == Fraction.Neutral ? Neutral : Foe;
}
