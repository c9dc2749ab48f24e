using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>
/// All messages, the newest last. Pulled down or wheeled beyond its top, the list fetches older ones.
/// </summary>
public sealed class BrixaClanChatPanel : Component
{
    const float mLoadingTipItemHeight = 70;

    [Child("List")] ListView mLoopListView = null!;

    BrixaClanRefreshItem.Status mLoadingTipStatus;

    /// <summary>What the rows show; older messages join only when the wait for them is over.</summary>
    List<ChatMsg> _shown = [];

    protected override void Started()
    {
        mLoopListView.Dragged.Add(_ => OnDragging());
        mLoopListView.DragEnded.Add(_ => OnEndDrag());
        mLoopListView.TurnedOn.Add(turn =>
        {
            if (turn.Y > 0 && mLoadingTipStatus == BrixaClanRefreshItem.Status.None) LoadMore();
        });
        Listen(ClanMsg.ChatAdded, CheckAllItem);
        CheckAllItem();
    }

    void CheckAllItem() => ShowFrom(int.MaxValue);

    /// <summary>Leaves only the mission's messages. The server sends none, so no screen should bind this.</summary>
    public void CheckMissionItem()
    {
        if (Clan.CheckChatMissionItem()) CheckAllItem();
    }

    void ShowFrom(int row, float offset = 0)
    {
        _shown = Clan.mChatMsgList.FindAll(static message => TemplateOf(message) != null);
        mLoopListView.Fill(_shown.Count + 1, (list, index) => index == 0
            ? list.RowOf<BrixaClanRefreshItem>("RefreshItem", head =>
                head.Show(mLoadingTipStatus, mLoadingTipItemHeight))
            : list.RowOf<BrixaClanChatItem>(TemplateOf(_shown[index - 1])!, item =>
                item.SetItemData(_shown[index - 1])));
        mLoopListView.JumpTo(row, offset);
    }

    static string? TemplateOf(ChatMsg message) => message.mMsgType switch
    {
        MsgTypeEnum.Notice_Quit or MsgTypeEnum.Notice_Join or MsgTypeEnum.Notice_SendGift or MsgTypeEnum.Notice_Jackpot
            or MsgTypeEnum.Notice_Appoint => "PlayerMsg",
        MsgTypeEnum.PlayerJoin => "PlayerJoinItem",
        MsgTypeEnum.Chat when BrixaClanChatEmojiItem.PictureOf(message.mSrtMsg) != null =>
            message.IsOwn ? "MyEmojiItem" : "OtherEmojiItem",
        MsgTypeEnum.Chat => message.IsOwn ? "MyChatItem" : "OtherChatItem",
        MsgTypeEnum.Card => message.IsOwn ? "MyRequestItem" : "OtherRequestItem",
        MsgTypeEnum.Jackpot => message.IsOwn ? "MyJackpotItem" : "JackpotItem",
        _ => null,
    };

    void Become(BrixaClanRefreshItem.Status status)
    {
        if (status == mLoadingTipStatus) return;
        mLoadingTipStatus = status;
        mLoopListView.Refresh(0);
    }

    void OnDragging()
    {
        if (mLoadingTipStatus == BrixaClanRefreshItem.Status.WaitLoad) return;
        var armed = mLoopListView.Offset < -mLoadingTipItemHeight;
        Become(armed ? BrixaClanRefreshItem.Status.WaitRelease : BrixaClanRefreshItem.Status.None);
    }

    void OnEndDrag()
    {
        if (mLoadingTipStatus == BrixaClanRefreshItem.Status.WaitRelease) LoadMore();
    }

    void LoadMore()
    {
        Become(BrixaClanRefreshItem.Status.WaitLoad);
        if (Clan.mChatMsgList is [var oldest, ..])
            Clan.OnRequestBrixaClanChatMsgResponse(oldest.id, true, false, AwaitMore, AwaitMore);
        else AwaitMore();
    }

    void AwaitMore() => Get<BrixaClanChatDataMgr>()?.RequestLoadMoreDataList(OnLoadMoreFinished);

    /// <summary>
    /// What is read stays where it is: who has turned the wheel back meanwhile isn't thrown up to the top again.
    /// </summary>
    void OnLoadMoreFinished()
    {
        // A finger would take the list back to the place where it has taken hold of it, which is another message's now.
        if (mLoopListView.IsDragging)
        {
            AwaitMore();
            return;
        }
        mLoadingTipStatus = BrixaClanRefreshItem.Status.None;
        var older = _shown is [var first, ..]
            ? Clan.mChatMsgList.Count(m => m.id < first.id && TemplateOf(m) != null) : 0;
        var read = mLoopListView.Rows.FirstOrDefault(row => row.Index > 0 && mLoopListView.PlaceInView(row) >= 0);
        ShowFrom(older + (read?.Index ?? 1), read == null ? 0 : mLoopListView.PlaceInView(read));
    }
}
