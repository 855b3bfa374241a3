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
}
