/*
 * Shows the stamp card with its wheel, plays newly bought stamps onto it and spins the wheel for a
 * full card. A purchase leads through OpenStamp to the dialog; InitUI fills it from StampCard,
 * then OnStamp puts it back to the state before the purchase and Stamping animates it forward. A
 * spin runs from OnStartRoll to OnWheelRollStop, which hands the prize to StampItCollectDialog.
 * The flags on the wheel's elements decide which wedges are diamond, and so their prizes, colours
 * and the result.
 */
using System.Collections;
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Shop;
using Game.Slots.Data;
using static Game.Bonuses.Neighbours;

namespace Game.Stamps;

/// <summary>
/// The card beside its wheel. After a purchase it shows the stamping; a full card has to be spun,
/// and stops on the wedge that the server has drawn for it.
/// </summary>
public sealed class StampItDialog : UIDialog
{
    const string Panel = "ContentPanel/StampItPanel/";

    const float FlightTime = 0.5f;

    /// <summary>At the hub and at the rim: two kinds of golden wedges, then the diamond ones.</summary>
    static readonly Colour[] WedgeColours =
        [new(0xC85A08), new(0xFFB83A), new(0xB8203C), new(0xFF6A5A), new(0x1C0860), new(0x6A2AD8)];

    [Child("ContentPanel/Wheel/Turning")] WheelController_Flag wheelController = null!;
    [Child(Panel + "SpinBtn")] Button spin = null!;

    /// <summary>
    /// Stays empty when the config has no wheel data.
    /// </summary>
    List<StampItWheelItem> mStampItWheelItem = [];
    /// <summary>
    /// Set once and not cleared. InitUI and the purchase's step may both call OnStamp, and this
    /// lets one dialog play the stamping just once.
    /// </summary>
    Routine? _stamping;
    /// <summary>
    /// The number of the card that shows. OnCardChanged compares it with the buff's, and the spin's
    /// result carries it.
    /// </summary>
    int _card;

    public static void OpenStamp(Purchased purchased)
    {
        if (purchased.Sku.reward.Exists(StampCard.IsStamp)) purchased.AddBooked(100, OpenInTurn);
    }

    /// <summary>The player may look at the card already as an order comes that the store has delivered late.</summary>
    static void OpenInTurn(QMEvent step)
    {
        // Two of these dialogs would show the same card, so the step waits until the open one has
        // closed and then checks again.
        if (DialogManager.Instance.Showing.OfType<StampItDialog>().FirstOrDefault() is { } open)
            open.AfterClose(() => OpenInTurn(step));
        else OpenStamp(step);
    }

    static void OpenStamp(QMEvent step)
    {
        // With nothing new to show and no full card, no dialog opens whose closing could end the
        // step, so it is ended here.
        if (!StampCard.IsGetStampIt() && !StampCard.IsReceivedStampIt())
        {
            step.onEnd();
            return;
        }
        // Read before the dialog opens, as the card's data may change while it shows. If there
        // were extra stamps and LastIndex is 0 afterwards, the step starts over for the next card.
        var another = StampCard.IsExtraStampList();
        StampCard.Feature.Open<StampItDialog>("Main", static dialog => dialog.OnStamp(), () => ShowNewHats(() =>
        {
            // A card that couldn't be collected is still full, and waits for the next visit.
            if (another && StampCard.LastIndex == 0) OpenStamp(step);
            else step.onEnd();
        }));
    }

    public override void InitUI()
    {
        base.InitUI();
        _card = StampCard.Number("card");
        spin.Clicked.Add(OnStartRoll);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnInfo",
            () => StampCard.Feature.Open("StampItPaytableDialog", "Main"));
        if (QMConfig.Instant.GetListValue("StampIt", "WheelData") is { } wedges)
        {
            wheelController.SetWheelData(new RandomStrip<int>(wedges));
            mStampItWheelItem = [.. wheelController.Get<WheelFace>()!.Items.Select(static item =>
                item.Get<StampItWheelItem>()!)];
        }
        var end = DictionaryUtil.GetLongByKey(StampCard.Data, "EndTime");
        if (MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/TimePanel", end != 0) is { ActiveSelf: true } time)
            CountdownText.Start(time, "Text", TimeUtils.ToDateTimeFromMillTimeStamp(end));

        // Has to follow the wheel data, from which the flags and the wedge items are made.
        Show(last: false);
        CreateWheelData();
        if (GameConsole.StampItChangeVersion) OnStamp();
        Listen(BuffDataManager.RefreshBuffMsg, OnCardChanged);
    }

