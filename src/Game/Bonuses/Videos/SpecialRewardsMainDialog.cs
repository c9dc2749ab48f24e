/*
 * Runs the daily prize ring: a spin comes from the record's spin chance or from a finished video,
 * the light stops on the drawn prize, and a settlement dialog pays it with the gifts then due.
 * Counts and flags are read from the activity record at each use, so Refresh can redraw the dialog
 * from scratch after an answer, a video or a settlement. OnSpin sets _busy and the callback in
 * Settle clears it; between the two no other spin starts and the dialog can't be closed by its
 * button. The day of a spin is stored on the device, so that a later opening can still settle it.
 */
using System.Collections;
using Engine.Controls;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Ads;
using Game.Audio;
using Game.Dialogs;
using Game.UI.Tips;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Videos;

/// <summary>
/// A light runs round a ring of prizes: once a day for free, and again for each video. Videos also fill a bar of gifts.
/// </summary>
public sealed class SpecialRewardsMainDialog : UIDialog
{
    const string Section = "SpecialRewards", SpunOn = "special spin day";

    RunningLight _light = null!;
    bool _busy;

    /// <summary>
    /// Null while there is no such activity: counts then read 0, HasSpin is false, and clicks on
    /// the spin button do nothing.
    /// </summary>
    public static ActivityRecordNode? Record =>
        ActivityRecordManager.Instance.GetActivityRecordNodeByKey("AdSpecialReward");
    public static bool HasSpin => Record?.GetBoolValueFromExtraData("spinChance") == true;

    static int MaxCount => QMConfig.Instant.GetIntValue(0, Section, "dailyMaxAdCount");

    /// <summary>No more than the spin in hand and today's videos, which are also watched elsewhere.</summary>
    static int SpinsLeft => Math.Min(AdManager.Left(ADType.Reward) + (HasSpin ? 1 : 0),
        QMConfig.Instant.GetIntValue(0, Section, "maxDailySpinCount") - Count("dailySpinCount"));

    Node Panel => Node.Find("ContentPanel")!;

    public override void InitUI()
    {
        base.InitUI();
        var cells = Panel.Find("Cells")!.Children;
        _light = new(cells, "SpecialRewardsRun");
        // Cells and rows are paired by position, so the index that Draw returns names both the
        // cell where the light stops and the row that is paid.
        foreach (var (cell, entry) in cells.Zip(Rows("RandomRewardList"))) ShowAward(cell, entry, "Value");
        FindButtonAndSetOnClick(Panel, "BtnSpin", OnSpinClick);
        var tip = Panel.Get<CommonAniTipPanel>("TipsPanel")!;
        FindButtonAndSetOnClick(Panel, "Hero", tip.OnCommonAniTipButtonClick);
        this.After(0.4, tip.OnOpenAniTipButtonClick);
        FindButtonAndSetOnClick(Node, "Top/BtnInfo", static () => BonusViews.Open<SpecialRewardsRuleDialog>());
        // A finished video is reported first; if the record then holds a spin, it starts without
        // another tap.
        Listen<QMAction>("OnWatchAdCompleteMsg", _ => BonusViews.ReportVideo(Section, () =>
        {
            if (Destroyed) return;
            Refresh();
            if (HasSpin && !_busy) Run(OnSpin());
        }));
        // The bar starts at the count of the last opening, and Refresh then moves it smoothly to
        // today's.
        Panel.Get<Slider>("Slider")!.Value = (float)Count("lastOpenDailyAdCount") / Math.Max(1, MaxCount);
        Refresh();
        if (Record == null) return;
        Tell("adSpecialRewardsOpen");
        // An uncollected spin comes first, because Won already adds the pending gifts to it;
        // Pending alone is the fallback.
        this.LeadOn(1, () =>
        {
            if (!_busy && (Uncollected() ?? Pending()) is { Count: > 0 } gifts) Settle(gifts);
        });
    }

    protected override void Update()
    {
        // The light idles one cell every 45 frames; during a spin only Run may move it.
        if (!_busy && Stage.Clock.Frame % 45 == 0) _light.Step();
    }

    static int Count(string key) => Record?.GetIntValueFromExtraDataByKey(key) ?? 0;

    static List<Dict> Rows(string list) => [.. QMConfig.Instant.GetListValue(Section, list)?.OfType<Dict>() ?? []];

    static int Goal(Dict gift) => DictionaryUtil.GetIntByKey(gift, "AdCount");

    /// <summary>
    /// The record lists taken gifts by their video goal, not by their position in the list.
    /// </summary>
    static bool IsTaken(Dict gift) =>
        Record?.GetListValueFromExtraData("collectedReward")
            ?.Exists(count => Utilities.CastValueInt(count) == Goal(gift)) == true;

    static void ShowAward(Node cell, Dict entry, string key) => cell.Get<AwardItemUI>("Award")!
        .AwardItemUIInit(AwardNodeManager.CreateAwardNodeByDict(DictionaryUtil.GetDictionaryValue(entry, key)));

