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
        Assert.Equal(209, laid.Lines.Sum(line => line.Count));
    }

    [Theory]
    [InlineData("slows for 25 s", 4)]
    [InlineData("slows by 60 %", 4)]
    [InlineData("slows the 2 seals", 5)]
    public void A_number_stays_with_its_unit(string words, int inLastLine)
    {
        using var type = new TypeSetter(InterFont.Load(ContentFolder.Find()));
        var whole = ((ShapedText)type.Lay(new Text { Value = words }, width: 1000)).Lines.Single().Width;
        var laid = (ShapedText)type.Lay(new Text { Value = words }, width: whole - 1);

        Assert.Equal(inLastLine, laid.Lines.Last().Count);
    }
}
