using Events.Contests;

namespace Events.TopWinner;

/// <summary>The room's standings and prizes, and above the podium the chain of goals, which are collected here.</summary>
public sealed class TopWinnerRankUIDialog : BaseRankDialog
{
    static TopWinnerManager Top => TopWinnerManager.Instance;

    protected override long TotalCoins => TopWinnerData.Instance.topWinnerCoins;

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Goals/WinnerCount", $"Prize pool {Top.WinnersCount} winners");
        Node.Switch("ContentPanel/BonusPanel", Top.IsInDateTimeBonusEvent);
        if (Top.GetBonusPanelFlag && TopWinnerData.Instance.mTopWinner is { } own)
            Node.Write("ContentPanel/BonusPanel/Text", "+" + Places.Percent(Top.GetRateByRankInBonusItemList(own.Rank)));
        for (var i = 0; Slot(i) is { } slot; i++)
        {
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
            if (Destroyed) return;
            if (success && Places.Read(reply?.GetValueOrDefault("topWinnerUsers"), "winCoins") is { } users)
                Show(users, Top.GetTopWinnerRewardItems());
            else ShowFailure();
        }));
        request.Send();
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
        Node.Write("ContentPanel/Goals/Title", Top.mTaskList.TrueForAll(static task => task.IsTaskDone())
            ? "ALL GOALS REACHED!" : "REACH THESE PLACES");
    }

    void Collect(int index)
    {
        if (Top.mTaskList.Find(goal => goal.index == index) is not { } task) return;
        var button = Slot(index)!.Get<Button>("BtnCollect")!;
        button.Interactable = false;
        task.CollectTaskAward((reply, success) =>
        {
            if (!Destroyed) button.Interactable = true;
            if (!success) return;
            if (!Destroyed) Rewards.Fly(button.Node, task.GetAwardNodeList());
            Top.OnCollectAwardResponse(reply);
        });
    }
}
