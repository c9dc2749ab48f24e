using System.Collections;
using Engine.Controls;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Shop;
using Game.Slots.Data;
using static Game.Bonuses.Neighbours;

namespace Game.Stamps;

/// <summary>The card beside its wheel. After a purchase it shows the stamping; a full card has to be spun.</summary>
public sealed class StampItDialog : UIDialog
{
    const string Panel = "ContentPanel/StampItPanel/";

    [Child("ContentPanel/Wheel/Turning")] WheelController_Flag wheelController = null!;
    [Child(Panel + "SpinBtn")] Button spin = null!;

    List<StampItWheelItem> mStampItWheelItem = [];
    Routine? _stamping;

    public static void OpenStamp(Purchased purchased)
    {
        if (purchased.Sku.reward.Exists(StampCard.IsStamp)) purchased.Add(100, OpenStamp);
    }

    static void OpenStamp(QMEvent step)
    {
        if (!StampCard.IsGetStampIt() && !StampCard.IsReceivedStampIt())
        {
            step.onEnd();
            return;
        }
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
        spin.Clicked.Add(OnStartRoll);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnInfo",
            () => StampCard.Feature.Open("StampItPaytableDialog", "Main"));
        if (QMConfig.Instant.GetListValue("StampIt", "WheelData") is { } wedges)
        {
            wheelController.SetWheelData(new RandomStrip<int>(wedges));
            wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
            mStampItWheelItem = [.. wheelController.Get<WheelFace>()!.Items.Select(static item =>
                item.Get<StampItWheelItem>()!)];
        }
        var end = DictionaryUtil.GetLongByKey(StampCard.Data, "EndTime");
        if (MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/TimePanel", end != 0) is { ActiveSelf: true } time)
            CountdownText.Start(time, "Text", TimeUtils.ToDateTimeFromMillTimeStamp(end));

        Show(last: false);
        CreateWheelData();
        if (GameConsole.StampItChangeVersion) OnStamp();
    }

    /// <param name="last">As it was before the newest stamps.</param>
    void Show(bool last)
    {
        foreach (var stamp in Node.Find(Panel + "Items")!.Children.SelectMany(static item =>
            item.Find("Stamp")!.Children))
            stamp.ActiveSelf = false;
        StampItItemUI.Fill(Node.Find(Panel + "Items"), last ? StampCard.LastIndex : int.MaxValue);
        MarkDiamonds(last);
        foreach (var (i, wedge) in mStampItWheelItem.Index()) wedge.OnInit(IsDiamond(i), Prize(i, last));
        ShowTopPrize(last);
    }

    void ShowTopPrize(bool last) => MonoFun.FindTextAndSetText(Node, "ContentPanel/Prize/Amount/Text",
        Utilities.ThousandSeparatorNumber(StampCard.Prize(true, last)));

    void MarkDiamonds(bool last)
    {
        var areas = StampCard.List("wheelDiamondArea");
        var shown = last ? DictionaryUtil.GetIntByKey(StampCard.Data, "lastWheelDiamondArea") : areas.Count;
        foreach (var (i, wedge) in areas.Index()) wheelController.wheelElements?.SetFlag(wedge, i < shown);
    }

    bool IsDiamond(int wedge) => wheelController.wheelElements!.GetFlag(wedge);

    long Prize(int wedge, bool last = false) =>
        IsDiamond(wedge) ? StampCard.Prize(true, last)
            : StampCard.Prize(false, last) * wheelController.GetWedgeValueByIndex(wedge);

    public void OnStamp()
    {
        if (_stamping != null || !StampCard.IsGetStampIt()) return;
        Show(last: true);
        spin.Node.ActiveSelf = false;
        MonoFun.FindTextAndSetText(Node, Panel + "Text", $"NEW STAMPS X{StampCard.Stamps.Count - StampCard.LastIndex}");
        _stamping = Run(Stamping());
    }

    IEnumerator Stamping()
    {
        yield return Wait.Seconds(0.8);
        foreach (var (place, stamp) in Node.GetAllBelow<StampItItemUI>().Zip(StampCard.Stamps).Skip(StampCard.LastIndex)
            .ToList())
        {
            place.OnStampItPlay(stamp);
            yield return Wait.Seconds(0.5);
        }
        MarkDiamonds(last: false);
        ShowTopPrize(last: false);
        foreach (var (i, wedge) in mStampItWheelItem.Index())
        {
            wedge.OnRefresh(IsDiamond(i), Prize(i));
            AudioEntity.Instance.PlayEffect("BonusAdd");
            yield return Wait.Seconds(Math.Max(0.05, 0.3 - 0.035 * i));
        }
        CreateWheelData();
    }

    void CreateWheelData()
    {
        var full = StampCard.IsReceivedStampIt() && mStampItWheelItem.Count > 0;
        spin.Node.ActiveSelf = full;
        bResponseBackButton = !full;
        BtnClose?.Node.ActiveSelf = !full;
        MonoFun.FindTextAndSetText(Node, Panel + "Text",
            full ? "YOUR CARD IS FULL!" : $"{4 - StampCard.Stamps.Count} MORE TO SPIN THE WHEEL");
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Hint", !full);
    }

    void Draw()
    {
        if (DictionaryUtil.GetBoolByKey(StampCard.Data, "mustHit"))
        {
            wheelController.SetData(1, 0);
            return;
        }
        wheelController.CreateData();
        if (wheelController.GetTargetWedgeFlag()
            && QMConfig.Instant.GetListValue("StampIt", "StampItInfo", "OnceMoreRate") is { Count: > 0 } again
            && new RandomStrip<int>(again).GetAndCreateOne() == 1) wheelController.CreateData();
    }

    void OnStartRoll()
    {
        spin.Interactable = false;
        Draw();
        AudioEntity.Instance.PlayEffect("wheel_spin");
        wheelController.StartRoll();
    }

    void OnWheelRollStop()
    {
        var wedge = (int)wheelController.awardIndex;
        var result = new Dict { ["StampItWheelResult"] = IsDiamond(wedge) ? 1L : 0L, ["wedge"] = (long)wedge };
        AudioEntity.Instance.PlayEffect("WheelWin");
        mStampItWheelItem[wedge].OnRefresh(IsDiamond(wedge), Prize(wedge));
        this.After(1, () => StampCard.Feature.Open<StampItCollectDialog>("Main",
            dialog => dialog.OnCollect(Prize(wedge), result), () => Close()));
    }

    protected override void Gone()
    {
        if (!Stage.Root.Destroyed && !StampCard.IsReceivedStampIt()) GameConsole.StampItChangeVersion = false;
        base.Gone();
    }
}
