using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>On the tab of gifts: counts those that wait.</summary>
public sealed class BrixaClanChatBtnGifts : Component
{
    protected override void Created()
    {
        Listen(ClanMsg.GiftsWaiting, Count);
        Count();
    }

    void Count() => Node.Get<RedPointUI>("RedPoint")!.RefreshUI(Clan.GetChatGiftRedPointCount());
}
