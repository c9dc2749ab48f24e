/*
 * Opens the chat and keeps the red point up to date. Messages after MaxReadMsgId are fetched
 * first, unless they were checked before and none is unread.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>Opens the chat, after fetching what is unread.</summary>
public sealed class BrixaClanBtnChat : Component
{
    [Child("RedPoint")] RedPointUI mRedPointUI = null!;

    protected override void Created()
    {
        Node.OnceOnTap("", again =>
        {
            if (Clan.IsCheckChatMsg && Clan.GetChatRedPointCount() < 1) Open(again);
            else Clan.OnRequestBrixaClanChatMsgResponse(Clan.MaxReadMsgId, false, false, () => Open(again), again);
        });
        Listen(ClanMsg.ChatUnread, RefreshRedPoint);
        RefreshRedPoint();
    }

    void Open(Action again)
    {
        // The reply may come when the button is already gone.
        if (Destroyed) return;
        Clan.SetMaxReadMsgId();
        Clan.IsCheckChatMsg = true;
        // Passing again as the closing callback keeps the button from opening a second chat
        // meanwhile.
        Clan.Open<BrixaClanChatDialog>(closed: again);
        RefreshRedPoint();
    }

    void RefreshRedPoint() => mRedPointUI.RefreshUI(Clan.GetChatRedPointCount());
}
