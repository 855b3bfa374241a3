/*
 * Buys, sells and uses items in short matches and compares the server's hero with what the clients
 * hold and show. match.Blue is the hero on the server, while Players[0].Hero is the copy on his
 * own client, which learns of changes only through messages. Hands presses keys and clicks in that
 * client's windows, and match.Air.Delay slows the messages down to bring out orders that overtake
 * their answers. Pay and Give provide gold and items, and Seen takes a snapshot of a player's view
 * that can be compared before and after an event.
 */
using Tidehold.Game.Ui.Match;
using Tidehold.StandIns;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Matches.Tests;

/// <summary>The shop from the player's keys to the server and back.</summary>
public sealed class ShopTests
{
    [Fact]
    public void Keys_buy_the_build_and_a_double_press_buys_once()
    {
        using var match = TestMatch.Start(2, "Axolt");
        var hands = match.HandsOf(match.Players[0]);
        match.Run(1);
        Assert.Equal(["300", "Shop", "P", "Boots", "+30 walking speed", "1"], hands.Lines("itemSuggestion"));

        Buy(match, hands, Key.D1);
        Pay(match, 350);
        Buy(match, hands, Key.D1);
        Pay(match, 600);
        match.Air.Delay = 0.3;
        // Both presses fall within the delay, before the server can answer the first.
        hands.Strike(Key.D1);
        hands.Strike(Key.D1);
        match.Run(1);

        // Boots went into Boots of Speed, so three purchases leave two items. What is bought also
        // leaves the build, which brings the next entry to the front.
        Assert.Equal(["Boots of Speed", "Ruined Book"], Names(match.Blue));
        Assert.Equal(Names(match.Blue), Names(match.Players[1].Copy(match.Blue)!));
        Assert.Equal("Hope of the Vasmania", match.Players[0].Hero.currentSelectedBuild[0]);
    }

    [Fact]
    public void The_answer_to_one_order_does_not_let_another_be_sent_twice()
    {
        using var match = TestMatch.Start(2, "Derade");
        var hands = match.HandsOf(match.Players[0]);
        match.Do(() => match.Blue.PreOrder("Heartbreaker"));
        Pay(match, 570);
        match.Air.Delay = 0.4;

        // Mora Blade, then Dagger, which moves up to key 1 while its order is on the way.
        Buy(match, hands, Key.D1);
        hands.Strike(Key.D2);
        match.RunUntil(() => match.Players[0].Hero.items.Count > 0, within: 1);
        match.Run(0.1);
        // Key 1 now stands for Dagger, whose order is still open although the one for Mora Blade
        // has just been answered. If that answer released all orders, a second Dagger would be
        // bought.
        hands.Strike(Key.D1);
        match.Run(2);

        Assert.Equal(["Mora Blade", "Dagger"], Names(match.Blue));
    }

    [Fact]
    public void An_order_that_a_standing_line_holds_up_is_paid_for_once()
    {
        using var match = TestMatch.Start(2, "Derade");
        var hands = match.HandsOf(match.Players[0]);
        match.Do(() => match.Blue.PreOrder("Club"));
        Pay(match, 2000);
        // With two seconds of delay and a press each second, the player presses again while his
        // first order is still on its way.
        match.Air.Delay = 2;

        for (var press = 0; press < 4; press++)
        {
            hands.Strike(Key.D1);
            match.Run(1);
        }
        match.Run(5);
        Assert.Equal(["Club"], Names(match.Blue));

        match.Air.Delay = 0;
        // Another Club on a quick line shows that the held-up order left nothing behind that
        // blocks the next one.
        match.Do(() => match.Blue.PreOrder("Club"));
        match.Run(3);
        Buy(match, hands, Key.D1);
        Assert.Equal(["Club", "Club"], Names(match.Blue));
    }

    [Fact]
    public void Of_two_orders_answered_at_once_the_refused_one_can_be_repeated()
    {
        using var match = TestMatch.Start(2, "Derade");
        var hands = match.HandsOf(match.Players[0]);
        match.Do(() => match.Blue.PreOrder("Heartbreaker"));
        Pay(match, 200);

        // Mora Blade and Dagger, with gold for one of them.
        foreach (var key in (Key[])[Key.D1, Key.D2])
        {
            // Both keys are pressed before the match runs on, so neither order waits for the
            // answer to the other. The 300 gold from the start and the 200 paid cover Mora Blade,
            // but not Dagger as well.
            hands.Input.KeyDown(key);
            hands.Input.KeyUp(key);
        }
        match.Run(0.5);
        Assert.Equal(["Mora Blade"], Names(match.Blue));

        Pay(match, 300);
        // Dagger is at key 1 by now, and its refusal must have released it for a new order.
        Buy(match, hands, Key.D1);
        Assert.Equal(["Mora Blade", "Dagger"], Names(match.Blue));
    }

