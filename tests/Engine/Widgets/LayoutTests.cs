/*
 * Builds small layouts and compares the places and sizes that come out with ones worked out by
 * hand. The screen is 1280 by 720 unless a test resizes it. Layouts measure from the upper left,
 * but Bounds count upwards from the lower left corner of the parent, so y values need converting.
 * The last two tests leave geometry aside and look at reusable components and at the mistakes
 * reported for unknown names.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

public class LayoutTests
{
    /// <summary>
    /// In the first case y is 720 - 8 - 50 = 662; in the second x is 1280 - 16 - 40 = 1224. Two
    /// opposite edges stretch the widget, 1280 - 10 - 30 = 1240, and with no edge it is centred,
    /// (1280 - 200) / 2 = 540. A negative cover reaches beyond the screen, here by 4 on each side.
    /// </summary>
    [Theory]
    // From the picture's upper left corner to the screen's lower left one.
    [InlineData("""{ "left": 16, "top": 8, "width": 100, "height": 50 }""", 16, 662, 100, 50)]
    [InlineData("""{ "right": 16, "bottom": 8, "size": 40 }""", 1224, 8, 40, 40)]
    [InlineData("""{ "left": 10, "right": 30, "top": 0, "bottom": 20 }""", 10, 20, 1240, 700)]
    [InlineData("""{ "width": 200, "height": 100 }""", 540, 310, 200, 100)]
    [InlineData("""{ "cover": -4 }""", -4, -4, 1288, 728)]
    public void Edges_hold_a_widget_where_the_picture_shows_it(string layout, float x, float y, float width, float height)
    {
        using var test = new TestScreens($$"""{ "has": [{{layout}}] }""");
        Assert.Empty(test.Mistakes);
        Assert.Equal(new Rect(x, y, width, height), test.Open().Children[0].Bounds);
    }

    [Fact]
    public void On_a_wider_window_corners_stay_in_corners_and_the_middle_in_the_middle()
    {
        using var test = new TestScreens("""{ "has": [{ "right": 10, "top": 10, "size": 20 }, { "size": 100 }] }""");
        var screen = test.Open();
        // The resize has to move widgets of a screen that is already open: the corner to 1600 - 10
        // - 20 = 1570 and 720 - 10 - 20 = 690, the middle to half of 1600 and 720.
        test.Screens.Size = new Vector2(1600, 720);
        Assert.Equal(new Vector2(1570, 690), screen.Children[0].Bounds.Corner);
        Assert.Equal(new Vector2(800, 360), screen.Children[1].Bounds.Center);
    }

    /// <summary>
    /// Padding is given as vertical, then horizontal, which leaves 300 - 2 * 20 = 260. Less the
    /// sizes 30 and 20 and two gaps of 10, the growing child gets 190. The hidden child takes
    /// neither room nor a gap. Children are centred across the row, so the first has y = (40 - 30)
    /// / 2 = 5.
    /// </summary>
    [Fact]
    public void A_row_shares_its_free_space_and_skips_what_is_hidden()
    {
        using var test = new TestScreens("""
            { "has": [{ "left": 0, "top": 0, "width": 300, "height": 40, "group": "row", "gap": 10, "padding": [0, 20], "has": [
              { "size": 30 }, { "size": 50, "shown": false }, { "grow": 1, "height": 10 }, { "size": 20 },
              { "right": -5, "top": -5, "size": 10 } ] }] }
            """);
        var row = test.Open().Children[0].Children;
        Assert.Equal(new Rect(20, 5, 30, 30), row[0].Bounds);
        Assert.Equal(new Rect(60, 15, 190, 10), row[2].Bounds);
        Assert.Equal(new Rect(260, 10, 20, 20), row[3].Bounds);
        // A child with edges of its own stands outside the sharing and is placed against the row
        // itself: x = 300 + 5 - 10 = 295, y = 40 + 5 - 10 = 35.
        Assert.Equal(new Rect(295, 35, 10, 10), row[4].Bounds);

        row[1].IsShown = true;
        // The shown child costs its 50 and one more gap, 190 - 60 = 130.
        Assert.Equal(130, row[2].Bounds.Width);
    }

    [Fact]
    public void A_column_is_as_high_as_what_it_holds()
    {
        using var test = new TestScreens("""
            { "has": [{ "left": 0, "top": 0, "width": 200, "group": "column", "gap": 8, "padding": [12], "has": [
              { "text": "A title", "font": 20, "line": 1 }, { "height": 30 }, { "group": "row", "gap": 4, "has": [{ "size": 16 }, { "size": 16 }] } ] }] }
            """);
        var column = test.Open().Children[0];
        Assert.Equal(12 + 20 + 8 + 30 + 8 + 16 + 12, column.Size.Y);
        Assert.Equal(new Rect(12, 12, 176, 16), column.Children[2].Bounds);
        column.Children[1].Remove();
        // One gap goes with the removed child, which leaves 68.
        Assert.Equal(12 + 20 + 8 + 16 + 12, column.Size.Y);
    }

    /// <summary>
    /// Seven children in three columns need three rows. A column is (320 - 2 * 10) / 3 = 100 wide
    /// and its child is centred in it. Child 4 is in the middle column, x = 110 + 50 = 160, and in
    /// the middle row, 80 above the bottom; child 6 starts the last row.
    /// </summary>
    [Fact]
    public void A_grid_fills_row_after_row()
    {
        using var test = new TestScreens("""
            { "has": [{ "left": 0, "top": 0, "width": 320, "group": "grid", "columns": 3, "gap": 10, "rowGap": 20, "align": "center", "has": [
              { "size": 40, "times": 7 } ] }] }
            """);
        var grid = test.Open().Children[0];
        Assert.Equal(40 * 3 + 20 * 2, grid.Size.Y);
        Assert.Equal(new Vector2(160, 80), grid.Children[4].Bounds.Center);
        Assert.Equal(new Vector2(50, 20), grid.Children[6].Bounds.Center);
    }

    /// <summary>
    /// The text given to a tab ends up in its label. A with entry fills a named part in the way
    /// that suits it: a picture for the image icon, a text for the one inside count. A set entry
    /// overrides properties of a part, even its name, while the weight of 600 from the nested label
    /// component stays.
    /// </summary>
    [Fact]
    public void A_component_is_written_once_and_changed_where_it_is_used()
    {
        using var test = new TestScreens("""
            { "has": [
              { "use": "tab", "left": 0, "top": 0, "text": "Attack", "name": "attackTab" },
              { "use": "tab", "left": 0, "top": 50, "text": "Magic", "with": { "icon": "sword", "count": "3" }, "set": { "label": { "name": "magicText", "color": "gold" } } } ] }
            """, """
            {
              "label": { "text": "", "weight": 600 },
              "tab": { "kind": "button", "look": "plain", "height": 36, "group": "row", "has": [
                { "name": "icon", "shown": false, "size": 17 }, { "use": "label", "name": "label" },
                { "name": "count", "shown": false, "has": [{ "text": "" }] } ] }
            }
            """);
        Assert.Empty(test.Mistakes);
        var screen = test.Open();
        var attack = screen.Find<Button>("attackTab")!;
        Assert.Equal("Attack", attack.Find<Text>("label")!.Value);
        Assert.False(attack.Find("icon")!.IsShown);

        var magic = screen.Children[1];
        Assert.Equal("sword", magic.Find<Image>("icon")!.Picture);
        Assert.Equal("3", ((Text)magic.Find("count")!.Children[0]).Value);
        Assert.Equal(600, screen.Find<Text>("magicText")!.Weight);
        Assert.Equal("#D7AC5DFF", screen.Find<Text>("magicText")!.Color.ToString());
    }

    /// <summary>
    /// Unknown names do not stop the loading; they are collected. Collection demands exactly these
    /// seven in this order: the two about components come first, although motion stands before them
    /// in the text, and the rest follow the text.
    /// </summary>
    [Fact]
    public void All_names_that_lead_nowhere_are_told_with_their_place()
    {
        using var test = new TestScreens("""
            { "motion": "fly", "has": [
              { "use": "tabb" }, { "panel": "plat", "color": "golden", "picture": "swrod" },
              { "use": "tab", "with": { "icn": "sword" } }, { "kind": "button", "key": "Enterr" } ] }
            """, """{ "tab": { "has": [{ "name": "icon" }] } }""");
        Assert.Collection(test.Mistakes,
            m => Assert.StartsWith("screens/test/screen.json: has[0].use: there is no component 'tabb'; known are tab", m),
            m => Assert.StartsWith("screens/test/screen.json: has[2].with.icn: there is no part 'icn' in it; known are icon", m),
            m => Assert.StartsWith("screens/test/screen.json: motion: there is no motion 'fly'", m),
            m => Assert.StartsWith("screens/test/screen.json: has[1].panel: there is no panel 'plat'", m),
            m => Assert.StartsWith("screens/test/screen.json: has[1].color: 'golden' is no colour", m),
            m => Assert.StartsWith("screens/test/screen.json: has[1].picture: there is no picture 'swrod'", m),
            m => Assert.StartsWith("screens/test/screen.json: has[3].key: there is no key 'Enterr'", m));
    }
}
