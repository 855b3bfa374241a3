/*
 * Runs chat between two players of one match, from key or command to the rows each of them reads.
 * Tests of typing go through Hands, while Send calls the server command directly and can therefore
 * give a false name or side. Two tests hand lines straight to the first player's
 * ChatSystemManager, past any check on the way. Log and Lines read the rows back from the open
 * screens.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests.Panels;

public sealed class ChatTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start();
    readonly Hands blue, red;

    public ChatTests()
    {
        (blue, red) = (match.HandsOf(match.Players[0]), match.HandsOf(match.Players[1]));
        match.Run(0.5);
    }

    string BlueName => match.Players[0].Controller!.playerText;

    public void Dispose() => match.Dispose();

    [Fact]
    public void Enter_opens_types_sends_and_closes_and_only_All_reaches_the_enemy()
    {
        blue.Strike(Key.Enter);
        // With the chat open, F3 sends the ready-made "On my way" to the team and closes it.
        blue.Strike(Key.F3);
        Assert.False(blue.IsOpen("match/chat"));

        // Typed at once, the first key goes down before Enter is let go.
        blue.Hold(Key.Enter);
        blue.Hold(Key.D2);
        blue.Type("2 <color=#FF0000>in");
        blue.LetGo(Key.Enter);
        // Tab held during Enter turns the message into one for All. It must not open the
        // scoreboard as well.
        blue.Hold(Key.Tab);
        blue.Strike(Key.Enter);
        blue.LetGo(Key.Tab);
        Assert.False(blue.IsOpen("match/scoreboard"));
        Assert.False(blue.IsOpen("match/chat") || blue.Input.IsTyping);

        // The sender reads himself as "Me", the enemy reads his name. The colour tag in the
        // message has to show as plain text for both.
        Assert.Equal(["Me(Team) : On my way", "Me(All) : 2 <color=#FF0000>in"], Log(blue));
        Assert.Equal([$"{BlueName}(All) : 2 <color=#FF0000>in"], Log(red));
    }

    [Fact]
    public void Team_chat_is_not_even_sent_to_the_enemy()
    {
        // A changed client would show whatever reaches it.
        match.Players[1].Manager.currentFraction = Fraction.Blue;
        Send(BlueName, "Dragon now", Fraction.Blue);
        Assert.Single(Log(blue));
        Assert.Empty(Log(red));
    }

    [Fact]
    public void False_long_and_unprintable_messages_are_dropped_and_a_flood_is_cut_short()
    {
        Send("Somebody else", "hi", Fraction.Blue);
        Send(BlueName, "hi", Fraction.Red);
        Send(BlueName, new string('a', 101), Fraction.Blue);
        Send(BlueName, "two\nlines", Fraction.Blue);
        // Wrong name, wrong side, 101 characters and a line break: none may be sent on to anybody,
        // whatever a client would show.
        Assert.Empty(match.Sent.Of("RpcSendMessage"));

        // A hundred characters is the longest length that passes, so these copies are held back
        // for their number alone.
        Send(BlueName, new string('a', 100), Fraction.Blue, times: 40);
        Assert.Equal(5, Log(blue).Length);
        Assert.Equal(["Cooling down!"], blue.Lines("alertZone"));
        // 39 messages were refused by now, 4 above and 35 here, so at most 25 warnings means that
        // a flood doesn't fill the log line by line.
        Assert.InRange(match.Warnings.Count(line => line.StartsWith("chat")), 4, 25);
        match.Run(2);
        Send(BlueName, "again", Fraction.Blue);
        Assert.Equal(6, Log(blue).Length);
    }

    [Fact]
    public void Five_lines_stand_for_five_seconds_and_the_log_keeps_a_hundred()
    {
        for (var i = 0; i < 120; i++) match.Players[0].Do(() => ChatSystemManager.instance!.OnReceivingMessage("Pip", $"{i}", 0, isTeammate: true, isShowInLog: true));
        Assert.Equal(5, Lines(blue, "showChatZone").Length);
        match.Run(5.3);
        Assert.Empty(Lines(blue, "showChatZone"));
        // The lines run from 0 to 119. The oldest twenty fall out and 119 stays last.
        Assert.Equal((100, "Pip(Team) : 119"), (Log(blue).Length, Log(blue)[^1]));
    }

    [Fact]
    public void Long_lines_leave_the_gold_and_the_quick_buys_free()
    {
        match.Do(() => match.Blue.Earn(5000, match.Blue, isSeen: false));
        match.Run(0.5);
        // Makes sure the quick buys are on screen, or the comparison below would prove nothing.
        Assert.True(blue.IsSeen("itemSuggest_2"));
        // 50 + 1 + 49 makes the full hundred characters, with a single place to wrap.
        for (var i = 0; i < 5; i++) match.Players[0].Do(() => ChatSystemManager.instance!.OnReceivingMessage("Pip", new string('m', 50) + " " + new string('m', 49), 0, isTeammate: true, isShowInLog: true));
        match.Run(0.1);

        var rows = blue.Screens.Open.Select(screen => screen.Find("showChatZone")?.Parent).OfType<Widget>().Single().Children.Where(row => row.IsShown).ToList();
        // Assert.All passes on an empty list, so rows must be shown first.
        Assert.NotEmpty(rows);
        Assert.All(rows, row => Assert.True(Top(row) <= Bottom(blue.Widget<Widget>("itemSuggestion"))));

        // Screen Y is taken to grow upwards: a widget's origin is its bottom edge and its size
        // reaches the top.
        static float Top(Widget widget) => Vector2.Transform(widget.Size, widget.ToScreen).Y;
        static float Bottom(Widget widget) => Vector2.Transform(Vector2.Zero, widget.ToScreen).Y;
    }

    void Send(string sender, string message, Fraction side, int times = 1)
    {
        // The match isn't run between the copies, so they arrive as one burst.
        for (var i = 0; i < times; i++) match.Players[0].Do(() => PlayerControllerTidehold.instance!.CmdSendMessageRequest(sender, message, 0, side));
        match.Run(0.2);
    }

    /// <summary>
    /// Lines cuts the label's opening tag up to the first "&gt;", then turns any "&lt;color" still
    /// in force into "obeyed". Only after that does it drop U+2060, so a tag disarmed by that
    /// character reads as it was typed, while a live one fails the test.
    /// </summary>
    static string[] Log(Hands hands) => Lines(hands, "chatLogZone");

    /// <summary>The rows as a player reads them: the label's colour obeyed, all else shown.</summary>
    static string[] Lines(Hands hands, string rows) =>
    [
        .. from row in hands.Screens.Open.Select(screen => screen.Find(rows)?.Parent).OfType<Widget>().SelectMany(list => list.Children)
           where row.IsShown
           let text = row.Find<Text>("message")!.Value
           select text[(text.IndexOf('>') + 1)..].Replace("</color>", "").Replace("<color", "obeyed").Replace("\u2060", "", StringComparison.Ordinal),
    ];
}
