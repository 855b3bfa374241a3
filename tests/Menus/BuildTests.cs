/*
 * Works the item build page and its editor through the widgets of a menu client and checks what
 * ends up in the client's store, and once at the backend itself. Most tests begin with OpenBuilds,
 * which leaves the page open on Axolt with his builds loaded, and read the result through Stored.
 * Storing takes a request, so they wait for it with Until. The theory at the end needs no player
 * and asks BuildLocks directly.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Menus.Tests;

public sealed class BuildTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task A_suggestion_and_a_name_are_stored_and_a_refused_one_is_undone()
    {
        using var me = await OpenBuilds();
        me.ClickOn("Build 2");
        me.ClickOn("Suggestions");
        me.ClickOn("Equip");
        me.Type("buildName", " too ");
        var name = me.Widget<TextInput>("buildName").Value.Trim();
        me.Strike(Key.Enter);
        await me.Until(() => Stored(me, slot: 1).Name == name);
        Assert.Equal(6, Stored(me, slot: 1).Items.Length);
        Assert.False(me.IsOpen("front/build-editor"));
        // Asks the backend itself, since Stored only shows what the client holds.
        var atBackend = Assert.Single((await me.Api.Get($"/api/v1/me/itembuild?heroID={me.Facade.heroSkuToHeroID["hero.axolt"]}"))["itemBuilds"]!.AsArray())!;
        Assert.Equal((2, name), ((int)atBackend["slot"]!, (string)atBackend["name"]!));

        // From here the PUT is answered with a conflict, so the field must fall back from "x" to
        // the last name that was stored.
        me.Line.Refused = "PUT /api/v1/me/itembuild";
        me.Type("buildName", "x");
        me.Strike(Key.Enter);
        await me.IsRefused();
        Assert.Equal(name, me.Widget<TextInput>("buildName").Value);
    }

    [Fact]
    public async Task A_name_is_kept_when_the_wheel_picks_the_next_hero()
    {
        using var me = await OpenBuilds();
        me.Type("buildName", "Reef");
        // The wheel turns what lies under the pointer, so the pointer goes to the hero list first.
        // No Enter is struck: leaving the hero must be enough to store the name.
        me.MoveTo(Hands.Middle(me.Widget<Widget>("heroScrollingInItemBuildManager")));
        me.Input.WheelTurn(-1);
        me.Wait(0.1);
        Assert.NotEqual("Axolt", me.Text("heroName"));
        // Stored reads Axolt's builds, though the page already shows another hero.
        await me.Until(() => Stored(me, slot: 0).Name == "Reef");
    }

    [Fact]
    public async Task A_double_click_marks_a_name_as_one_click_does()
    {
        using var me = await OpenBuilds();
        me.Click("buildName");
        me.Type("buildName", "Reef");
        Assert.Equal("Reef", me.Widget<TextInput>("buildName").Value);
        me.Wait(1);
        // After the pause the name is no longer replaced as a whole: the four letters of "Reef"
        // and the new one make five.
        me.Type("buildName", "s");
        Assert.Equal(5, me.Widget<TextInput>("buildName").Value.Length);
    }

    [Fact]
    public async Task The_editor_adds_swaps_replaces_and_removes_and_back_stores()
    {
        using var me = await OpenBuilds();
        me.Strike(Key.Enter);
        // Seven items for six slots: the Gloves find no room, and the slots hold Club, Boots,
        // Club, Club, Club, Dagger.
        foreach (var item in (string[])["Club", "Boots", "Club", "Club", "Club", "Dagger", "Gloves"]) Add(me, item);
        Assert.True(me.Reads("Item Index exceeds 6 slots!"));

        var slots = me.Widget<Widget>("slots").Children;
        // Removing leaves a gap: Club, Boots, none, Club, Club, Dagger. Swapping the first and
        // last slots gives Dagger, Boots, none, Club, Club, Club. Swap on the fourth slot followed
        // by a pick from the shop puts the Gloves there. Stored skips the gap, which leaves five
        // names.
        me.Click(slots[2]);
        me.ClickOn("Remove");
        me.Click(slots[0]);
        me.ClickOn("Swap");
        me.Click(slots[5]);
        me.Click(slots[3]);
        me.ClickOn("Swap");
        Pick(me, "Gloves");
        me.Strike(Key.Escape);

        await me.Until(() => Stored(me, slot: 0).Items.Length > 0);
        Assert.Equal(["Dagger", "Boots", "Gloves", "Club", "Club"], Stored(me, slot: 0).Items);
        Assert.True(me.IsOpen("front/builds"));
    }

    [Fact]
    public async Task Changing_the_hero_stores_his_builds_and_his_late_reply_is_dropped()
    {
        using var me = await OpenBuilds();
        me.Strike(Key.Enter);
        Add(me, "Club");
        // Orca's request still goes out, but its reply waits for Release, so the cover stays while
        // the player turns back to Axolt. The reply then comes too late and must not replace
        // Axolt's Club.
        me.Line.Held = me.Facade.heroSkuToHeroID["hero.orca"];
        ChangeHero("Orca");
        Assert.True(me.IsSeen("cover"));
        ChangeHero("Axolt");
        me.Line.Release.SetResult();
        await me.Until(() => !me.IsSeen("cover"));

        Assert.Equal("item-club", me.Widget<Widget>("slots").Find<Image>("item")!.Picture);
        Assert.Equal(["Club"], Stored(me, slot: 0).Items);

        void ChangeHero(string name)
        {
            me.Click("heroListButton");
            me.ClickOn(name);
        }
    }

    [Fact]
    public async Task Builds_that_cannot_be_fetched_cannot_be_changed()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        me.Line.Refused = "itembuild";
        me.ClickOn("Item builds");
        await me.Sees("Try again");
        // Enter opens the editor once builds are loaded; here it must do nothing.
        me.Strike(Key.Enter);
        Assert.False(me.IsOpen("front/build-editor"));

        me.Line.Refused = null;
        me.ClickOn("Try again");
        await me.Until(() => !me.IsSeen("cover"));
    }

    [Fact]
    public async Task The_wheel_rests_on_the_nearest_hero_however_far_it_is_dragged()
    {
        using var me = await OpenBuilds();
        var marker = me.Widget<Widget>("selectedHeroMarker");
        // Each drag starts where the last one ended: -300 leaves the list on Axolt, 250 brings it
        // to Derade, and 2000 runs on to Zezi.
        foreach (var (distance, hero) in new[] { (-300, "Axolt"), (250, "Derade"), (2000, "Zezi") })
        {
            me.Press(marker);
            me.MoveTo(Hands.Middle(marker) + new Vector2(0, distance));
            me.LetGo();
            // Gives the list time to come to rest, since the entry's middle must then meet the
            // marker's within 0.01.
            me.Wait(2);
            Assert.Equal(hero, me.Text("heroName"));
            var entry = me.Widget<Widget>("scrollRect").Children.Single(child => child.Find("chosen")!.IsShown);
            Assert.Equal(Hands.Middle(marker).Y, Hands.Middle(entry).Y, 0.01f);
        }
    }

    /// <summary>
    /// The first two cases differ only in the attack type. In the others the build decides: Boots
    /// are locked beside Boots of Speed, and Hades Knuckle beside itself, while a second Club stays
    /// free.
    /// </summary>
    [Theory]
    [InlineData("Tidelan Striker", AttackType.Melee, true)]
    [InlineData("Tidelan Striker", AttackType.Range, false)]
    [InlineData("Chaotic Guard", AttackType.Range, true, "Bolt Gauntlet")]
    [InlineData("Fire Calling", AttackType.Range, true, "Cure Calling")]
    [InlineData("Boots", AttackType.Range, true, "Boots of Speed")]
    [InlineData("Amulet Force", AttackType.Range, true, "Excalibur Sword")]
    [InlineData("Hades Knuckle", AttackType.Range, true, "Hades Knuckle")]
    [InlineData("Steady Pierce", AttackType.Range, false, "Piercing Dart")]
    [InlineData("Club", AttackType.Range, false, "Club", "Boots", "Chaotic Guard")]
    public void The_pool_bars(string item, AttackType attackType, bool isLocked, params string[] build)
    {
        var shop = ShownClient.Data.Catalogue.Shop;
        Assert.Equal(isLocked, BuildLocks.IsLocked(shop[item], shop.Named(build), attackType));
    }

    async Task<MenuPlayer> OpenBuilds()
    {
        var me = await MenuPlayer.Enter(shared.Backend);
        me.ClickOn("Item builds");
        await me.Until(() => !me.IsSeen("cover"));
        return me;
    }

    /// <summary>
    /// Selects the item by calling the editor's manager, not by a click in the shop. After Swap
    /// this fills the chosen slot; otherwise the item waits for Add.
    /// </summary>
    static void Pick(MenuPlayer me, string item) =>
        me.Do(() => me.Menu.Scene.Find<BtnItemBuildEditManager>()!.SelectItemUI(ItemCatalogue.instance[item]));

    static void Add(MenuPlayer me, string item)
    {
        Pick(me, item);
        me.ClickOn("Add");
    }

    /// <summary>Axolt's build as the next hero selection will find it.</summary>
    static (string Name, string[] Items) Stored(MenuPlayer me, int slot) => me.Peer.Run(() =>
    {
        var build = me.Facade.GetPlayerItemBuildsInStore("hero.axolt")[slot];
        // Empty slots are dropped, so the length counts items and the positions are not slot
        // numbers.
        return (build.buildName, build.items.Select(item => item?.itemName).OfType<string>().ToArray());
    });
}
