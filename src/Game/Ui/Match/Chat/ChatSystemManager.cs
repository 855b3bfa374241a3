/*
 * Sends the player's chat messages and keeps a log of received ones. Text that is typed or picked
 * from the quick lines leaves through onSendMessage, and the panel closes. Nothing is logged on
 * sending: only OnReceivingMessage adds lines, the player's own among them, which it labels "Me".
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>The chat's panel: quick lines, the log, and a line to type.</summary>
public sealed class ChatSystemManager() : MatchPanel("match/chat")
{
    const int QuickTab = 0, TalkTab = 1;
    const int MostLogLines = 100;

    readonly ChoiceGroup chatTabs = null!;
    readonly Widget suggestContent = null!, chatLogContent = null!;
    readonly Button[] quickLine = null!;
    readonly Rows<ChatLogInChatSystem, ChatLine> chatLogZone = null!;
    readonly TextInput inputField = null!;
    readonly Button modeBtn = null!;
    readonly Text textMode = null!, placeholder = null!;

    readonly List<ChatLine> log = [];

    public static ChatSystemManager? instance => Peer.Current.Find<ChatSystemManager>();

    /// <summary>The player sends a message: its text and its mode. His controller adds who he is.</summary>
    public Callbacks<string, SendMessageMode> onSendMessage { get; } = new();

    public SendMessageMode currentSendMessageMode { get; private set; }

    public void OnReceivingMessage(string sender, string message, int sendMode, bool isTeammate, bool isShowInLog)
    {
        // Without a hero the comparison is with null, and the sender's name stands as it came.
        var name = sender == BtnControllerInGame.instance?.hero?.playerController?.playerText ? "Me" : sender;
        var line = new ChatLine($"{name}({(sendMode == (int)SendMessageMode.Team ? "Team" : "All")}) :", message, isTeammate, Peer.Clock.Now);
        Object.Get<ChatZone>()?.Add(line);
        UiSound.Play(ConstantParameter.SFX_Chat);
        // By now the line has gone to the ChatZone and the sound was asked for; this keeps it out
        // of the log alone.
        if (!isShowInLog) return;
        log.Add(line);
        // Lines come in one at a time, so dropping one is enough: the 101st pushes out the oldest.
        if (log.Count > MostLogLines) log.RemoveAt(0);
        chatLogZone.Show(log);
    }

    public override void Open()
    {
        inputField.Value = "";
        chatTabs.Select(QuickTab);
        base.Open();
        // Focus alone leaves the quick lines up; a press on the field or the first letter turns to
        // the log.
        Screens.Current!.Focused = inputField;
    }

    public void OnToggleChatMode()
    {
        currentSendMessageMode = currentSendMessageMode == SendMessageMode.Team ? SendMessageMode.All : SendMessageMode.Team;
        ShowMode();
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        chatTabs.Switch(suggestContent, chatLogContent);
        inputField.MaxLength = ChatRules.MostLetters;
        inputField.Submitted.Add(_ => OnSubmit());
        inputField.Changed.Add(OnTyped);
        inputField.Events.Down.Add(_ => chatTabs.Select(TalkTab));
        foreach (var button in quickLine) button.Clicked.Add(() => SendQuickLine(button));
        ShowMode();
    }

    /// <summary>Whoever writes wants to see what the others wrote.</summary>
    void OnTyped(string text)
    {
        // Emptying the field, as Open does, must not turn the player away from the quick lines.
        if (text != "") chatTabs.Select(TalkTab);
    }

    void SendQuickLine(Button line)
    {
        // Quick lines go to the team whatever mode is chosen, with the text that the button's
        // label has at the click.
        onSendMessage.Invoke(line.Find<Text>("label")!.Value, SendMessageMode.Team);
        Close();
    }

    /// <summary>Sends what is written, if anything, and gives the keys back to the hero.</summary>
    void OnSubmit()
    {
        // Blank text is not sent, yet the panel closes all the same; other text goes out
        // untrimmed.
        if (!string.IsNullOrWhiteSpace(inputField.Value)) onSendMessage.Invoke(inputField.Value, currentSendMessageMode);
        Close();
    }

    void ShowMode()
    {
        var isTeam = currentSendMessageMode == SendMessageMode.Team;
        textMode.Value = isTeam ? "Team" : "All";
        placeholder.Value = isTeam ? "Say something to your team…" : "Say something to everybody…";
        modeBtn.Ink = modeBtn.Color = isTeam ? SideColor.Own : SideColor.Neutral;
    }
}
