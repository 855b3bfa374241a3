using Tidehold.Engine;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Ui.Match;

/// <summary>Own side is blue on one's own screen.</summary>
static class MinimapColors
{
    public static readonly Color Own = new(0.247f, 0.655f, 1), Foe = new(1, 0.353f, 0.306f), Me = new(0.843f, 0.675f, 0.365f);

    public static Color Of(Fraction side, Fraction viewer) => side == viewer ? Own : Foe;
}