    /// <summary>The gifts that are reached and not yet paid, as a settlement names them.</summary>
    static Dict Pending()
    {
        // With goals 2, 5 and 10, six videos watched and 2 already taken, only the gift of 5 is
        // due. Its goal is also what goes out under specialRewardIndex.
        var due = Rows("AdRewardList").FindAll(static gift => Goal(gift) <= Count("dailyAdCount") && !IsTaken(gift));
        return due.Count == 0 ? [] : new()
        {
            ["dailyAdReward"] = due.ConvertAll(static gift => gift["Reward"]),
            ["specialRewardIndex"] = due.ConvertAll(static gift => (object?)(long)Goal(gift)),
        };
    }

    /// <summary>The prize of an earlier day's spin, when the game was closed over it.</summary>
    static Dict? Uncollected()
    {
        // A spin of the current day is left alone here: the stored day must lie before the
        // record's, a draw must still wait and the record must grant lastChance.
        var (day, table) = (SharedPrefs.GetLong(SpunOn), Rows("RandomRewardList"));
        return !PrizeDraw.Waits(nameof(AddCoinType.AdSpecialRewards)) || day == 0 || day >= Count("day")
            || table.Count == 0
            || Record?.GetBoolValueFromExtraData("lastChance") != true ? null : Won(table, Draw(table), day);
    }

    static int Draw(List<Dict> table) => RunningLight.Draw(table, nameof(AddCoinType.AdSpecialRewards));

    static Dict Won(List<Dict> table, int won, long day) =>
        new(Pending()) { ["spinReward"] = new List<object?> { table[won]["Value"] }, ["spinDay"] = day };

    /// <summary>
    /// Sends a flag with a balance change of zero and redraws once the answer is in.
    /// </summary>
    void Tell(string what) =>
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.AdSpecialRewards, new() { [what] = true },
        webRequest: BonusViews.Answer(_ => Refresh()));

    public override void Refresh()
    {
        // Delayed calls and answers may arrive after the dialog is gone.
        if (Destroyed) return;
        FindTextAndSetText(Panel, "SpinLeftPanel/Text", HasSpin ? "1 FREE SPIN" : $"{SpinsLeft} MORE TODAY");
        FindTextAndSetText(Panel, "BtnSpin/Text", HasSpin ? "SPIN" : SpinsLeft > 0 ? "WATCH A VIDEO" : "TOMORROW");
        Panel.Get<Button>("BtnSpin")!.Interactable = !_busy && SpinsLeft > 0;
        (BtnClose!.Node.ActiveSelf, bResponseBackButton) = (!_busy, !_busy);
        var bar = Panel.Find("Slider")!;
        this.After(0.3, () => bar.Get<SliderSmoothMgr>()!.SetValueSmooth((float)Count("dailyAdCount") / Math.Max(1,
            MaxCount)));
        foreach (var (marker, gift) in Panel.Find("Gifts")!.Children.Zip(Rows("AdRewardList")))
        {
            ShowAward(marker, gift, "Reward");
            // The goal's share of the bar is measured from its centre: goal 5 of 20 on a bar 400
            // wide gives (0.25 - 0.5) * 400, so 100 left of the middle.
            marker.LocalPosition = marker.LocalPosition with { X = bar.LocalPosition.X
                + bar.Size.X * ((float)Goal(gift) / MaxCount - 0.5f) };
            FindTextAndSetText(marker, "Goal/Text", $"{Goal(gift)}");
            FindSceneObjectAndSetActive(marker, "Done", IsTaken(gift));
        }
        // A missing reset time becomes 0, which lies in the past, so no countdown starts.
        var reset = TimeUtils.ToDateTimeFromMillTimeStamp(Record?.GetLongValueFromExtraDataByKey("resetTime") ?? 0);
        if (reset > ServerTime.Now)
            CountdownText.Start(Node, "Top/Time/Text", reset, () => this.After(1, () => Tell("adSpecialRewardsReset")));
    }

    void OnSpinClick()
    {
        if (_busy || Record == null) return;
        if (HasSpin) Run(OnSpin());
        else BonusViews.ShowVideo(Section, Node);
    }

    IEnumerator OnSpin()
    {
        var table = Rows("RandomRewardList");
        // Must come before _busy is set, or an empty table would leave the dialog locked.
        if (table.Count == 0) yield break;
        _busy = true;
        Refresh();
        AudioEntity.Instance.PlayEffect("SpecialRewardsSpin");
        // Midnight may pass before it is collected.
        var day = (long)Count("day");
        // Stored before the draw, so that a game closed during the run still knows which day the
        // prize belongs to.
        SharedPrefs.SetLong(SpunOn, day);
        var won = Draw(table);
        yield return _light.Run(won, laps: 4);
        Settle(Won(table, won, day));
    }

    void Settle(Dict para) => BonusViews.Open<SpecialRewardsSettlementDialog>(dialog => dialog.OnSettlement(para), () =>
    {
        _busy = false;
        Refresh();
    });
}
