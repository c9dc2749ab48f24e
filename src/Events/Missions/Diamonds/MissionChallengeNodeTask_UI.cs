/*
 * Fills one slot with the task that MissionDiamondChallengeManager holds at that position, and
 * wires its three buttons. RefreshUI stores the task in mSingleTask; the taps set up in Created
 * read that field when they fire, so they act on the task last shown. A successful collect comes
 * back through DoMissionDiamondFly, which plays the flights and announces the change.
 */
using Game.Lobby;

namespace Events.Missions.Diamonds;

/// <summary>The task in one slot of the diamond challenge: go there, collect, or finish it for gems.</summary>
public sealed class MissionChallengeNodeTask_UI : Component
{
    BaseTask? mSingleTask;

    static MissionDiamondChallengeManager Manager => MissionDiamondChallengeManager.Instance;

    protected override void Created()
    {
        Node.OnTap("BtnGo", () =>
        {
            // The machine name is copied first, so the close callback goes to the tapped task's
            // machine even if the slot is refreshed meanwhile.
            var (window, machine) = (Node.Window().Get<UIDialog>()!, mSingleTask!.machineName);
            window.AddCloseOnClick(() => TaskGoManager.Instance.GoToScene(machine));
            window.Close();
        });
        Node.OnTap("BtnCollect", () => Manager.TestCollectDiamondChallengeTaskAward(mSingleTask, DoMissionDiamondFly));
        Node.OnTap("UseGemBtn", () =>
            UseGemsCommonDialog.Ask<UseGemsCompleteDiamondChallengeDialog>(mSingleTask!.useGems,
            dialog => dialog.CompleteMission(mSingleTask.useGems, mSingleTask, static () =>
                Stage.Current.Bus.Send(MissionMsg.DiamondTasks))));
    }

    public void RefreshUI(int slot)
    {
        // A slot past the end of the list gets null, so its node is hidden and the rest is
        // skipped.
        Node.ActiveSelf = (mSingleTask = Manager.GetSingleTaskByIndex(slot)) != null;
        if (mSingleTask is not { } task) return;
        Node.ShowState(task.State());
        var art = MachineArt.Of(task.machineName);
        Node.ShowTask(task);
        MonoFun.FindImageAndSetTexture(Node, "MachineIcon", art.Picture(0));
        Node.Write("Machine", art.Title.Replace('\n', ' ').ToUpperInvariant());
        Node.Write("DiamondMorePanel/Text", MissionDiamondChallengeManager.DiamondsOf(task));
        Node.Switch("DiamondMorePanel/BoosterBuff", Booster.Diamonds.Runs);
        Node.Write("StarPanel/Text", task.GetMissionStarCount());
        Node.Switch("StarPanel/BoosterBuff", Booster.Stars.Runs);
        Node.Write("UseGemBtn/Gems/Text", task.useGems);
        Node.Switch("UseGemBtn", task.IsTaskDoing());
        Node.Switch("BtnGo", task.IsTaskDoing());
        Node.Switch("BtnCollect", task.IsTaskCollect());
    }

    void DoMissionDiamondFly()
    {
        var bus = Stage.Current.Bus;
        Later.After(1, () => bus.Send(MissionMsg.DiamondTasks));
        // The message above is already scheduled, so it goes out even when this node is gone; only
        // the button and the flights need it alive.
        if (Destroyed) return;
        Node.Switch("BtnCollect", false);
        Node.Find("StarPanel/Icon")!.Fly(MissionMainCommonPanel.Star, () => bus.Send(MissionMsg.StarLanded));
        Node.Find("DiamondMorePanel/Icon")!.Fly(DiamondChallengePanel.Diamond,
            () => bus.Send(MissionMsg.DiamondLanded), 5);
    }
}