    /// <summary>The claim of an earlier run has arrived after all, and the card that shows is spent.</summary>
    void OnCardChanged()
    {
        // A spin that has begun keeps its card: OnStartRoll turns the button off for good, and
        // from then on refreshes are ignored here.
        if (_card == StampCard.Number("card") || !spin.Interactable) return;
        _card = StampCard.Number("card");
        Show(last: false);
        CreateWheelData();
    }

    /// <param name="last">As it was before the newest stamps.</param>
    void Show(bool last)
    {
        // The pictures are hidden first because Fill touches just the places that have a stamp;
        // old ones would stay visible beyond them.
        foreach (var stamp in Node.Find(Panel + "Items")!.Children.SelectMany(static item =>
            item.Find("Stamp")!.Children))
            stamp.ActiveSelf = false;
        StampItItemUI.Fill(Node.Find(Panel + "Items"), last ? StampCard.LastIndex : int.MaxValue);
        // Comes before the loop, since IsDiamond, Prize and Paint read the flags that it sets.
        MarkDiamonds(last);
        foreach (var (i, wedge) in mStampItWheelItem.Index())
        {
            wedge.OnInit(IsDiamond(i), Prize(i, last));
            Paint(i);
        }
        ShowTopPrize(last);
    }

    void ShowTopPrize(bool last) => MonoFun.FindTextAndSetText(Node, "ContentPanel/Prize/Amount/Text",
        Utilities.ThousandSeparatorNumber(StampCard.Prize(true, last)));

    void MarkDiamonds(bool last)
    {
        // With last, just the first lastWheelDiamondArea entries count. A list of 2, 5, 7 with a
        // last count of 2 flags wedges 2 and 5 and leaves 7 golden, unless the config flags it.
        var areas = StampCard.List("wheelDiamondArea")
            .Take(last ? StampCard.Number("lastWheelDiamondArea") : int.MaxValue);
        foreach (var (i, wedge) in (QMConfig.Instant.GetListValue("StampIt", "WheelData") ?? []).Index())
            wheelController.wheelElements?.SetFlag(i,
                DictionaryUtil.GetBoolByKey(wedge as Dict, "Flag") || areas.Contains(i));
    }

    void Paint(int wedge)
    {
        // A wedge owns two neighbouring colours, at twice its index and one after. Golden wedges
        // alternate between the pairs at 0 and 2, diamond ones take the pair at 4: golden wedge 3
        // puts WedgeColours 2 and 3 into places 6 and 7.
        var (colours, pair) = (wheelController.Get<Wedges>()!.Colours, IsDiamond(wedge) ? 4 : wedge % 2 * 2);
        (colours[wedge * 2], colours[wedge * 2 + 1]) = (WedgeColours[pair], WedgeColours[pair + 1]);
    }

    bool IsDiamond(int wedge) => wheelController.wheelElements!.GetFlag(wedge);

    /// <summary>
    /// A golden wedge multiplies the card's gold prize by its own value, so 1,000 on a wedge of 5
    /// gives 5,000. A diamond wedge ignores its value.
    /// </summary>
    long Prize(int wedge, bool last = false) =>
        IsDiamond(wedge) ? StampCard.Prize(true, last)
            : StampCard.Prize(false, last) * wheelController.GetWedgeValueByIndex(wedge);

    public void OnStamp()
    {
        if (_stamping != null || !StampCard.IsGetStampIt()) return;
        // Noted at the start: IsGetStampIt is false from here on for this card and count, so
        // opening the dialog again doesn't repeat the stamping.
        StampCard.NoteShown();
        Show(last: true);
        spin.Node.ActiveSelf = false;
        // With 4 stamps and a LastIndex of 2, two are new, and Stamping plays places 3 and 4.
        var count = StampCard.Stamps.Count - StampCard.LastIndex;
        var diamond = StampCard.Stamps[^1] == StampCard.Diamond;
        MonoFun.FindTextAndSetText(Node, Panel + "Text", $"NEW STAMPS X{count}");
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Note", false);
        var got = MonoFun.FindSceneObjectAndSetActive(Node,
            Panel + (diamond ? "GetPanel/DiamondPanel" : "GetPanel/NormalPanel"), true);
        MonoFun.FindTextAndSetText(got, "Text", $"X{count}");
        MonoFun.FindTextAndSetText(got, "AddText", $"+{count} DIAMOND {(count == 1 ? "WEDGE" : "WEDGES")}");
        _stamping = Run(Stamping());
    }

