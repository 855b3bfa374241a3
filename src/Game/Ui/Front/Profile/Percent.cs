using System.Globalization;

namespace Tidehold.Game.Ui.Front;

/// <summary>Shares as every profile shows them.</summary>
static class Percent
{
    /// <summary>A share from 0 to 1 as the nearest whole percent.</summary>
    public static string Of(float share) => (share * 100).ToString("N0", CultureInfo.InvariantCulture) + "%";

    public static float Share(float part, int whole) => whole < 1 ? 0 : part / whole;
}
