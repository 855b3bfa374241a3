using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>A unit with bars, in this frame.</summary>
/// <param name="Head">Where its bars end below, in pixels.</param>
/// <param name="Height">How tall it is in the world.</param>
readonly record struct UnitOnScreen(UILivingEntity Bars, Vector2 Head, float Height);
