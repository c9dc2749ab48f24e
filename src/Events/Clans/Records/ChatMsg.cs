using Game.Profile;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Records;

public sealed class ChatMsg
{
    /// <summary>By type; {0} is the name of whom it is about.</summary>
    static readonly string[] mChatStrList =
    [
        "", "{0} has left our Clan", "{0} has joined our Clan", "{0} says thanks for the card!",
        "All mates will receive a gift because you won a jackpot!",
        "Thanks {0} for making new contributions to the Clan Mission", "{0} wants to join your Clan", "",
        "Asking for a Brixa card", "Won a Super Win in {0}!", "{0} has become the new Head of our clan",
        "Player thanks your card!",
    ];

    public long id, sendTime;
    public string uid = "", mName = "", mHeadIcon = "";
    public MsgTypeEnum mMsgType;

    /// <summary>What is shown.</summary>
    public string mSrtMsg = "";

    /// <summary>Of a card or a jackpot, as JSON text.</summary>
    public string mGiftsDict = "";

    /// <summary>One bit for each member who has acted on it.</summary>
    public int msgState;

    public bool IsOwn => uid == AccountManager.Instance.uid;

    /// <summary>Cards can be sent and gifts taken for a day.</summary>
    public DateTime End => TimeUtils.ToDateTimeFromMillTimeStamp(sendTime + 86_400_000);

    /// <summary>Null for a type without a text.</summary>
    public static ChatMsg? Read(Dict msgData) =>
        (uint)GetIntByKey(msgData, "type") < mChatStrList.Length ? new ChatMsg().RefreshChatMsg(msgData) : null;

    ChatMsg RefreshChatMsg(Dict msgData)
    {
        (id, sendTime) = (GetLongByKey(msgData, "id"), GetLongByKey(msgData, "sendTime"));
        (mMsgType, msgState) = ((MsgTypeEnum)GetIntByKey(msgData, "type"), GetIntByKey(msgData, "msgState"));
        uid = GetDictStringByKey(msgData, "uid");
        var text = GetDictStringByKey(msgData, "message");
        var subject = (mMsgType == MsgTypeEnum.Chat ? null : ClanViews.Object(text)) ?? msgData;
        mName = GetDictStringByKey(subject, "name") is not "" and var name ? name : uid;
        mHeadIcon = GetDictStringByKey(subject, "icon");
        var notice = mChatStrList[(int)mMsgType];
        if (mMsgType == MsgTypeEnum.Chat) mSrtMsg = ShieldLexiconManager.Instance.Clean(text);
        else if (mMsgType is MsgTypeEnum.Card or MsgTypeEnum.Jackpot) (mSrtMsg, mGiftsDict) = (notice, text);
        else mSrtMsg = notice.Replace("{0}", mName);
        return this;
    }

    /// <summary>For a member without a place any state counts.</summary>
    public bool IsDoneFor(int index) => msgState != 0 && (index < 1 || (msgState >> index - 1 & 1) != 0);
}
