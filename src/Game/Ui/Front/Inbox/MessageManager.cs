/*
 * Keeps news and system messages in two lists and shows the one whose tab is chosen, or a single
 * message in its place. Each OnCreate method adds to its list and redraws through ShowList.
 * OnOpenMessage empties both lists first, so the window holds only what was added since it was
 * last opened.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The inbox. Nothing sends messages yet, so nothing can be claimed or deleted either.</summary>
public sealed class MessageManager() : MenuWindow("front/inbox")
{
    readonly List<InboxMessage> news = [], system = [];
    readonly ChoiceGroup allMessageOverlayBtn = null!;
    readonly Text topicName = null!, readedTxt = null!, msgDetailFullDes = null!, claimText = null!;
    readonly Widget messageListObj = null!, messageDetailObj = null!, giftZoneInDetail = null!, msgDetailClaimBtn = null!;
    readonly Rows<MessageInMessageWindow, InboxMessage> messageZone = null!;
    readonly MessageInMessageWindow detailHead = null!;
    readonly ListNote note = null!;

    /// <summary>
    /// The values are the tabs' positions, as ShowList casts the selected index to them, and their
    /// names serve as the list's heading. Order and spelling both matter.
    /// </summary>
    public enum MessageType { News, System }

    public void OnOpenMessage()
    {
        news.Clear();
        system.Clear();
        ShowList();
        Open();
    }

    public void OnCreateNewsMessage(InboxMessage message)
    {
        news.Add(message);
        ShowList();
    }

    public void OnCreateSystemMessage(InboxMessage message)
    {
        system.Add(message);
        ShowList();
    }

    public void OnClickMessage(InboxMessage message)
    {
        (messageListObj.IsShown, messageDetailObj.IsShown) = (false, true);
        // The same kind of row as in the list, filled by hand, so the head looks alike in both
        // places.
        detailHead.Fill(message);
        msgDetailFullDes.Value = Text.Plain(message.msgFullDes);
        giftZoneInDetail.IsShown = message.rewardCode != "";
        (msgDetailClaimBtn.IsShown, claimText.Value) = (!message.isExpire, message.isClaimed ? "Claimed" : "Claim");
    }

    public void OnExitMessageDetail() => (messageListObj.IsShown, messageDetailObj.IsShown) = (true, false);

    protected override void OnCreated()
    {
        base.OnCreated();
        allMessageOverlayBtn.Chosen.Add(_ => ShowList());
        // Selected after the handler is added, so that the choice also draws the list.
        allMessageOverlayBtn.Select((int)MessageType.System);
    }

    protected override void OnClosed()
    {
        // Brings the list back, or the next opening would start with the message read last.
        OnExitMessageDetail();
        UiSound.Play(ConstantParameter.SFX_Back);
    }

    /// <summary>
    /// Redraws everything from the chosen list, also when a message went to the other one. Two read
    /// out of three give "Read 2/3".
    /// </summary>
    void ShowList()
    {
        var type = (MessageType)allMessageOverlayBtn.Selected;
        var messages = type == MessageType.News ? news : system;
        (topicName.Value, readedTxt.Value) = ($"{type}", $"Read {messages.Count(static message => message.isReaded)}/{messages.Count}");
        messageZone.Show(messages);
        note.Show(messages.Count == 0 ? ListNote.NoMessages : null);
    }
}
