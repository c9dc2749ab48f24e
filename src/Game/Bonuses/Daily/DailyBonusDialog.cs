/*
 * Shows a seven-day strip of daily gifts and a bar of chests for the total of collected days, and
 * lets the player collect today's gift. InitUI reads the record, lays out chests and tiles, and
 * while a gift is due ties the accept button, a tap on today's tile and a timer to Collect.
 * Collect sends the request; a failed answer frees the button for another try, a successful one
 * runs Celebrate, which raises the count and leads to closing. With nothing due, ShowDue counts
 * down to the next gift instead, and GoOn leads on to it.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Slots.Runtime;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>
/// The week of days in a row, and the chests for days collected in all. The server has counted today already: while
/// today's gift waits, the dialog shows yesterday's count, and moves on when it is collected.
/// </summary>
public sealed class DailyBonusDialog : UIDialog
{
    const string Section = "DailyBonus";
    const int Week = 7;

    readonly List<DailyBonusAwardNode> _boxes = [];
    int MaxDayNum = 1, dailyBonusDay;

    static ActivityRecordNode Record => ActivityRecordManager.Instance.GetRecordNodeByKeyAndCreateNew(Section);

    Node Panel => Node.Find("ContentPanel")!;
    Button Accept => Node.Get<Button>("Ledge/BtnAccept")!;

    [ModuleInitializer]
    internal static void Register() =>
        ActionTable.Dialog("OpenDoubleDailyBonusRewardsDialog", "DoubleDailyBonusRewardsDialog",
        static () => ActivityDataManager.Instance.GetDialogBundleNotCheck("DoubleDailyBonusRewards"));

    public override void InitUI()
    {
        base.InitUI();
        var due = !GroupConfig.hasGrantDailyBonus;
        dailyBonusDay = Record.GetIntValueFromExtraDataByKey("dailyBonusDay");
        LayBoxes(due ? dailyBonusDay - 1 : dailyBonusDay);
        // Maps the run of days to a tile from 1 to 7: a continueDay of 7 gives 7, 8 starts over at
        // 1, and zero or less counts as day 1.
        var today = (Math.Max(1, Record.GetIntValueFromExtraDataByKey("continueDay")) - 1) % Week + 1;
        for (var day = 1; day <= Week; day++)
        {
            var tile = Panel.Get<DailyItem>($"DailyItem{day}")!;
            tile.RefreshUI(day, day - today, Rows("ContinueRewards").ElementAtOrDefault(day - 1));
            tile.ShowState(done: day < today || day == today && !due, waiting: day == today && due);
            if (day == today && !due) tile.ShowPaid(Record.GetLongValueFromExtraDataByKey("paid"));
        }
        ShowDue(due);
        if (!due) return;
        var current = Panel.Get<DailyItem>($"DailyItem{today}")!;
        Accept.Clicked.Add(() => Collect(current));
        FindButtonAndSetOnClick(current.Node, "NormalPanel", () => Collect(current));
        BetweenSpins.WhenUnattended(this, 5, () => Collect(current));
        // The shop opens over it, by a tap on the coins.
        Listen("VIPLevelUpMag", current.RefreshVipAward);
    }

    protected override void Started()
    {
        base.Started();
        Balances.ShowNow(Node);
    }

    static List<Dict> Rows(string list) => [.. QMConfig.Instant.GetListValue(Section, list)?.OfType<Dict>() ?? []];

    /// <summary>
    /// Either the accept button or the ways out are active: a due gift hides the close button and
    /// turns off the back button, so the dialog can't be left before collecting.
    /// </summary>
    void ShowDue(bool due)
    {
        (Accept.Node.ActiveSelf, BtnClose!.Node.ActiveSelf, bResponseBackButton) = (due, !due, !due);
        FindSceneObjectAndSetActive(Node, "Ledge/Next", !due);
        if (!due) CountdownText.Start(Node, "Ledge/Next/Text", BtnDailyBonus.NextGift, () => this.LeadOn(1, GoOn),
            "NEXT GIFT IN {0}");
    }

    /// <summary>Who has watched the time run out gets the next gift as if he had tapped for it.</summary>
    void GoOn()
    {
        if (!BtnDailyBonus.IsNextDue) return;
        AfterClose(BtnDailyBonus.Open);
        Close();
    }

    void LayBoxes(int days)
    {
        var (rows, bar) = (Rows("CumulativeRewards"), Panel.Find("Slider")!);
        // The highest nDay is the length of the bar. With no rows it stays 1, because the
        // positions and the slider divide by it.
        MaxDayNum = Math.Max(1, rows.Select(static row => DictionaryUtil.GetIntByKey(row, "nDay")).DefaultIfEmpty()
            .Max());
        foreach (var (index, row) in rows.Index())
        {
            if (Panel.Get<DailyBonusAwardNode>($"DailyBonusAwardNode_{index + 1}") is not { } box) continue;
            box.RefreshUI(row, days);
            // Measured from the middle of the bar: with MaxDayNum 30, a chest for day 15 gets a
            // factor of 0 and stands at the centre, and one for day 30 gets 0.5 and stands at the
            // end.
            var x = bar.LocalPosition.X + bar.Size.X * ((float)box.mLv / MaxDayNum - 0.5f);
            box.Node.LocalPosition = box.Node.LocalPosition with { X = x };
            _boxes.Add(box);
        }
        bar.Get<Slider>()!.Value = (float)days / MaxDayNum;
        ShowCount(days);
    }

    /// <summary>
    /// Past the last chest the count starts over: 35 of 30 reads 5/30, while exactly 30 still reads
    /// 30/30. A count below zero, from a due gift with a recorded day of 0, reads 0.
    /// </summary>
    void ShowCount(int days) =>
        FindTextAndSetText(Panel, "SliderText",
            $"{(days > MaxDayNum ? days % MaxDayNum : Math.Max(0, days))}/{MaxDayNum}");

    void Collect(DailyItem tile)
    {
        // The tile and the timer don't go through the button, so its Interactable flag is also
        // their lock: without it they could send a second request while one is under way.
        if (!Accept.Interactable) return;
        Accept.Interactable = false;
        Stage.Bus.Send("FirstLoginInTheDayMsg");
        // Brings the coins up to the current VIP level before Fields puts them into the request.
        tile.RefreshVipAward();
        var paid = false;
        var answer = new WebRequestQMEvent().SetTringgerPoint(Section);
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.daily, tile.Fields(), true,
            answer.SetRequestCallBack((_, success) =>
            {
                if (paid) return;
                // A success that arrives after the dialog is destroyed doesn't count as paid here:
                // the answer is ended at once and no celebration runs on a dead dialog.
                paid = success && !Destroyed;
                if (!Destroyed) (Accept.Interactable, BtnClose!.Node.ActiveSelf) = (!success, !success);
                if (!paid)
                {
                    answer.onEnd();
                    return;
                }
                // What else the day has brought, such as a key, would cover the celebration.
                AfterClose(answer.onEnd);
                Run(Celebrate(tile));
            }));
    }

    IEnumerator Celebrate(DailyItem tile)
    {
        Rewards.Fly(tile.Node, tile.Awards);
        yield return Wait.Seconds(0.7f);
        tile.ShowState(done: true, waiting: false);
        yield return Wait.Seconds(0.4f);
        yield return BonusViews.FlyFactor(tile.Node, Panel.Find("SliderText"), "+1");
        Panel.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth((float)dailyBonusDay / MaxDayNum);
        ShowCount(dailyBonusDay);
        yield return Wait.Seconds(0.5f);
        // A chest whose level equals the new count opens and is handed the closing of the dialog;
        // otherwise the dialog closes by itself a second later.
        if (_boxes.Find(box => box.mLv == dailyBonusDay) is { } won) won.Open(ForceClose);
        else this.After(1, ForceClose);
    }
}
