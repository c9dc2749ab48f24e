using System.Collections;
using Game.Lobby;

namespace Events.MachineQuest;

/// <summary>The mountain trail with the quest's machines and their boxes.</summary>
public sealed class BrixaQuestMainDialog : ShowingUIDialog
{
    /// <summary>Runs when the player leaves without choosing a machine.</summary>
    [KeepOut] public Action? mGoBackCallBack;

    static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic("background");
        CountdownText.Start(Node, "Top/Time/Text", Quest.GetExpireDateTime(), Close);
        Node.Write("Ledge/Prize/Text", Quest.mBrixaQuestAward);
        AddCloseOnClick(() => Later.After(Clock.Step, () => mGoBackCallBack?.Invoke()));
        foreach (var task in Quest.mTaskList)
        {
            if (Item(task) is not { } item) continue;
            item.Get<MachineCardArt>("Machine")!.Show(MachineArt.Of(task.machineName));
            item.Write("Reward/Text", BrixaQuestManager.Box(task));
            item.OnTap("BtnSpin", Play);
        }
    }

    public void OnNormal()
    {
        if (Quest.GetNowTask()?.IsTaskDone() == true) Quest.SetNowTask();
        foreach (var task in Quest.mTaskList) Show(task, task.status);
    }

    /// <summary>The machine just finished opens its box, and after the award the next is unlocked.</summary>
    public void OnComplete()
    {
        OnNormal();
        if (Quest.GetNowTask() is { } next) Show(next, EProcessStatus.locking);
        if (Quest.GetLastTask() is { } done) Run(Celebrate(done));
    }

    IEnumerator Celebrate(BaseTask done)
    {
        var box = Item(done)!.Get<Image>("Box")!;
        box.Picture = box.Picture.Replace("-open", "");
        yield return Wait.Seconds(1);
        MonoFun.FindAnimatorSetTrigger(box.Node, "", "open");
        AudioEntity.Instance.PlayEffect("chestopen");
        yield return Wait.Seconds(0.4f);
        Show(done, EProcessStatus.done);
        yield return Wait.Seconds(0.8f);
        var goesOn = Quest.CheckBrixaQuestStatus();
        Quest.OpenDialog(goesOn ? "BrixaQuestAwardDialog" : "BrixaQuestFinalAwardDialog",
            () => { if (!Destroyed) (goesOn ? (Action)OnNormal : Close)(); },
            init: dialog => ((EventRewardDialog)dialog).Show(done.GetAwardNodeList()));
    }

    Node? Item(BaseTask task) => Node.Find($"ContentPanel/Item{task.index}");

    void Show(BaseTask task, EProcessStatus status)
    {
        if (Item(task) is not { } item) return;
        item.Switch("Lock", status == EProcessStatus.locking);
        item.Switch("Done", status == EProcessStatus.done);
        item.Switch("BtnSpin", status == EProcessStatus.doing);
        item.Switch("Light", status == EProcessStatus.doing);
        var chest = task == Quest.mTaskList[^1] ? "chest-royal" : "chest-wood";
        item.Get<Image>("Box")!.Picture = status == EProcessStatus.done ? chest + "-open" : chest;
    }

    void Play()
    {
        mGoBackCallBack = null;
        Close();
        Quest.PlayNowMachine();
    }
}
