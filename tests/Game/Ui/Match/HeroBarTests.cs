/*
 * Checks the bar with the player's buffs and the portraits of dead enemies, as well as the
 * BuffEntry that counts behind a buff. The bar is fed through HeroInfoManager.instance inside
 * match.Run, then ticks pass and the widgets of the open "match/heroes" screen are read. The game
 * store comes from a class fixture, while a test gets its own ShownMatch.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class HeroBarTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Buffs_close_up_when_one_ends_and_keep_their_state()
    {
        match.Run(() =>
        {
            var bar = HeroInfoManager.instance!;
            bar.AddBuffCountdownToRemoveMiniprotrait(BuffID_Blue, 100);
            Add(BuffID_Red, stack: 0, maxStack: 0);
            Add(BuffID_BowPouch_MainPassive, stack: 2, maxStack: 5);
            // Red goes from the middle of the row, so the pouch has to move up beside blue. The
            // fountain buff was not added, and taking it away must leave the row alone.
            bar.RemoveBuffMiniprotrait(BuffID_Red);
            bar.RemoveBuffMiniprotrait(BuffID_Fountain);

            void Add(int buffID, int stack, int maxStack) => bar.AddBuffMiniprotrait(
                buffID, isStackBuff: maxStack > 0, isCountdownBuff: false, isActiveAfterCooldown: false, countdownBeforeActive: 0, stack, maxStack, isShowStack: maxStack > 0);
        });
        match.Ticks(50);
        var row = match.Screens.Open.Single(screen => screen.Name == "match/heroes").Find("buffPortraitShowUIs")!.Parent!.Children.Where(slot => slot.IsShown).ToList();
        Assert.Equal(["buff-blue", "item-bow-pouch"], row.Select(slot => slot.Find<Image>("icon")!.Picture));
        // The wedge shows the time that has passed: 50 of 100 ticks is about 0.5. The tolerance
        // leaves room for a tick or two.
        Assert.Equal(0.5f, row[0].Find<Image>("wedge")!.FillAmount, 0.03);
        // For a stack the wedge covers what is still missing: 2 of 5 gives 1 - 0.4 = 0.6.
        Assert.Equal((0.6f, "2"), (row[1].Find<Image>("wedge")!.FillAmount, row[1].Find<Text>("time")!.Value));
    }

    [Fact]
    public void A_passive_that_cools_down_counts_its_seconds_and_then_waits_for_the_server()
    {
        var passive = new BuffEntry(BuffID_AmuletForce_MainPassive);
        passive.SetCooldownTimerTick(60);
        passive.Tick();
        // With 20 ticks to a second, 59 ticks are left, or 2.95 seconds, and the number rounds up
        // to 3.
        Assert.Equal("3", passive.Number);
        for (var i = 0; i < 60; i++) passive.Tick();
        // When the countdown is over the entry stays fully covered and inactive. Running out does
        // not switch it on; that takes the SetActive call below.
        Assert.Equal((false, 1, ""), (passive.isActive, passive.Cover, passive.Number));
        passive.SetActive(isActive: true, timer: 100);
        passive.Tick();
        // The cover now grows with the active time, one tick of 100 being 0.01.
        Assert.Equal(0.01f, passive.Cover, 0.001);
    }

    [Fact]
    public void Dead_enemies_are_shown_until_they_are_back()
    {
        HeroBase? first = null;
        match.Run(() =>
        {
            var bar = HeroInfoManager.instance!;
            first = Add("Orca", 2);
            Add("Yano", 100);
            // Called after both heroes are in allHeroes, with different waits: Orca is back after
            // 2 ticks and Yano after 100, so the two checks fall on either side of Orca's return.
            bar.OnStartCountHero(isLastTime: true);

            HeroBase Add(string name, int respawn)
            {
                var hero = match.Peer.Scenes.Active.Create(name, made => made.Add(new HeroBase { entityName = name, fraction = Fraction.Red, respawnCooldownTick = respawn })).Get<HeroBase>()!;
                bar.allHeroes.Add(hero);
                return hero;
            }
        });
        match.Ticks();
        Assert.Equal(["portrait:Orca", "portrait:Yano"], Faces());
        match.Ticks(4);
        Assert.Equal(["portrait:Yano"], Faces());

        // Slots are siblings, and unused ones are hidden, so the names are read from the shown
        // children of the slots' parent.
        IEnumerable<string?> Faces() => match.Screens.Open.Single(screen => screen.Name == "match/heroes").Find("opponentInfoMiniPortrait")!
            .Parent!.Children.Where(slot => slot.IsShown).Select(slot => slot.Find<Image>("face")!.Picture);
    }

    [Fact]
    public void Every_buff_has_its_picture() => Assert.DoesNotContain(BuffPictures.All, picture => !game.Store.Pictures.Has(picture));
}
