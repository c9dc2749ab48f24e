/*
 * Lets the president accept or reject a request to join; both buttons hand the row's message to
 * the clan's manager.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>Somebody asks to join a private club.</summary>
public sealed class BrixaClanChatPlayerJoinItem : BrixaClanChatItem
{
    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnAccept", () => Clan.OnApplyAndRejectMateJoinResponse(mChatMsg, true));
        Node.OnTap("BtnReject", () => Clan.OnApplyAndRejectMateJoinResponse(mChatMsg, false));
    }

    public override void SetItemData(ChatMsg message)
    {
        base.SetItemData(message);
        RefreshState(message.id);
    }

    protected override void RefreshState(long messageId)
    {
        // The id isn't compared, because an answer to another request can fill the club and so
        // shut this one too.
        var open = !Clan.CheckChatMsgStatus(mChatMsg.id) && !Clan.CheckBrixaClanMatesFull() && Clan.IsPresident;
        Node.Get<Button>("BtnAccept")!.Interactable = Node.Get<Button>("BtnReject")!.Interactable = open;
    }
}