    IEnumerator Stamping()
    {
        yield return Wait.Seconds(0.8);
        // Places and stamps pair up in order, and those that Show has already filled are skipped.
        // The list is built before the first wait, so changes below the node don't disturb the
        // loop.
        foreach (var (place, stamp) in Node.GetAllBelow<StampItItemUI>().Zip(StampCard.Stamps).Skip(StampCard.LastIndex)
            .ToList())
        {
            place.OnStampItPlay(stamp);
            yield return Wait.Seconds(0.5);
        }
        // The places are named from 1, so the count of stamps is also the number of the newest
        // one.
        var last = Node.Find($"{Panel}Items/item{StampCard.Stamps.Count}");
        new FlyBezier(Node.Find("ContentPanel/Fly")) { timeRange = new(FlightTime * 0.7f, FlightTime) }
            .CreateCoinBezierFrom(last, Node.Find("ContentPanel/Wheel/Hub"), null, 8);
        yield return Wait.Seconds(FlightTime);
        yield return RefreshWheelText();
        // The button takes the place of the news.
        if (StampCard.IsReceivedStampIt()) MonoFun.FindSceneObjectAndSetActive(Node, Panel + "GetPanel", false);
        CreateWheelData();
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Note", false);
    }

    /// <summary>The prizes rise one after the other, ever faster; then the new diamond wedges turn over.</summary>
    IEnumerator RefreshWheelText()
    {
        ShowTopPrize(last: false);
        foreach (var (i, wedge) in mStampItWheelItem.Index())
        {
            // The flags are still those from before the purchase, so a wedge that is about to turn
            // diamond first shows its new golden prize.
            wedge.OnRefresh(IsDiamond(i), Prize(i));
            AudioEntity.Instance.PlayEffect("BonusAdd");
            // The pause shrinks by 0.035 seconds a wedge: 0.3 for the first, 0.16 for index 4, and
            // the floor of 0.05 from index 8 on.
            yield return Wait.Seconds(Math.Max(0.05, 0.3 - 0.035 * i));
        }
        yield return Wait.Seconds(1);
        MarkDiamonds(last: false);
        foreach (var (i, wedge) in mStampItWheelItem.Index())
        {
            // IsDiamond is the new flag, mIsDiamond what the wedge still shows; just the wedges
            // where they differ turn over.
            if (!IsDiamond(i) || wedge.mIsDiamond) continue;
            wedge.Up(Prize(i));
            Paint(i);
            AudioEntity.Instance.PlayEffect("WheelWin");
            yield return Wait.Seconds(0.5);
        }
    }

    void CreateWheelData()
    {
        // A full card takes away the back and close buttons, so the spin is the way on. Without
        // wedges it is treated as not full, or the player could neither spin nor leave.
        var full = StampCard.IsReceivedStampIt() && mStampItWheelItem.Count > 0;
        spin.Node.ActiveSelf = full;
        bResponseBackButton = !full;
        BtnClose?.Node.ActiveSelf = !full;
        MonoFun.FindTextAndSetText(Node, Panel + "Text",
            full ? "YOUR CARD IS FULL!" : $"{4 - StampCard.Stamps.Count} MORE TO SPIN THE WHEEL");
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Note", !full);
    }

    void OnStartRoll()
    {
        spin.Interactable = false;
        // Read now: the card may be another by the time the wheel stands.
        var (wedge, m) = (StampCard.Number("wedge"), DictionaryUtil.GetIntByKey(StampCard.Data, "Mutplier", 1));
        var coins = Prize(wedge);
        wheelController.SetData(1, wedge);
        wheelController.OnInitGameConfig(null, () => OnWheelRollStop(wedge, coins, m), null);
        AudioEntity.Instance.PlayEffect("wheel_spin");
        wheelController.StartRoll();
    }

    void OnWheelRollStop(int wedge, long coins, int m)
    {
        // Tells the kind of wedge and the card it was won on, which is still the one that showed
        // when the spin began.
        var result = new Dict { ["StampItWheelResult"] = IsDiamond(wedge) ? 1L : 0L, ["card"] = (long)_card };
        AudioEntity.Instance.PlayEffect("WheelWin");
        MonoFun.FindAnimatorSetTrigger(Node, "ContentPanel/Wheel/Won", "win");
        mStampItWheelItem[wedge].OnRefresh(IsDiamond(wedge), coins);
        this.LeadOn(1, () => StampCard.Feature.Open<StampItCollectDialog>("Main",
            dialog => dialog.OnCollect(coins, m, result), () => Close()));
    }

    protected override void Gone()
    {
        // The flag stays set while the card is full, and also when the whole stage is being torn
        // down.
        if (!Stage.Root.Destroyed && !StampCard.IsReceivedStampIt()) GameConsole.StampItChangeVersion = false;
        base.Gone();
    }
}
