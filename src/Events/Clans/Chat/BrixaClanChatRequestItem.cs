/*
 * Shows a mate's request for a card and sends one from the player's spares. SetItemData parses the
 * message's JSON into cardDict, by which brixaCard finds the card in the album at each read.
 * SetMsgStatusAnimation derives the button and the hints from both, again after each ChatState
 * message and when the countdown ends.
 */
using Events.Album;
using Events.Album.Model;
using Events.Clans.Records;
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chat;

/// <summary>A member asks for a card. Whoever has it twice can send one.</summary>
public sealed class BrixaClanChatRequestItem : BrixaClanChatItem
{
    [Child("Card")] BrixaCardItemUI view = null!;

    Dict? cardDict;

    BrixaCard? brixaCard => cardDict == null ? null : BrixaCardGameManager.Instance.Season
        .GetBrixaCardByIndex(GetIntByKey(cardDict, "groupIndex"), GetIntByKey(cardDict, "index"));

    /// <summary>
    /// Without a card the count is null, and null &gt; 0 is false, so nothing can be sent.
    /// </summary>
    bool isCanSend => brixaCard?.MoreCardCount() > 0 && Clan.IsCanSendGift();

    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnSend", Send);
    }

    public override void SetItemData(ChatMsg message)
    {
        base.SetItemData(message);
        cardDict = ClanViews.Object(message.mGiftsDict);
        // The source goes along with the card, as Send puts this same dictionary into ExtraData.
        cardDict?["source"] = BrixaClanManager.Key;
        if (message.End > ServerTime.Now) CountdownText.Start(Node, "BtnSend/Time", message.End, SetMsgStatusAnimation);
        view.Node.ActiveSelf = brixaCard != null;
        if (brixaCard is { } card) view.BrixaCardBaseUIInit(card);
        SetMsgStatusAnimation();
    }

    /// <summary>Any card that is sent may have been the last spare one, or the day's last.</summary>
    protected override void RefreshState(long messageId) => SetMsgStatusAnimation();

    void SetMsgStatusAnimation()
    {
        var done = Clan.CheckChatMsgStatus(mChatMsg.id);
        PlayAnimation(done ? "ok" : mChatMsg.IsOwn || mChatMsg.End <= ServerTime.Now ? "hide" : "send");
        Node.Get<Image>("BtnSend")!.Colour = isCanSend ? Colour.White : Dimmed;
        Node.Get<Button>("BtnSend")!.Enabled = isCanSend;
        var card = brixaCard;
        Node.Write("BG/Which", card == null ? "" : $"{card.GetBrixaCardUIName()}, from {card.myBrixaCardGroup.name}");
        // The first case that holds is shown: a request that is done says so even when its time is
        // over. Two spare cards on an open request of a mate give "You have 2 to spare", but only
        // while the player may still send.
        Node.Write("BG/Spare", done ? "The card has been sent"
            : mChatMsg.End <= ServerTime.Now ? "The time is over"
            : mChatMsg.IsOwn ? "Waiting for a mate who has it"
            : !Clan.IsCanSendGift() ? "You can send more tomorrow"
            : card?.MoreCardCount() is > 0 and var spare ? $"You have {spare} to spare" : "You have none to spare");
    }

    void Send()
    {
        // The spares may have changed since the button was last drawn, so the tap asks again.
        if (!isCanSend) return;
        var gift = new Dict { ["Type"] = "OneCard", ["Count"] = 1L, ["ExtraData"] = cardDict };
        Clan.OnSendBrixaClanGiftResponse(mChatMsg, "card", [gift], static () => ClanViews.Play("card"));
    }
}
