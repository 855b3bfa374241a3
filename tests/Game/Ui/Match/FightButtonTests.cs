/*
 * Checks the skill, attack and spell buttons of the match screen, by mouse and by keyboard.
 * LearnSkill1 makes the first skill usable and counts its casts in a field, which the tests
 * compare after presses, releases and ticks. Time moves on by match.Ticks, so cooldowns, alerts
 * and descriptions are checked at exact ticks.
 */
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.BaseSkill;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class FightButtonTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);
    /// <summary>
    /// Raised by the action that LearnSkill1 adds, so without that call it stays 0.
    /// </summary>
    int casts;

    public void Dispose() => match.Dispose();

    /// <summary>Skill 1 at level 1, which Tazia can use.</summary>
    Button LearnSkill1(int cooldown = 0)
    {
        match.Run(() =>
        {
            match.Hud.OnSetSkillCooldown(SkillType.Skill1, 1, cooldown);
            BtnControllerInGame.skill1BtnAction.Add(() => casts++);
        });
        // Lets a tick pass, so the new level and cooldown have taken effect before a test uses the
        // button.
        match.Ticks();
        return match.Widget<Widget>("skill1").Find<Button>("button")!;
    }

    [Fact]
    public void A_skill_is_cast_on_release_unless_it_is_called_off()
    {
        var button = LearnSkill1();
        match.Strike(Key.Q);
        match.Press(button);
        // The key's press and release have cast once, and the mouse button that is still down adds
        // nothing until it is let go.
        Assert.Equal(1, casts);
        match.LetGo();
        Assert.Equal(2, casts);

        match.Press(button);
        match.MoveTo(ShownMatch.Middle(match.Widget<Widget>("cancelSkillBtn")));
        Assert.True(match.Hud.onCancelSkill);
        match.LetGo();
        match.MoveTo(Vector2.Zero);

        foreach (var key in new[] { Key.Escape, Key.RightButton })
        {
            match.Hold(Key.Q);
            match.Strike(key);
            match.LetGo(Key.Q);
        }
        match.Hold(Key.Q);
        // Another window comes to the front, and the system lets go of the key.
        match.Input.LoseFocus();
        match.LetGo(Key.Q);
        // Still 2: dragging to the cancel button, Escape, the right button and the loss of focus
        // have each stopped a cast.
        Assert.Equal(2, casts);
        Assert.False(match.IsSeen("cancelSkillBtn"));
    }

    [Fact]
    public void A_skill_held_through_its_cooldown_can_be_cast_whatever_was_called_off_before()
    {
        LearnSkill1(cooldown: 20);
        match.Hold(Key.Q);
        // Calls off a press that couldn't have cast anyway. If this were remembered, the next
        // release would be swallowed.
        match.Strike(Key.Escape);
        match.LetGo(Key.Q);

        match.Hold(Key.Q);
        Assert.False(match.IsSeen("cancelSkillBtn"));
        // The key stays down while the cooldown runs out, and aiming starts by itself, shown by
        // the cancel button.
        match.Ticks(20);
        Assert.True(match.IsSeen("cancelSkillBtn"));
        match.LetGo(Key.Q);
        Assert.Equal(1, casts);
    }

    [Fact]
    public void A_skill_that_is_not_ready_says_why()
    {
        LearnSkill1(cooldown: 4);
        match.Strike(Key.Q);
        Assert.Equal(["Cooling down!"], match.Lines("alertZone"));
        Assert.False(match.Hud.canUseSkill1);
        match.Ticks();
        Assert.True(match.Hud.canUseSkill1);

        match.Run(() => match.Hero.Mana = 0);
        // Gives the first alert time to leave, as the next check expects a single line.
        match.Ticks(20);
        match.Strike(Key.Q);
        Assert.Equal(["Not enough mana!"], match.Lines("alertZone"));
        Assert.Equal(0, casts);
        // Each press gets its answer in full.
        match.Ticks(15);
        match.Strike(Key.Q);
        // It is now 30 ticks since the first press, longer than an alert lasts, so the line seen
        // belongs to the second one.
        match.Ticks(15);
        Assert.Equal(["Not enough mana!"], match.Lines("alertZone"));

        // A second stage costs nothing.
        match.Run(() => match.Hud.OnSetSkillStateCooldown(40, 0));
        // Mana is still 0 here, so the cast below shows that the second stage doesn't ask for it.
        match.Ticks();
        match.Strike(Key.Q);
        Assert.Equal(1, casts);
    }

    /// <summary>
    /// One tick passes before the text is read, and 20 ticks make a second. So 41 leaves 40, shown
    /// as "2", and 22 leaves 21, still a whole "1". From 20 down tenths appear: 21 gives "1.0" and
    /// 11 gives "0.5".
    /// </summary>
    [Theory]
    [InlineData(41, "2")]
    [InlineData(22, "1")]
    [InlineData(21, "1.0")]
    [InlineData(11, "0.5")]
    public void Cooldowns_show_tenths_in_their_last_second(int ticks, string text)
    {
        match.Run(() => match.Hud.OnSetSkillCooldown(SkillType.Skill1, 1, ticks));
        match.Ticks();
        Assert.Equal(text, match.Widget<Widget>("skill1").Find<Text>("cooldownTickUI")!.Value);
    }

    [Fact]
    public void A_dragged_button_aims_and_a_held_key_aims_at_the_mouse()
    {
        var button = LearnSkill1();
        match.Press(button);
        // A drag of 24 gives half the axis, and the drag of 300 below is capped at 1.
        match.MoveTo(ShownMatch.Middle(button) + new Vector2(24, 0));
        Assert.Equal(0.5f, match.Input.Axis("Skill1Horizontal"), 0.01);
        match.MoveTo(ShownMatch.Middle(button) + new Vector2(0, 300));
        Assert.Equal(1, match.Input.Axis("Skill1Vertical"), 0.01);
        match.LetGo();
        Assert.Equal(0, match.Input.Axis("Skill1Vertical"));

        // A held key has no drag to measure, so its aim comes from the mouse position, and a
        // camera is set up to look down on the field.
        match.Run(() => match.Peer.Scenes.Active.Create("camera", made =>
        {
            made.Add<CameraView>();
            made.Position = new Vector3(0, 22, -17.5f);
        }).Forward = new Vector3(0, -22, 17.5f));
        match.Input.PointerMove(0, new Vector2(1200, 360));
        match.Hold(Key.Q);
        match.Ticks();
        Assert.Equal(1, match.Input.Axis("Skill1Horizontal"), 0.05);
    }

    [Fact]
    public void Who_holds_a_skill_at_rest_reads_what_it_does()
    {
        LearnSkill1();
        match.Hold(Key.Q);
        // The description stays hidden for 8 ticks and appears on the ninth, so a quick cast
        // doesn't flash it.
        match.Ticks(8);
        Assert.False(match.IsSeen("skill1SkillDes"));
        match.Ticks();
        Assert.True(match.IsSeen("skill1SkillDes"));
        Assert.EndsWith("Lv.1", match.Widget<Widget>("skill1SkillDes").Find<Text>("skillNameSkillDes")!.Value);
        match.LetGo(Key.Q);
        Assert.False(match.IsSeen("skill1SkillDes"));
    }

    [Fact]
    public void Shift_makes_a_skill_grow_instead_of_using_it()
    {
        LearnSkill1();
        var grown = 0;
        match.Run(() =>
        {
            BtnControllerInGame.levelUpSkill1Action.Add(() => grown++);
            match.Hud.OnHeroLevelUp(2, canUpSkill1: true, canUpSkill2: true, canUpSkillUltimate: false);
        });
        match.Ticks();
        match.Hold(Key.LeftShift);
        match.Strike(Key.Q);
        Assert.Equal((1, 0), (grown, casts));
        // The level has been used up, but with Shift still down the key must not fall back to
        // casting.
        match.Strike(Key.Q);
        Assert.Equal((1, 0), (grown, casts));
        match.LetGo(Key.LeftShift);
        match.Strike(Key.Q);
        Assert.Equal((1, 1), (grown, casts));
    }

    [Fact]
    public void A_stunned_hero_can_press_nothing_but_the_spell_that_is_left()
    {
        LearnSkill1();
        var (attacks, spells) = (0, 0);
        match.Run(() =>
        {
            BtnControllerInGame.attackHeroBtnActionDown.Add(() => attacks++);
            BtnControllerInGame.spellSelectedBtnAction.Add(() => spells++);
            // Blocks for 30 ticks with the selected spell left free, so only F gets through.
            match.Hud.SetBlockingUI(30, isBlockByCasting: false, isCanUseSelectedSpell: true);
        });
        match.Ticks();
        match.Strike(Key.Q);
        match.Strike(Key.Space);
        match.Strike(Key.F);
        Assert.Equal((0, 0, 1), (casts, attacks, spells));
        match.Ticks(30);
        match.Strike(Key.Q);
        match.Strike(Key.Space);
        Assert.Equal((1, 1), (casts, attacks));
    }
}
