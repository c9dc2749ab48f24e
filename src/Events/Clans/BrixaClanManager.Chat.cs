using Events.Clans.Browse;
using Events.Clans.Chat;
using Events.Clans.Hall;
using Events.Clans.Records;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

// The chat: its channel, which is open while the hall is, its lists, and what is unread.
public sealed partial class BrixaClanManager
{
    const string ReadMark = "BrixaClanChatMsgId";

    /// <summary>Counts halls: one that is still on its way out mustn't close the channel of the next.</summary>
    int _hall;

    /// <summary>Oldest first.</summary>
    public List<ChatMsg> mChatMsgList { get; } = [];

    public List<ChatMsg> mJackpotChatList { get; } = [];

    public int giftCount;

    /// <summary>The newest message that is known to exist.</summary>
    public long MaxReadMsgId;

    /// <summary>The history has been fetched once.</summary>
    public bool IsCheckChatMsg;

    public void OpenBrixaClanClubMainDialog(Action? callBack = null)
    {
        var hall = ++_hall;
        Open<BrixaClanClubMainDialog>(_ => OnAddKeepAlive(), () =>
        {
            callBack?.Invoke();
            if (hall == _hall) KeepAliveManager.Instance.OnCloseByName(Key);
        });
    }

    void OnAddKeepAlive() => KeepAliveManager.Instance.AddKeepAlive(Key, SERVICE_URL, SERVICE_PORT,
        static channel => channel.AddHandler(new BrixaClanChatData()));

    /// <summary>The line shows when the server has sent it back.</summary>
    public void AddMyChatMsgData(string text)
    {
        KeepAliveManager.Instance.SendMessage(Key, new Dict
        {
            ["type"] = (long)MsgTypeEnum.Chat, ["uid"] = AccountManager.Instance.uid, ["gId"] = mBrixaClanClub.id,
            ["name"] = Profile.name, ["icon"] = Profile.avatar, ["avatarFrame"] = Profile.avatarFrame,
            ["message"] = text,
        });
        Bus.Send(BrixaClanChatButton.ChangeBtnStatusMsg, CommonBtnMessageType.BrixaClanChatAll);
    }

    public void AddChatMsgData(Dict msgData)
    {
        if (ChatMsg.Read(msgData) is not { } message) return;
        switch (message.mMsgType)
        {
            case MsgTypeEnum.RefreshStatus:
                if (ClanViews.Object(GetDictStringByKey(msgData, "message")) is { } change)
                    Bus.Send(ClanMsg.ChatState, TakeState(change));
                return;
            case MsgTypeEnum.Notice_Remove:
                OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.Removed, () =>
                {
                    Bus.Send(ClanMsg.CloseChat);
                    Bus.Send(ClanMsg.CloseHall);
                    Begin(new() { ["user"] = new Dict { ["uid"] = mBrixaClanMate.uid } });
                });
                return;
        }

        // After a cut the server says again what may have been missed.
        if (mChatMsgList.Exists(known => known.id == message.id)) return;
        // The player's own thanks for a card: it comes with the next answer.
        if (message.mMsgType is MsgTypeEnum.Notice_Quit or MsgTypeEnum.Notice_Join or MsgTypeEnum.Notice_Appoint
            || message is { mMsgType: MsgTypeEnum.Notice_SendGift, IsOwn: true })
            RefreshMates();
        MaxReadMsgId = Math.Max(MaxReadMsgId, message.id);
        if (!DialogManager.IsOpen<BrixaClanChatDialog>() || !IsCheckChatMsg)
        {
            Bus.Send(ClanMsg.ChatUnread);
            return;
        }
        SetMaxReadMsgId();
        mChatMsgList.Insert(mChatMsgList.FindLastIndex(known => known.id < message.id) + 1, message);
        Bus.Send(ClanMsg.ChatAdded);
        if (message is not { mMsgType: MsgTypeEnum.Jackpot, IsOwn: false }) return;
        giftCount++;
        if (mJackpotChatList.Count > 0) mJackpotChatList.Insert(0, message);
        Bus.Send(ClanMsg.GiftsWaiting);
    }

    void Merge(Dict reply, bool isGift)
    {
        giftCount = GetIntByKey(reply, "giftCount");
        var messages = Entries(reply, "messageList").Select(ChatMsg.Read).OfType<ChatMsg>().ToList();

        // An old list of gifts would be counted in place of the new number.
        mJackpotChatList.Clear();
        if (isGift)
        {
            mJackpotChatList.AddRange(messages);
            return;
        }

        // A gap couldn't be filled, since older messages are fetched from the first one on.
        if (messages is [var first, ..] && mChatMsgList is [.., var last] && first.id > last.id + 1)
            mChatMsgList.Clear();
        foreach (var message in messages.Where(static message => message.mMsgType != MsgTypeEnum.RefreshStatus))
        {
            if (mChatMsgList.Find(known => known.id == message.id) is { } known) known.msgState = message.msgState;
            else mChatMsgList.Add(message);
            MaxReadMsgId = Math.Max(MaxReadMsgId, message.id);
        }
        mChatMsgList.Sort(static (a, b) => a.id.CompareTo(b.id));
    }

    void ForgetChat()
    {
        mChatMsgList.Clear();
        mJackpotChatList.Clear();
        (giftCount, IsCheckChatMsg) = (0, false);
        ClearMaxReadMsgId();
    }

    /// <summary>Gives a message its new state in both lists, and returns its id.</summary>
    long TakeState(Dict change)
    {
        var id = GetLongByKey(change, "messageId");
        foreach (var message in mChatMsgList.Concat(mJackpotChatList).Where(message => message.id == id))
            message.msgState = GetIntByKey(change, "msgState");
        return id;
    }

    /// <summary>Whether the player has acted on a message of the chat.</summary>
    public bool CheckChatMsgStatus(long msgId) => IsDone(mChatMsgList, msgId);

    public bool CheckChatGiftMsgStatus(long msgId) => IsDone(mJackpotChatList, msgId);

    bool IsDone(List<ChatMsg> list, long id) =>
        list.Find(message => message.id == id)?.IsDoneFor(mBrixaClanMate.index) == true;

    public bool CheckChatMissionItem() => mChatMsgList.RemoveAll(static m => m.mMsgType != MsgTypeEnum.Mission) > 0;

    public void SetMaxReadMsgId() => SharedPrefs.SetLong(ReadMark, MaxReadMsgId);

    static void ClearMaxReadMsgId() => SharedPrefs.SetLong(ReadMark, 0);

    public int GetChatRedPointCount() => MaxReadMsgId > SharedPrefs.GetLong(ReadMark) ? 1 : 0;

    public int GetChatGiftRedPointCount() => mJackpotChatList.Count == 0 ? giftCount
        : giftCount = mJackpotChatList.Count(gift => !gift.IsDoneFor(mBrixaClanMate.index));

    sealed class BrixaClanChatData : KeepAliveHandler
    {
        public void OnConnected() { }

        public void OnDisconnected() { }

        public void OnMessageReceive(Dict data)
        {
            try
            {
                Instance.AddChatMsgData(data);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                CloudReport.LogCodeException("  BrixaClanChatData:    " + e);
            }
        }
    }
}
