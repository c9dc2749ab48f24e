using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>On the tab of gifts: counts those that wait, and fetches them when it is chosen.</summary>
public sealed class BrixaClanChatBtnGifts : Component
{
    protected override void Created()
    {
        var tab = Get<BrixaClanChatButton>()!;
        tab.SetBtnOnClickCallBack(() => tab.targetPanel?.Get<BrixaClanGiftPanel>()?.CheckGiftItem());
        Listen(ClanMsg.GiftsWaiting, Count);
        Count();
    }

    void Count() => Node.Get<RedPointUI>("RedPoint")!.RefreshUI(Clan.GetChatGiftRedPointCount());
}
