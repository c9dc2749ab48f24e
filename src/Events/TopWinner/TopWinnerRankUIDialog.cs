/*
 * Opening the dialog sets up the goal chain from tasks that TopWinnerManager already holds, while
 * the standings come from a request of their own and are joined with the prizes of the current
 * room. Rows pass through the Adorn overloads, which hang a bonus label on each and remember its
 * rank in _bonuses. A claimed goal goes back through the manager, whose TasksMsg then redraws the
 * chain.
 */
using Events.Contests;
using Game.Actions.Activities;

namespace Events.TopWinner;

/// <summary>
/// The room's standings and prizes, and above the podium the chain of goals, which are collected here.
/// </summary>
public sealed class TopWinnerRankUIDialog : BaseRankDialog
{
    /// <summary>The labels of the bonus time, each with the rank that it is for; 0 on the rows of others.</summary>
    readonly Dictionary<Node, int> _bonuses = [];

    static TopWinnerManager Top => TopWinnerManager.Instance;

    protected override long TotalCoins => TopWinnerData.Instance.topWinnerCoins;

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Goals/WinnerCount", $"Prize pool {Top.WinnersCount} winners");
        Node.Switch("ContentPanel/BonusPanel", Top.IsInDateTimeBonusEvent);
        Node.OnTap("ContentPanel/BtnDo", () =>
        {
            AddCloseOnClick(EventDoor.GoPlay);
            Close();
        });
        // A purchase can raise the record's Count and so turn the bonus on. The stored ranks let
        // the labels follow without asking for the standings again.
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, () =>
        {
            foreach (var (label, rank) in _bonuses) ShowBonus(label, rank);
        });
        for (var i = 0; Slot(i) is { } slot; i++)
        {
            // The tap handler needs its own copy, since a for loop shares one variable among its
            // closures and every button would otherwise collect the index after the last slot.
            var index = i;
            slot.OnTap("BtnCollect", () => Collect(index));
        }
        Listen(TopWinnerManager.TasksMsg, InitTask);
        InitTask();
    }

    public override void SendGameRankRequest()
    {
        Dict ask = new() { ["roomScoreName"] = TopWinnerData.Instance.roomScoreName, ["GameType"] = null };
        var request = new BaseWebRequest(QMConfig.getAccountURL() + TopWinnerManager.Key, ask, new CallbackResponse());
        request.SetRequestCallBack(new RequestCallback((reply, success) =>
        {
            // The reply may arrive after the dialog is gone, when there are no rows left to fill.
            // A successful reply whose users can't be read counts as a failure.
            if (Destroyed) return;
            if (success && Places.Read(reply?.GetValueOrDefault("topWinnerUsers"), "winCoins") is { } users)
                Show(users, Top.GetTopWinnerRewardItems());
            else ShowFailure();
        }));
        request.Send();
    }

    protected override void ShowPool(IncreaseText text) => text.Node.GetOrAdd<TopWinnerPot>();

    protected override void Adorn(Node row, Standing who)
    {
        if (who.Points == 0) row.Write("Score", "NOT RANKED");
        BonusPanel(row, who.IsOwn ? who.Rank : 0);
    }

    protected override void Adorn(Node row, RankPrize prize) => BonusPanel(row, prize.Last);

    /// <summary>
    /// A row that already has a label keeps it and only gets a new rank, so filling the same row
    /// again adds no second label.
    /// </summary>
    void BonusPanel(Node row, int rank)
    {
        if (row.Find("BonusItem") is not { } label)
        {
            label = row.Add(Templates.Load("TopWinnerBonusItem")!);
            label.Name = "BonusItem";
            // Beside a head on the podium, at the end of a prize's row, and on a player's chest.
            label.AnchoredPosition = row.Name == "Who" ? new(66, 50)
                : row.Find("Coins") != null ? new(220, 0) : new(232, -14);
        }
        ShowBonus(label, _bonuses[label] = rank);
    }

    static void ShowBonus(Node label, int rank)
    {
        var rate = Top.GetBonusPanelFlag ? Top.GetRateByRankInBonusItemList(rank) : 0;
        label.ActiveSelf = rate > 0;
        label.Write("Text", "+" + Places.Percent(rate));
    }

    Node? Slot(int index) => Node.Find($"ContentPanel/Goals/{index + 1}");

    void InitTask()
    {
        foreach (var task in Top.mTaskList)
        {
            if (Slot(task.index) is not { } slot) continue;
            slot.Write("Task", $"#{task.targetNum}");
            slot.Write("Coins", Utilities.AbbreviateNumberWithOneF(task.GetFirstAwardNode()?.GetCount() ?? 0));
            slot.Switch("Done", task.IsTaskDone());
            slot.Switch("BtnCollect", task.IsTaskCollect());
            slot.Switch("Light", task.IsTaskCollect() || task == Top.GetCurrentTask());
            slot.Picture("Chest", task.IsTaskDone() ? "chest-steel-open" : "chest-steel");
        }
        var reached = Top.mTaskList.Count(static task => !task.IsTaskDoing());
        // Goals lie evenly from 0 to 1, the first at the start. With 5 goals, 2 of them reached
        // and the third half done, the value is (2 + 0.5 - 1) / 4 = 0.375. Max keeps a single goal
        // from dividing by zero.
        Node.Get<Slider>("ContentPanel/Goals/Slider")!.Value =
            (reached + (Top.GetCurrentTask() == null ? 0 : Top.GetCollectProgress()) - 1) / Math.Max(1,
                Top.mTaskList.Count - 1);
        var complete = Top.mTaskList.TrueForAll(static task => task.IsTaskDone());
        Node.Write("ContentPanel/Goals/Title", complete ? "ALL GOALS REACHED!" : "EVERY COIN YOU WIN TAKES YOU HIGHER");
        Node.Switch("CompletePanel", complete);
    }

    void Collect(int index)
    {
        if (Top.mTaskList.Find(goal => goal.index == index) is not { } task) return;
        var button = Slot(index)!.Get<Button>("BtnCollect")!;
        // Blocks a second claim while the first is under way; the reply frees the button again,
        // whether it succeeded or not.
        button.Interactable = false;
        task.CollectTaskAward((reply, success) =>
        {
            if (!Destroyed) button.Interactable = true;
            if (!success) return;
            Rewards.Fly(button.Node, task.GetAwardNodeList());
            Top.OnCollectAwardResponse(reply);
        });
    }
}
