/*
 * Shows the lock, the machine's task or a hint to look elsewhere, with the level tested first. A
 * tap follows the same test: below the level it explains the lock, otherwise it opens the diamond
 * tab, even if this machine has no task.
 */
namespace Events.Missions.Diamonds;

/// <summary>This machine's diamond task beside the reels, or why there is none.</summary>
public sealed class DiamondChallengeSingleTaskPanel : SingleTaskPanel
{
    static MissionDiamondChallengeManager Manager => MissionDiamondChallengeManager.Instance;

    /// <summary>
    /// Looked up anew at each call, so it follows the machine being played.
    /// </summary>
    public static BaseTask? mCurrentTask => Manager.GetSingleTaskByMachineName(PlayContext.Current.Machine);

    /// <summary>A season is on, whether or not the player has its level.</summary>
    public static bool Runs => Manager.IsUnlock || Manager.CheckLimitLevel();

    protected override void Created() => Node.OnTap("", () =>
    {
        if (!Manager.CheckLimitLevel())
        {
            MissionMainPanelDialog.Open(MissionMainPanelDialog.Diamond);
            return;
        }
        // The tip hangs under the grandparent of this button; moving either in the layout breaks
        // the lookup.
        var tip = Node.Parent!.Parent!.Get<CommonAniTipPanel>("DiamondChallengeLockTip")!;
        tip.Node.Write("Animation/Text", $"REACH LEVEL {Manager.levelLimit} TO UNLOCK");
        tip.OnCommonAniTipButtonClick();
    });

    public override void RefreshButtonUI()
    {
        if (Manager.CheckLimitLevel()) Show("Diamond challenge", "lock", $"LEVEL {Manager.levelLimit}");
        else if (mCurrentTask is { } task) Show(task, MissionDiamondChallengeManager.DiamondsOf(task));
        else Show("No task in this slot", "slot-machine", "FIND ONE");
    }
}