    [Fact]
    public void A_refused_order_corrects_the_gold_and_can_be_repeated()
    {
        using var match = TestMatch.Start(2, "Axolt");
        var hands = match.HandsOf(match.Players[0]);
        match.Run(1);
        // Changed on the server without a message, so the client still reckons with more and sends
        // an order that is refused.
        match.Do(() => match.Blue.Gold = 247);

        Buy(match, hands, Key.D1);
        Assert.Equal("247", hands.Text("playerMoney"));

        // This makes 250, which is enough for Boots where 247 was not.
        Pay(match, 3);
        Buy(match, hands, Key.D1);
        Assert.Equal(["Boots"], Names(match.Blue));
    }

    [Fact]
    public void The_attack_that_kills_does_not_end_the_stealth_that_it_earns()
    {
        using var match = TestMatch.Start(2, "Yano");
        var (hero, foe) = (match.Blue, match.Red);
        match.Run(6);
        Give(match, "Slaughter Stealth Dagger");
        match.Do(() =>
        {
            hero.Warp(Middle(match));
            foe.Warp(Middle(match) + new Vector3(1.5f, 0, 0));
        });
        match.Run(1);

        match.Do(() =>
        {
            // One point of health is left so that this attack kills. It must not take away the
            // stealth that its own kill gives, whereas the next attack has to.
            foe.Health = 1;
            hero.OnAttack(foe);
        });
        match.Run(0.5);
        Assert.True(foe.IsDead && hero.Holds(BuffID_Invisibility));

        match.Do(() => hero.OnAttack(foe));
        Assert.False(hero.Holds(BuffID_Invisibility));
    }

    [Fact]
    public void A_stand_in_buys_with_its_income_alone_and_freezes_when_about_to_fall()
    {
        using var match = TestMatch.Start(2, "Zezi");
        var player = match.Players[0];
        // Added on the client, so its orders travel to the server as a player's would.
        player.Do(() => player.Controller!.Object.Add<Shopping>());
        match.Run(6);
        Assert.Equal(["Boots"], Names(match.Blue));

        // Nobody tells a client of the income.
        match.Do(() => match.Blue.Gold += 600);
        // The pattern also ends the wait when an upgrade takes the place of Boots, not only when a
        // second item appears.
        match.RunUntil(() => Names(match.Blue) is not ["Boots"], within: 8);

        Give(match, "Heart of Undying");
        match.Run(1);
        Assert.False(match.Blue.IsImmortal);
        // The item has to stay unused at full health and to be used within half a second at a
        // tenth of it.
        match.Do(() => match.Blue.Health *= 0.1f);
        match.RunUntil(() => match.Blue.IsImmortal, within: 0.5);
    }

    [Fact]
    public void A_dead_player_saves_up_buys_and_sells_in_the_window()
    {
        using var match = TestMatch.Start(2, "Tazia");
        var hands = match.HandsOf(match.Players[0]);
        match.Run(6);
        match.Kill(match.Red, match.Blue);
        Pay(match, 700);
        hands.Strike(Key.P);
        hands.ClickOn("Attack");
        hands.ClickOn("800");
        Assert.Equal("Hell Blade", hands.Text("itemDetailName"));
        hands.Click("preOrderButton");
        match.Run(0.5);
        Assert.Equal(("Stop saving", "Hell Blade"), (hands.Text("preOrderText"), hands.Text("itemSuggestName")));

        Buy(match, hands, Key.Enter);
        Assert.Equal(["Hell Blade"], Names(match.Blue));
        Assert.Null(match.Players[0].Hero.preOrderItem);
        hands.Click("playerItemPic");
        // Hell Blade costs 800 and sells for 480, which is 60 percent. Of 300 + 700 = 1000 gold,
        // 200 are left after the purchase and 680 after the sale.
        Assert.Equal("480", hands.Text("sellItemCost"));
        hands.Click("sellButton");
        match.Run(0.5);

        Assert.Equal(("680", "0 of 6"), (hands.Text("playerMoneyInShop"), hands.Text("playerItemCount")));
        hands.ClickOn("Jungle");
        hands.ClickOn("Locked");
        // A locked item can be looked at, but there is no button to buy it.
        Assert.False(hands.IsSeen("buyButton"));
        hands.Strike(Key.Escape);
        Assert.False(hands.IsOpen("match/shop"));
    }

