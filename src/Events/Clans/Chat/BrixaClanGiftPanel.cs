/*
 * Asks the clan's manager for the shared wins and lists them when the answer comes.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>The wins that mates have shared within the last day.</summary>
public sealed class BrixaClanGiftPanel : Component
{
    [Child("List")] ListView mLoopListView = null!;

    public void CheckGiftItem() => Clan.OnRequestBrixaClanChatMsgResponse(0, false, true, OnInitGiftPanel);

    void OnInitGiftPanel()
    {
        // The panel may be gone by the time of the answer.
        if (Destroyed) return;
        // The rows index into this copy, so changes to the manager's list can't shift them.
        var gifts = Clan.mJackpotChatList.ToList();
        Node.Switch("Empty", gifts.Count == 0);
        mLoopListView.Fill(gifts.Count, (list, index) =>
            list.RowOf<BrixaClanChatItem>("JackpotItem", row => row.SetItemData(gifts[index])));
        Stage.Bus.Send(ClanMsg.GiftsWaiting);
    }
}
