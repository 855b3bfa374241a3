/*
 * Opens one shop layout with different controllers and checks how their members are bound to
 * widgets of the same name. A layout name may stand for one widget, several, a nested view or a
 * template, and the member's type has to agree with that. Click names in the layout lead to
 * methods of the controller. Later tests follow the bound widgets as rows are copied and removed
 * and as the owner is hidden or removed.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Engine.Tests.Widgets;

#pragma warning disable CS0649, CS8618, CS0169 // The fields are filled from the layout.
public class BindingTests
{
    /// <summary>
    /// Names may repeat: times makes three slots, and two widgets are both called tabs, which is
    /// why the controller takes them as a list and an array. Widgets without a kind bind as Text if
    /// they have a text and otherwise as Image, as money and slots do.
    /// </summary>
    const string Shop = """
        { "has": [
          { "name": "buyButton", "kind": "button", "size": 40, "click": "Buy" },
          { "name": "money", "text": "0" },
          { "name": "slots", "size": 10, "times": 3 },
          { "name": "tabs", "has": [{ "name": "look", "panel": "plate" }, { "name": "title", "text": "A", "click": "Choose" }] },
          { "name": "tabs", "has": [{ "name": "look", "panel": "plate" }, { "name": "title", "text": "B" }] },
          { "name": "rows", "has": [{ "name": "row", "template": true, "height": 20, "motion": "rise", "has": [{ "name": "title", "text": "" }] }] } ] }
        """;

    sealed class Tab : View
    {
        public Image look;
        public Text title;
    }

    /// <summary>
    /// Fields and properties are both bound, and the click methods may be private. The question
    /// mark on halo matters: the layout has no such widget, and a nullable member is then left null
    /// where another would be a mistake. An int such as bought is no widget and needs no
    /// counterpart.
    /// </summary>
    sealed class ShopController : Component
    {
        public Button buyButton;
        public Text money { get; set; }
        public List<Image> slots;
        public Tab[] tabs;
        public Widget rows;
        public WidgetTemplate row;
        public Image? halo;
        public int bought;

        void Buy() => bought++;
        void Choose() => bought += 10;
    }

    sealed class WrongController : Component
    {
        Image money;
        Text price;
        Text slots;
    }

    [Fact]
    public void Fields_and_methods_find_their_widgets_by_name()
    {
        using var test = new TestScreens(Shop);
        Assert.Empty(test.Mistakes);
        var shop = test.Open<ShopController>();
        Assert.Equal(3, shop.slots.Count);
        Assert.Equal(["A", "B"], shop.tabs.Select(tab => tab.title.Value));
        test.Click(shop.buyButton);
        Assert.Equal(1, shop.bought);
        Assert.Null(shop.halo);
    }

    /// <summary>
    /// Opening throws a single exception that gathers the mistakes, so this controller is wrong in
    /// four ways at once: a wrong type, a missing widget, one member for three widgets, and no Buy
    /// method.
    /// </summary>
    [Fact]
    public void All_that_does_not_fit_is_told_at_once()
    {
        using var test = new TestScreens(Shop);
        var mistake = Assert.Throws<InvalidDataException>(test.Open<WrongController>).Message;
        Assert.Contains("money is a Image in the class and a Text in the layout", mistake);
        Assert.Contains("price (Text) is missing", mistake);
        Assert.Contains("slots is a Text in the class", mistake);
        Assert.Contains("Buy() is named by Button buyButton and missing", mistake);
    }

    [Fact]
    public void A_removed_row_is_gone_at_once()
    {
        using var test = new TestScreens(Shop);
        var shop = test.Open<ShopController>();
        var (first, second) = (shop.row.Copy<RowView>(), shop.row.Copy<RowView>());
        // Two copies make two children, so the template itself does not count among them.
        Assert.Equal(2, shop.rows.Children.Count);
        // Removal takes effect before the next frame, reaches the widgets inside the row, and does
        // not wait for the motion the row is given.
        first.Remove();
        Assert.Same(second.Root, Assert.Single(shop.rows.Children));
        Assert.True(first.title.IsRemoved);
        second.Root.RemoveAfter(1);
        // The delay of 1 has not passed after 0.9, but has after 0.9 + 0.2 = 1.1.
        test.Frame(0.9);
        Assert.False(second.IsRemoved);
        test.Frame(0.2);
        Assert.Empty(shop.rows.Children);
    }

    [Fact]
    public void A_screen_hides_and_goes_with_its_owner()
    {
        using var test = new TestScreens(Shop);
        var shop = test.Open<ShopController>();
        Assert.True(shop.money.IsActive);
        // Hiding works at once, whereas the removal below is checked after a frame.
        shop.Object.IsShown = false;
        Assert.False(shop.money.IsActive);
        test.Peer.Run(shop.Object.Remove);
        test.Frame();
        Assert.Empty(test.Screens.Open);
    }

    sealed class RowView : View
    {
        public Text title;
    }
}
