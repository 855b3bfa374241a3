/*
 * Plays the settings window through clicks, keys and drags, and checks what reaches
 * OptionSettingManager, the stored preferences and the player's account. Each test enters the menu
 * with its own MenuPlayer on the shared backend. Input goes through that player, while game state
 * is read or changed inside Peer.Run or Do.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Menus.Tests;

public sealed class SettingsTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task A_change_acts_at_once_and_stays_only_when_saved()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        var options = me.Peer.Run(() => OptionSettingManager.instance);
        me.Click("settingsButton");
        me.ClickOn("Very high");
        Assert.Equal(DisplayQuality.VeryHigh, options.displayQuality);
        // Escape drops the choice that already acted, so the quality falls back to Medium; Enter
        // below keeps what was chosen.
        me.Strike(Key.Escape);
        Assert.Equal(DisplayQuality.Medium, options.displayQuality);

        me.Click("settingsButton");
        me.ClickOn("Standard");
        me.ClickOn("Restore");
        me.Click("highFPSBtn");
        me.ClickOn("Battlefield");
        me.ClickOn("Far");
        me.Strike(Key.Enter);

        Assert.False(me.IsOpen("front/settings"));
        // A key that was never written reads as -1, so it can't pass for a saved 1 or 2.
        Assert.Equal([1, 1, 2], ((string[])["hdDisplayQuality", "isHighFPS", "cameraDistance"]).Select(key => me.Peer.Preferences.GetInt(key, -1)));
    }

    [Theory]
    [InlineData("displayQuality", 0.5f, 1, 0.33f)]
    [InlineData("displayQuality", 0.7f, 2, 0.66f)]
    [InlineData("displayQuality", 0.95f, 3, 1)]
    [InlineData("hdDisplay", 0.1f, 0, 0)]
    [InlineData("hdDisplay", 0.8f, 2, 1)]
    public async Task A_slider_that_is_let_go_chooses_a_step_and_moves_to_its_stop(string row, float at, int step, float stop)
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        me.Click("settingsButton");
        var slider = me.Widget<Widget>(row).Find<Slider>("slider")!;
        me.Press(slider);
        // The offset counts from the middle: 0.7 lands 0.2 of the width to its right, and the
        // slider must then rest at exactly 0.66, step 2.
        me.MoveTo(Hands.Middle(slider) + new Vector2((at - 0.5f) * slider.Size.X, 0));
        me.LetGo();

        var options = me.Peer.Run(() => OptionSettingManager.instance);
        Assert.Equal((step, stop), (row == "hdDisplay" ? (int)options.hdDisplayQuality : (int)options.displayQuality, slider.Value));
    }

    [Fact]
    public async Task A_guest_who_registers_in_the_browser_sees_it_in_the_game()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        string? address = null;
        // Catches the address instead of opening a browser, and reports success to the game.
        me.Do(() => Application.Current.OpenUrl = url => Task.FromResult((address = url) != null));
        me.Click("settingsButton");
        me.ClickOn("Account");
        me.ClickOn("Create account");
        await me.Until(() => address != null);

        var page = await shared.Backend.Page(address!);
        // The form is accepted for this guest through the hidden id and token of the page just
        // fetched.
        await shared.Backend.Page("/guestconversion/",
            ("id", TestBackend.Hidden(page, "id")), ("token", TestBackend.Hidden(page, "token")), ("name", "Marlin"), ("email", "marlin@harbour.net"), ("password", "tides & tales"));

        await me.Sees("Player name: Marlin");
        Assert.True(me.Reads("Wallet") && !me.Reads("Create account"));
    }
}