    [Fact]
    public void Every_price_is_what_the_player_pays_now_and_a_second_Enter_only_waits()
    {
        using var match = TestMatch.Start(2, "Tazia");
        var hands = match.HandsOf(match.Players[0]);
        match.Run(1);
        Give(match, "Mora Blade");
        Pay(match, 1400);
        // 1,900 with both of its parts.
        hands.Strike(Key.P);
        hands.ClickOn("Attack");
        // The Mora Blade in hand takes 250 off the full 1,900. The player has 300 + 1,400 = 1,700
        // gold, which covers the 1,650 but not the full price.
        hands.ClickOn("1,650");
        Assert.Equal(("Immortal Scythe", "1,650"), (hands.Text("itemDetailName"), hands.Text("itemDetailCost")));
        hands.ClickOn("Recipe");
        Assert.Equal(["810", "Yours"], hands.Lines("ItemCombinationWindow"));

        Buy(match, hands, Key.Enter);
        // Enter stays with the shop even when it has nothing to buy, so it neither closes the
        // window nor opens the chat.
        Buy(match, hands, Key.Enter);
        Assert.Equal(["Immortal Scythe"], Names(match.Blue));
        Assert.True(hands.IsOpen("match/shop"));
        Assert.False(hands.IsOpen("match/chat"));
    }

    [Fact]
    public void Of_two_equal_items_the_one_that_is_clicked_is_marked_for_sale()
    {
        using var match = TestMatch.Start(2, "Tazia");
        var hands = match.HandsOf(match.Players[0]);
        Pay(match, 1000);
        for (var copy = 0; copy < 2; copy++) match.Players[0].Peer.Run(() => BtnControllerInGame.purchaseItemBtnAction.Invoke("Club"));
        match.Run(0.5);
        hands.Strike(Key.P);

        // The slots are siblings in one parent, so slots[1] holds the second Club.
        var slots = hands.Widget<Engine.Widgets.Widget>("playerItemPic").Parent!.Children;
        hands.Click(slots[1]);

        // Both items have the same name, so the mark has to follow the slot that was clicked.
        Assert.Equal([false, true], slots.Take(2).Select(slot => slot.Find("chosen")!.IsShown));
    }

    [Fact]
    public void The_fight_keys_work_through_the_open_shop()
    {
        using var match = TestMatch.Start(2, "Axolt");
        var hands = match.HandsOf(match.Players[0]);
        match.Run(6);
        Give(match, "Heart of Undying");
        hands.Strike(Key.P);

        // Buy only strikes a key and waits. V uses the item here and buys nothing.
        Buy(match, hands, Key.V);

        Assert.True(hands.IsOpen("match/shop") && match.Blue.IsImmortal);
    }

    [Fact]
    public void Gold_that_comes_back_for_an_item_isnt_earned_again()
    {
        using var match = TestMatch.Start(2, "Axolt");
        match.Do(() => match.Blue.Gold = 3000);
        match.Do(() =>
        {
            match.Blue.PurchaseItem("Ruby Crystal");
            match.Blue.SellItem("Ruby Crystal");
        });
        match.Run(0.3);

        // Less than 3000 shows that a sale returns less than was paid. The total has to stay at
        // 3000, since a refund that counted as income would raise it.
        Assert.InRange(match.Blue.gold, 1000, 2999);
        Assert.Equal((3000, 3000), (match.Blue.totalGoldGain, match.Players[0].Hero.totalGoldGain));
    }

