/*
 * Checks how TypeSetter.Lay breaks and shortens text, by the widths and counts of the lines in the
 * ShapedText it returns.
 */
using Tidehold.Client.Widgets;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Tests;

public sealed class TypeSetterTests
{
    [Fact]
    public void A_word_that_is_longer_than_the_line_is_broken_and_loses_no_letter()
    {
        using var type = new TypeSetter(InterFont.Load(ContentFolder.Find()));
        var laid = (ShapedText)type.Lay(new Text { Value = $"Ada: {new string('W', 200)} end" }, width: 300);

        Assert.All(laid.Lines, line => Assert.InRange(line.Width, 1, 300.01f));
        // "Ada: " has 5 characters, the W's 200 and " end" 4, so the spaces at a break count too.
        Assert.Equal(209, laid.Lines.Sum(line => line.Count));
    }

    [Fact]
    public void A_shortened_line_keeps_its_ellipsis_within_the_width()
    {
        using var type = new TypeSetter(InterFont.Load(ContentFolder.Find()));
        var name = new Text { Value = "Marlin_of_the_harbour", Wraps = false };

        // The lower bound, one font size below the width, fails a line that was cut more than
        // needed.
        foreach (var width in Enumerable.Range(40, 80))
            Assert.InRange(Assert.Single(((ShapedText)type.Lay(name, width)).Lines).Width, width - name.FontSize, width);
    }

    [Theory]
    [InlineData("slows for 25 s", 4)]
    [InlineData("slows by 60 %", 4)]
    [InlineData("slows the 2 seals", 5)]
    public void A_number_stays_with_its_unit(string words, int inLastLine)
    {
        using var type = new TypeSetter(InterFont.Load(ContentFolder.Find()));
        // Measured on one line first, so that one unit less forces exactly the last break: "25 s"
        // stays whole with 4, while "2 seals" may part and leaves 5.
        var whole = ((ShapedText)type.Lay(new Text { Value = words }, width: 1000)).Lines.Single().Width;
        var laid = (ShapedText)type.Lay(new Text { Value = words }, width: whole - 1);

        Assert.Equal(inLastLine, laid.Lines.Last().Count);
    }
}
