/*
 * Fills a letter's row from the "inbox" part of its event and handles its two buttons.
 * InboxItemUIInit must run once the row exists; it keeps the event, which the awards, the
 * countdown and the buttons read afterwards. Accepting runs the event's action, while throwing
 * away and expiring both go through Leave, which asks the server first. Only on success is the
 * event removed, and the message about that makes InboxRow fade the row out.
 */
using Game.Features.Kit;
using Engine.Graphics;
using Game.Actions;
using Game.Actions.Awards;
using Game.Resources;

namespace Game.Inbox;

/// <summary>A letter: its text, what it brings, how long it lasts, and buttons to take it or throw it away.</summary>
public class InboxItemUI : InboxRow
{
    public const string ShowInboxItemButtonTipMsg = "ShowInboxItemButtonTipMsg";

    string bgUrl = "";
    /// <summary>
    /// True while a request to remove or expire this letter is under way.
    /// </summary>
    bool _leaving;

    protected override void Created()
    {
        base.Created();
        Listen<QMEvent?>(ShowInboxItemButtonTipMsg, OnShowInboxItemButtonTipMsg);
        Listen<string, string>(ResManager.OnSetResImageMsg, (name, picture) =>
        {
            // The message reaches every listening row, so each compares the name with the address
            // it asked for itself.
            if (name == bgUrl) SetGround(picture);
        });
    }

    public virtual void InboxItemUIInit(QMEvent? qmEvent)
    {
        if (qmEvent == null) return;
        // Set before the rest, since Awards and RefreshCountDownTime read the event from here.
        mQmEvent = qmEvent;
        var inbox = qmEvent.GetDictByKeyFromPara("inbox");
        // A letter without an "adapter" is looked up by its "feature" instead.
        var adapter = InboxAdapterManager.CreateInboxAdapter(Field("adapter", Field("feature")));
        var text = adapter.DoAdapter(inbox, qmEvent.GetDictByKeyFromPara("ButtonAction"));
        Node.Write("Text", Utilities.SpriteAssetFontAdapter(text, "jiesuan_5", autoSf: false));
        ShowGain(Field("icon"));
        if (qmEvent.GetInboxShowEndTime()) RefreshCountDownTime();
        // The address is kept even when empty, for the image listener to compare with.
        if ((bgUrl = Field("bgURL")) != "") ResManager.Instance.SetResImage(bgUrl, SetGround);
        // Both buttons show unless the letter says otherwise: a missing "no" or "ok" counts as 1,
        // and 0 hides the button.
        Node.Switch("BtnClose", DictionaryUtil.GetIntByKey(inbox, "no", 1) > 0);
        Node.Switch("BtnAccept", DictionaryUtil.GetIntByKey(inbox, "ok", 1) > 0);
        Node.OnTap("BtnClose", () => Leave("Remove"));
        Node.OnTap("BtnAccept", () => RunAction("BtnAccept"));
        if (Field("okTxt") != "") Node.Write("BtnAccept/Text", Field("okTxt"));
        if (Field("buttonTip") != "") Node.Write("TipPanel/Text", Field("buttonTip"));

        string Field(string key, string otherwise = "") => DictionaryUtil.GetDictStringByKey(inbox, key, otherwise);
    }

    public virtual void OnShowInboxItemButtonTipMsg(QMEvent? qmEvent)
    {
        if (qmEvent == mQmEvent) Node.Get<TipPanel>("TipPanel")?.OpenTipPanel();
    }

    public virtual void RefreshCountDownTime()
    {
        Node.Switch("ExpireTime", true);
        // When the time runs out the letter leaves by the same way as a tap on BtnClose, but with
        // the command "Expire".
        CountdownText.Start(Node, "ExpireTime/Text", mQmEvent!.EndDateTime, () => Leave("Expire"),
            form: TimeForm.DaysUpper);
    }

    void ShowGain(string icon)
    {
        // What a whole season has left may be a hundred awards, of which the words tell a few kinds.
        var awards = Awards().GroupBy(static award => award.InWords()).Select(Rewards.Sum).ToList();
        Node.Write("Gain", string.Join(" + ", awards.Select(InWords)).ToUpperInvariant());
        // Without awards the Gain line is empty, so the text is shifted by 14 toward it.
        if (awards.Count == 0) MonoFun.AddRectTransformPosY(Node.Find("Text"), -14);
        // The letter's own icon comes first, then the picture of the first award; with neither,
        // the icon stays as drawn.
        if (icon == "" && awards.Count > 0) icon = awards[0].Picture;
        if (icon != "") MonoFun.FindImageAndSetTexture(Node, "Icon", icon);
    }

    static string InWords(AwardNode award) => award.Type is "Coins" or "Gems"
        ? $"{Utilities.ThousandSeparatorNumber(award.GetCountInLongType())} {award.Type}"
        : $"{award.Caption()} {award.InWords()}";

    void SetGround(string picture)
    {
        // The picture can arrive after the row was destroyed, so the row is checked before it is
        // touched.
        if (this.Exists() && Get<Image>() is { } ground) (ground.Style, ground.Picture) = ("", picture);
    }

    void Leave(string command)
    {
        // A second tap, or the countdown ending during the request, must not send another one. The
        // answer clears the flag, so after a failure the player can try again.
        if (_leaving) return;
        _leaving = true;
        var id = mQmEvent!.eventID;
        new UpdateReward(id, command, [], "", new RequestCallback((_, success) =>
        {
            _leaving = false;
            if (success) EventManager.Instance.RemoveServerEventByID(id, always: true);
        })).Send();
    }
}
