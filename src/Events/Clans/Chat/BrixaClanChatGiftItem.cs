using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>A shared win in the list of gifts.</summary>
public sealed class BrixaClanChatGiftItem : BrixaClanChatJackpotItem
{
    protected override bool IsTaken => Clan.CheckChatGiftMsgStatus(mChatMsg.id);
}
