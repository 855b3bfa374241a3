/*
 * Checks how far a player gets from the menu: locked heroes can be seen but not opened, and
 * entries without a page of their own say so and let Escape lead back. Both tests click through a
 * menu client and read its texts.
 */
namespace Tidehold.Menus.Tests;

public sealed class CollectionTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task Locked_heroes_are_listed_but_neither_opened_nor_leafed_to_nor_known_to_a_server()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        me.ClickOn("Heroes");
        me.ClickOn("Mora");
        Assert.True(me.Reads("This hero is still at sea.") && me.IsOpen("front/collection"));
        Assert.DoesNotContain("Mora", me.Manager.heroNames);
        Assert.DoesNotContain("hero.mora", me.Facade.heroSkuToHeroID.Keys);

        me.ClickOn("Zezi");
        // Leafing on from Zezi comes round to Axolt and never stops at Mora; A goes the same step
        // back.
        me.Strike(Key.D);
        Assert.Equal("Axolt", me.Text("heroName"));
        me.Strike(Key.A);
        me.ClickOn("R");
        Assert.Equal("Zezi", me.Text("heroName"));
        Assert.StartsWith("Ultimate: ", me.Text("abilityName"));

        me.Strike(Key.Escape);
        me.ClickOn("Tank");
        // The list gives two lines for each hero, and the even ones are the names.
        Assert.Equal(["Bullock", "Tazia"], me.Lines("content").Where((_, line) => line % 2 == 0));
    }

    [Fact]
    public async Task Every_entry_that_leads_nowhere_says_so_and_leads_back()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        foreach (var entry in (string[])["Shop", "Inventory", "Quests", "Guild", "Season pass", "Cinematics"])
        {
            me.ClickOn(entry);
            Assert.Equal((entry, true), (me.Text("title"), me.Reads("Not open yet")));
            me.Strike(Key.Escape);
        }
        me.Click("inboxButton");
        Assert.True(me.Reads("No messages. Calm water.") && me.Reads("Read 0/0"));
    }
}