    [Fact]
    public void Bad_orders_change_nothing()
    {
        using var match = TestMatch.Start(2, "Axolt");
        var player = match.Players[0];
        // Among these are a name in the wrong case, an empty one, null and a spell. The commands
        // are called directly, past whatever the windows would allow.
        string?[] names = ["boots", "", null, "Fire Calling", "Mask of Abyss"];

        player.Do(() =>
        {
            foreach (var name in names)
            {
                player.Controller!.CmdPurchaseItem(name!);
                // The large amount must not turn into gold, as the player owns none of these
                // items.
                player.Controller.CmdSellItem(name!, 99_999);
            }
            // The build has six entries with indices 0 to 5, so -1 and 6 lie just outside on
            // either side.
            player.Controller!.CmdRemoveItemInItemBuild(-1);
            player.Controller.CmdRemoveItemInItemBuild(6);
            player.Controller.CmdGetItemCombination("<nonsense>");
        });
        match.Run(0.5);

        Assert.Equal((300, 0, 6, null), (match.Blue.gold, match.Blue.items.Count, match.Blue.currentSelectedBuild.Count, match.Blue.preOrderItem));
    }

    [Fact]
    public void Death_and_a_crash_leave_items_auras_portraits_and_build_as_they_were()
    {
        using var match = TestMatch.Start(2, "Derade");
        string[] items = ["Embeds Madness", "Tidelan Striker", "Immortal Scythe", "Wing of Reservation", "Heart of Undying", "Solaris Cape"];
        match.Run(6);
        foreach (var item in items) Give(match, item);
        match.Do(() => match.Blue.PreOrder("Club"));
        match.Kill(match.Red, match.Blue);
        match.Run(2);
        match.Do(match.Blue.OnUseSkillItem);
        match.Run(2);
        // Two later states have to equal this snapshot: the one after the revival on the same
        // client, and the one after the crash on the client that returns.
        var before = Seen(match.Players[0]);
        Assert.Contains(wingOfReservationPassiveVfxPrefabPath, before, StringComparison.Ordinal);
        Assert.DoesNotContain(immortalScytheVfxPrefabPath, before, StringComparison.Ordinal);

        match.Do(() => match.Blue.Health = 0);
        match.RunUntil(() => !match.Blue.IsDead, TestMatch.LongestDeath);
        match.Run(3);
        Assert.Equal(before, Seen(match.Players[0]));
        var again = match.Return(match.Players[0]);
        match.Run(8);

        Assert.Equal(before, Seen(again));
        // The item used before the crash is still cooling down for the client that came back.
        Assert.InRange(again.Hero.itemCooldownTick, 1, 600);
    }

    [Fact]
    public void Every_item_is_bought_fought_with_and_sold_without_a_trace()
    {
        using var match = TestMatch.Start(2, "Derade", "Tazia");
        var (hero, foe) = (match.Blue, match.Red);
        match.Run(6);
        match.Do(() =>
        {
            hero.spellName = BattleSpells.Furiosment;
            hero.Warp(Middle(match));
            foe.Warp(Middle(match) + new Vector3(2, 0, 0));
        });
        match.Run(4);
        // Taken while no item is held, as is the case again after each group is sold. Seen then
        // leaves out the build, which purchases would have changed.
        var before = Traces();

        // Three at a time fit into the six slots and keep the number of rounds low.
        foreach (var group in TestMatch.Data.Catalogue.Shop.Chunk(3))
        {
            foreach (var item in group) Give(match, item.itemName);
            match.Do(() =>
            {
                // Long enough for every quiet timer.
                for (var i = 0; i < 201; i++) hero.Tick();
                // The callbacks are invoked by hand, so items that react to a skill, an attack or
                // a stun get their turn without a real cast.
                hero.onUseSkillCallBack.Invoke([foe], 0, "skill");
                hero.OnAttack(foe);
                hero.onAssignAbnormalStatusCallback.Invoke(foe, AbnormalStatusType.Stun);
                foe.PhysicalDamageCalculation(0, hero.Health * 0.75f, foe, hero, DamageType.Normal_True_Physical_Damage);
            });
            match.Run(0.5);
            match.Do(() =>
            {
                foreach (var item in group) hero.SellItem(item.itemName);
                for (var i = 0; i < 101; i++) hero.Tick();
                (hero.Health, foe.Health) = (1e6f, 1e6f);
            });
            match.Run(2.5);

            // The group's first item stands on both sides, so a failed comparison names the group
            // that caused it.
            Assert.Equal($"{group[0]}: {before}", $"{group[0]}: {Traces()}");
        }

        // Joins what the client sees with the buffs from id 1000 on, the stats and the damage type
        // on the server. Rounding to two decimals hides drift from adding and removing bonuses,
        // and + 0 turns a negative zero into a plain one, which would otherwise print as "-0".
        string Traces() => string.Join(" | ",
            Seen(match.Players[0]), string.Join(' ', hero.appliedBuff.Select(buff => buff.buffID).Where(id => id >= 1000)),
            string.Join(' ', hero.additionStats.stats.Concat(hero.multiplierStats.stats).Select(value => MathF.Round(value, 2) + 0)), hero.attackDamageType);
    }

