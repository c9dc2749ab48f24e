/*
 * Writes the message into the notice's own panel, besides what the base row fills in.
 */
using Events.Clans.Records;

namespace Events.Clans.Chat;

/// <summary>A notice between the lines.</summary>
public sealed class BrixaClanChatPlayerMsgItem : BrixaClanChatItem
{
    public override void SetItemData(ChatMsg message)
    {
        base.SetItemData(message);
        Node.Write("ContentPanel/Text", message.mSrtMsg);
    }
}
