/*
 * Checks that nearby scales share a GlyphKey, so a growing letter needs few glyphs.
 */
using Tidehold.Client.Widgets;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Tests;

public sealed class GlyphKeyTests
{
    [Fact]
    public void An_outlined_letter_that_grows_needs_a_bounded_number_of_glyphs_whatever_the_frame_times()
    {
        var edge = new TextEdge(Width: 1.5f, Color: default, Blur: 3);
        // The scale climbs from 1 to just under 1.2 in steps of 0.00004.
        var scales = Enumerable.Range(0, 5000).Select(static frame => 1 + frame / 25_000f);

        var keys = scales.Select(scale => GlyphKey.Of(font: null!, glyph: 1, quarter: 0, fontSize: 20, edge, scale));

        Assert.InRange(keys.Distinct().Count(), 30, 50);
    }
}