    [Fact]
    public void The_Striker_sends_arrows_at_two_more_foes()
    {
        using var match = TestMatch.Start(10, "Derade");
        var (hero, foes) = (match.Match.blueHeroes.Find(one => one.entityName == "Derade")!, match.Match.redHeroes);
        match.Run(6);
        match.Do(() =>
        {
            hero.Gold = 9000;
            hero.PurchaseItem("Tidelan Striker");
            hero.Warp(Middle(match));
            // Seen from the first foe, the next three stand at 1.2, 2.4 and 3.6. The fifth isn't
            // moved here.
            for (var i = 0; i < 4; i++) foes[i].Warp(Middle(match) + new Vector3(3, 0, i * 1.2f));
        });
        match.Run(1);
        // Sorted before the attack, while the places still hold. The target comes first, at
        // distance 0 from itself, so the expected hits fall on it and on the two nearest to it.
        var nearest = foes.OrderBy(foe => Vector3.Distance(foe.Object.Position, foes[0].Object.Position)).ToList();

        match.Do(() => hero.OnAttack(foes[0]));
        match.Run(1);

        Assert.Equal([1, 1, 1, 0, 0], nearest.Select(foe => foe.damageLogHandler.history.Count(hit => hit.damager == hero.netController!.NetId)));
    }

    [Fact]
    public void The_report_lists_six_slots_and_an_upgraded_spell_as_Furiosment()
    {
        using var match = TestMatch.Start();
        Give(match, "Club");
        match.Blue.spellName = "Fire Calling";

        var stats = match.Server.Peer.Run(() => new MatchResultData(match.Match).Report()).userStats![0];

        // Club fills the first slot, and the five free ones are still listed, as empty strings.
        Assert.Equal(["item.club", "", "", "", "", ""], stats.items);
        Assert.Equal(5, stats.spell);
    }

    static string[] Names(HeroBase hero) => [.. hero.items.Select(item => item.itemName)];

    static Vector3 Middle(TestMatch match) => (match.Blue.respawnPosition + match.Red.respawnPosition) / 2;

    static void Pay(TestMatch match, int gold)
    {
        match.Do(() => match.Blue.Earn(gold, match.Blue, isSeen: false));
        match.Run(0.5);
    }

    /// <summary>
    /// Adds the item's full cost first, so the purchase succeeds however little gold there is, and
    /// parts already held only leave some over. The new item has to be the last in the list, so a
    /// refused purchase fails here and not later in the test.
    /// </summary>
    static void Give(TestMatch match, string item) => match.Do(() =>
    {
        match.Blue.Gold += TestMatch.Data.Catalogue.Shop[item].cumulativeCost;
        match.Blue.PurchaseItem(item);
        Assert.Equal(item, match.Blue.items[^1].itemName);
    });

    /// <summary>What a player sees of his items.</summary>
    static string Seen(TestPlayer player) => player.Peer.Run(() => string.Join(" | ",
        string.Join(", ", player.Hero.items),
        string.Join(", ", player.Hero.vfxSubscribed.Where(effect => effect.IsLive()).Select(effect => effect.Object.Name).Where(IsAura).Order()),
        string.Join(", ", HeroInfoManager.instance!.Buffs.Where(entry => entry.buffID >= 1000).Select(entry => (entry.buffID, entry.isActive)).Order()),
        player.Hero.preOrderItem, BtnControllerInGame.instance!.haveUseItem, player.Hero.items.Count > 0 ? string.Join(", ", player.Hero.currentSelectedBuild) : ""));

    /// <summary>
    /// Whatever is not one of these four effects counts as an aura. Another passing effect would
    /// have to be listed here, or snapshots taken at different moments would differ.
    /// </summary>
    static bool IsAura(string effect) => effect is not (speedFountainVfxPrefabPath or waterWalkPrefabPath or levelUpVfxPrefabPath or deradeAttackEntityVfx);

    static void Buy(TestMatch match, Hands hands, Key key)
    {
        hands.Strike(key);
        match.Run(0.5);
    }
}
