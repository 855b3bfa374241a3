/*
 * Checks rows that a screen makes from a template, one for each value in a list. TestScreens loads
 * the JSON below and opens it for FriendList, whose fields carry the names of the widgets they are
 * filled with. Rows.Show hands each value to a row's Show, and a click calls the method that the
 * JSON names on the screen, with that row's value.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

public sealed class RowTests : IDisposable
{
    const string Friends = """
        { "has": [{ "name": "list", "group": "column", "width": 200, "has": [
          { "name": "friends", "template": true, "kind": "button", "height": 30, "click": "Open", "has": [
            { "name": "title", "text": "", "left": 0 },
            { "name": "invite", "kind": "button", "right": 0, "size": 20, "click": "Invite" },
            { "name": "marks", "left": 40, "group": "row", "has": [{ "name": "stars", "template": true, "size": 10, "click": "Rate" }] } ] } ] } ] }
        """;

    readonly TestScreens test = new(Friends);

    public void Dispose() => test.Dispose();

    [Fact]
    public void Rows_are_reused_and_those_left_over_hide()
    {
        var screen = test.Open<FriendList>();
        screen.friends.Show(["Pip", "Sola", "Tarn"]);
        var first = screen.friends[0];
        screen.friends.Show(["Vess"]);
        Assert.Same(first, Assert.Single(screen.friends));
        Assert.Equal("Vess", first.title.Value);
        // The list keeps its three children after the shorter Show, so the second row is there for
        // Add to bring back.
        Assert.Equal([true, false, false], screen.list.Children.Select(row => row.IsShown));

        screen.friends.Add("Grumm");
        Assert.Equal([true, true, false], screen.list.Children.Select(row => row.IsShown));
        Assert.Equal(["Vess", "Grumm"], screen.friends.Select(row => row.Value));
    }

    [Fact]
    public void A_click_hands_the_screen_the_value_that_the_row_shows_now()
    {
        var screen = test.Open<FriendList>();
        screen.friends.Show(["Pip", "Sola"]);
        test.Click(screen.friends[1].Root);
        screen.friends.Show(["Tarn", "Vess"]);
        test.Click(screen.friends[1].invite);
        test.Click(screen.friends[0].stars[2].Root);
        // The value is taken at the click: row 1 gives Sola before the second Show and Vess after
        // it. Star 2 holds the third value of [1, 2, 3].
        Assert.Equal(["open Sola", "invite Vess", "rate 3"], screen.Done);
    }

    sealed class FriendList : Component
    {
        public readonly Widget list = null!;
        public readonly Rows<FriendRow, string> friends = null!;

        public List<string> Done { get; } = [];

        void Open(string friend) => Done.Add($"open {friend}");
        void Invite(string friend) => Done.Add($"invite {friend}");
        void Rate(int stars) => Done.Add($"rate {stars}");
    }

    sealed class FriendRow : Row<string>
    {
        public readonly Text title = null!;
        public readonly Button invite = null!;
        public readonly Rows<Star, int> stars = null!;

        protected override void Show(string value)
        {
            title.Value = value;
            stars.Show([1, 2, 3]);
        }
    }

    sealed class Star : Row<int>
    {
        /// <summary>
        /// A star has nothing to fill in; its value matters only as the argument of Rate.
        /// </summary>
        protected override void Show(int value) { }
    }
}
