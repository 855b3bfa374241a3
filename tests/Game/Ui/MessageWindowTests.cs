/*
 * Checks the window for messages that the player has to confirm. ErrorNotification is added to an
 * object in the active scene and is then reached through its static Instance, so a test adds it
 * before showing a message. The tests look at which message wins, which keys get through, and that
 * no second window comes to be.
 */
using Tidehold.Game.Ui;

namespace Tidehold.Game.Tests.Ui;

public sealed class MessageWindowTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    [Fact]
    public void The_newest_message_counts_and_nothing_below_can_be_pressed_until_its_ok()
    {
        var done = new List<string>();
        match.Run(() =>
        {
            match.Peer.Scenes.Active.Create("messages").Add<ErrorNotification>();
            Game.Ui.Match.BtnControllerInGame.attackHeroBtnActionDown.Add(() => done.Add("attack"));
            ErrorNotification.Instance!.DisplayErrorWindow("first", () => done.Add("first"));
            ErrorNotification.Instance!.DisplayErrorWindow("<color=#FF0000>second", () => done.Add("second"));
        });
        match.Ticks();
        match.Strike(Key.Space);
        // Space would attack, but the open window keeps the key to itself.
        Assert.Empty(done);
        // The window shows the text without its colour tag, so the expected text is stripped in
        // the same way.
        Assert.Equal(Engine.Widgets.Text.Plain("<color=#FF0000>second"), match.Text("errorText"));

        match.Strike(Key.Enter);
        // Enter runs the action of the second message. The first one was replaced and its action
        // is dropped, not run later.
        Assert.Equal(["second"], done);
        match.Strike(Key.Space);
        Assert.Equal(["second", "attack"], done);
    }

    [Fact]
    public void A_message_that_comes_while_the_key_is_down_is_not_closed_unread()
    {
        match.Run(() => match.Peer.Scenes.Active.Create("messages").Add<ErrorNotification>().DisplayErrorWindow("first"));
        match.Hold(Key.Enter);
        // The second message arrives between the press and the release of Enter. That release
        // belongs to the older press and must not confirm a text nobody has read.
        match.Run(() => ErrorNotification.Tell("second"));
        match.LetGo(Key.Enter);
        Assert.True(match.Peer.Run(() => ErrorNotification.Instance!.IsOpen));

        // A full new press, down and up, does close it.
        match.Strike(Key.Enter);
        Assert.False(match.Peer.Run(() => ErrorNotification.Instance!.IsOpen));
    }

    [Fact]
    public void There_is_one_window()
    {
        match.Run(() => match.Peer.Scenes.Active.Create("messages").Add<ErrorNotification>());
        var second = match.Peer.Run(() => match.Peer.Scenes.Active.Create("more").Add<ErrorNotification>());
        // The newcomer takes itself away when a window already exists, so Instance stays
        // unambiguous.
        Assert.True(second.IsRemoved);
    }
}
