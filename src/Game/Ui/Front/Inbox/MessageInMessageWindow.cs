/*
 * Defines a message of the inbox and the row that shows its head. The row keeps no state of its
 * own: Show derives every text, colour and mark from the record, so a changed message has to be
 * filled in again.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>A message of the inbox.</summary>
/// <param name="rewardCode">Empty without a gift.</param>
public sealed record InboxMessage(
    string msgTopic, string msgDes, string msgFullDes, bool isReaded = false, bool isClaimed = false, bool isExpire = false, int expireIn_Sec = 0, string rewardCode = "");

/// <summary>A message's head: as a row of the inbox, and above its text.</summary>
sealed class MessageInMessageWindow : Row<InboxMessage>
{
    static readonly Color ExpireColor = new(1, 0.522f, 0.475f), NewColor = new(0.953f, 0.867f, 0.651f);

    readonly Text msgTopicText = null!, msgDesText = null!, readed_new = null!, gift_claimed = null!, timeToExpire = null!;
    readonly Widget readStatusPic = null!, giftZone = null!, state = null!;
    readonly Image isExpirePic = null!;

    /// <summary>
    /// Read, gift and expiry are judged apart from each other. Expiry goes by isExpire alone: with
    /// expireIn_Sec at 90 the row reads "90 s.", but "Expired" once the flag is set, whatever the
    /// number. Nothing here counts the seconds down.
    /// </summary>
    protected override void Show(InboxMessage message)
    {
        (msgTopicText.Value, msgDesText.Value) = (Text.Plain(message.msgTopic), Text.Plain(message.msgDes));
        (readed_new.Value, readed_new.Color) = message.isReaded ? ("Read", Color.White) : ("New", NewColor);
        readStatusPic.IsShown = !message.isReaded;
        (giftZone.IsShown, gift_claimed.Value) = (message.rewardCode != "", message.isClaimed ? "Claimed" : "Gift");
        (timeToExpire.Value, isExpirePic.Picture, state.Ink) =
            message.isExpire ? ("Expired", "glyph-close", ExpireColor) : ($"{message.expireIn_Sec} s.", "glyph-clock", Color.White);
    }
}
