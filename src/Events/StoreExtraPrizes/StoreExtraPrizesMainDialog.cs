/*
 * Runs the pick from the tap to the reward dialog. InitUI reads the boxes and the star count from
 * the action's parameters and wires the taps; the first tap starts PickAction, which swaps the
 * prize into the chosen box, opens it, then opens the rest. The stars of the boxes won go to Fill,
 * which moves the bar and pays when it is full. Only then does the reward dialog open, and this
 * one closes with it. Register ties the dialogs, award kinds and purchase step to their tables
 * when the module loads.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Animation;

namespace Events.StoreExtraPrizes;

/// <summary>
/// Ten boxes after a purchase. The server has drawn the prize: whichever box is opened holds it, and the others show
/// what else there was. Its stars fill a bar that pays a booster.
/// </summary>
public sealed class StoreExtraPrizesMainDialog : UIDialog
{
    public const string Key = "StoreExtraPrizes";

    [Child("ContentPanel/PickPanel")] StoreExtraPrizesPickItem[] items = [];
    [Child("ContentPanel/SliderPanel")] Slider bar = null!;
    [Child("ContentPanel/SliderPanel/Bottom")] Node target = null!;

    List<Dict> _boxes = [];
    int starCount;
    bool _picked;

    static int totalCount => QMConfig.Instant.GetIntValue(10, Key, "StarCount");

    [ModuleInitializer]
    internal static void Register()
    {
        Opens("Activity", "Activity", atOnce: false);
        Opens("Main", "Main", atOnce: true);
        Opens("WinnerBooster", "Settlement", atOnce: true);
        AwardTable.Counter(Key, "1f381", "Extra Prize");
        AwardTable.Add(StoreExtraPrizesPickItem.WinAll,
            new AwardKind(static () => new AwardNode(), "1f451", "Win All", "WIN ALL"));
        PurchaseSteps.Last.Add(5, "store prizes", static purchased => purchased.AddPoint(-1, "AfterPurchasePick"),
            within: -1);

        // Opens("WinnerBooster", "Settlement", ...) registers the action
        // OpenStoreExtraPrizesWinnerBoosterDialog for the dialog
        // StoreExtraPrizesWinnerBoosterDialog, with "{0}Settlement" as its bundle format.
        static void Opens(string dialog, string part, bool atOnce) =>
            ActionTable.Dialog($"Open{Key}{dialog}Dialog", $"{Key}{dialog}Dialog",
            () => NormalFeatureManager.Instance.GetBundleNameByKey(Key, "{0}" + part), atOnce);
    }

    public override void InitUI()
    {
        base.InitUI();
        // A missing list becomes an empty one, and then no box answers a tap.
        _boxes = [.. DictionaryUtil.GetListValue(qmAction?.para, "boxes")?.OfType<Dict>() ?? []];
        InitSlider(starCount = DictionaryUtil.GetIntByKey(qmAction?.para, "Star"));
        foreach (var (i, item) in items.Take(_boxes.Count).Index())
            item.Get<Button>()!.Clicked.Add(() =>
            {
                if (!_picked) Run(PickAction(i));
            });
    }

    /// <summary>
    /// Takes a float because the tween passes values in between: 7.6 of 10 fills the bar to 0.76
    /// while the text reads 7/10.
    /// </summary>
    void InitSlider(float count)
    {
        bar.Value = count / totalCount;
        MonoFun.FindTextAndSetText(bar.Node, "Text", FormattableString.Invariant($"{(int)count}/{totalCount}"));
    }

    /// <summary>
    /// The back button is locked and the close button hidden first, so that the player does not
    /// leave halfway through.
    /// </summary>
    IEnumerator PickAction(int picked)
    {
        (_picked, bResponseBackButton) = (true, false);
        BtnClose?.Node.ActiveSelf = false;
        // The prize changes places with what the tapped box held: with 3 tapped and 7 won, box 3
        // shows the prize and box 7 the former content of 3. The lines below therefore read the
        // prize at picked.
        var won = DictionaryUtil.GetIntByKey(qmAction!.para, "won");
        (_boxes[picked], _boxes[won]) = (_boxes[won], _boxes[picked]);
        var all = DictionaryUtil.GetDictStringByKey(_boxes[picked], "Type") == StoreExtraPrizesPickItem.WinAll;
        AudioEntity.Instance.PlayEffect("BonusSelect");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Text", all ? "YOU WIN THEM ALL!" : "IT’S YOURS!");
        items[picked].Open(_boxes[picked], won: true);
        yield return Wait.Seconds(1);
        foreach (var (i, box) in _boxes.Index())
            if (i != picked) items[i].Open(box, all);
        AudioEntity.Instance.PlayEffect(all ? "WheelWin" : "card");
        yield return Wait.Seconds(1);

        // An item's star is set by its Open, so this must follow both rounds of opening. With "win
        // all" the stars of all boxes count, else only those of the picked one.
        var starred = items.Where((item, i) => (all || i == picked) && item.star > 0).ToList();
        foreach (var item in starred)
            new FlyBezier("StoreExtraPrizesStar")
                .CreateCoinBezierFrom(item.Node.Find("Open/Star")!, target, null, item.star);
        if (starred.Count > 0) yield return Fill(starred.Sum(static item => item.star));

        var prize = new QMAction(qmAction.para, null) { eventID = qmAction.eventID };
        // If the reward dialog does not open, nothing would call Leave later, so it is called
        // here.
        if (!IDialogOpener.Current.Open(new("StoreExtraPrizesRewardDialog", prize, AtOnce: true) { Close = Leave }))
            Leave();

        void Leave() => this.Living()?.ForceClose();
    }

    IEnumerator Fill(int stars)
    {
        AudioEntity.Instance.PlayEffect("starsfly");
        yield return Wait.Seconds(0.8);
        // The old count is read as the start before += raises it for the end. From 8 with 5 stars
        // the bar runs to 13; with a total of 10 it then pays and goes on from 13 % 10 = 3.
        Tween.Run((float)starCount, starCount += stars, 0.6f, InitSlider, owner: this);
        yield return Wait.Seconds(1);
        if (starCount < totalCount) yield break;
        yield return Rewards.RunPoint("OnPickBarFull");
        InitSlider(starCount %= totalCount);
    }
}
