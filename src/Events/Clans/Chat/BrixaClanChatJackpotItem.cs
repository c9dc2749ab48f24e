/*
 * Fills a row from a shared win and lets the player claim its gift. SetItemData parses the win's
 * JSON into the reward. Claim hands that to the clan's manager, whose callback plays the
 * animation, lowers the gift count and tells the other views over the bus.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chat;

/// <summary>A shared win, of which each mate can take a gift within a day.</summary>
public class BrixaClanChatJackpotItem : BrixaClanChatItem
{
    List<object?> rewardList = [];

    protected virtual bool IsTaken => Clan.CheckChatMsgStatus(mChatMsg.id);

    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnClaim", Claim);
    }

    public override void SetItemData(ChatMsg message)
    {
        base.SetItemData(message);
        OnInitPlayAnimation();
        if (message.End > ServerTime.Now) CountdownText.Start(Node, "BtnClaim/Time", message.End, OnInitPlayAnimation);
        // A row that is filled anew must not keep the former win's reward when one of the returns
        // below is taken.
        rewardList = [];
        if (ClanViews.Object(message.mGiftsDict) is not { } gift) return;
        var machine = GetDictStringByKey(gift, "machineName");
        var title = QMConfig.Instant.GetStringValue(machine, "SlotInfo", machine, "Title");
        Node.Write("BG/Text", message.mSrtMsg.Replace("{0}", title));
        if (GetDictionaryValue(gift, "reward") is not { } reward) return;
        rewardList = [reward];
        Node.Write("CoinsText/Text", AwardNodeManager.CreateAwardNodeByDict(reward)?.GetCountInLongType() ?? 0);
    }

    /// <summary>
    /// A gift that is taken shows "ok" even after its time; otherwise an own or expired win hides
    /// the button.
    /// </summary>
    void OnInitPlayAnimation() =>
        PlayAnimation(IsTaken ? "ok" : mChatMsg.IsOwn || mChatMsg.End <= ServerTime.Now ? "hide" : "idle");

    protected override void RefreshState(long messageId)
    {
        // Claim sends ChatState for this very message right after "play", which would else be cut
        // short.
        if (messageId == mChatMsg.id && currentAniTrigger != "play") OnInitPlayAnimation();
    }

    void Claim()
    {
        // The row may show another win when the answer comes. Then nothing flies from it, but the
        // count and the messages still go out.
        var win = mChatMsg;
        Clan.OnReceiveBrixaClanJackpotResponse(win, rewardList, () =>
        {
            var bus = Stage.Current.Bus;
            UserProfile.Instance.JustSendMessage();
            if (!Destroyed && mChatMsg == win)
            {
                bus.Send(AddAmount.CollectBonus, Node.Find("BtnClaim")!, PathType.Position, 15);
                PlayAnimation("play");
            }
            Clan.giftCount--;
            bus.Send(ClanMsg.GiftsWaiting);
            bus.Send(ClanMsg.Likes);
            bus.Send(ClanMsg.ChatState, win.id);
        });
    }
}
