namespace Themes.Classic;

/// <summary>Some wins with a wild are announced: all reels run tense.</summary>
public class DezavozaReraMachineController : MachineController
{
    public bool isNeedWillWinAnticipation { get; private set; }

    /// <summary>The machine has been set up for a second: changes of the bet are the player's.</summary>
    public bool isCreateDataSucceed { get; private set; }

    DezavozaReraReelsAnimation Presentation => (DezavozaReraReelsAnimation)reelsAnimation;

    public override void CreateDataCallBack()
    {
        Presentation.RefreshBetTexts();
        this.After(1, () => isCreateDataSucceed = true);
    }

    public override void ReelsStartRun()
    {
        CheckNeedAnticipation();
        base.ReelsStartRun();
        if (!isNeedWillWinAnticipation) return;
        Presentation.PlayWillWinAnimation();
        reelRunningSequence[0].PlayAnticipationAnimation();
    }

    public void CheckNeedAnticipation() => isNeedWillWinAnticipation =
        machineData.awardResult.awardPayLineInfo is [{ wildNumer: > 0 }, ..]
        && machineData.machineConfig.extroInfos.GetRandomInt("IntAwardNoticeStack") == 1;

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        isNeedWillWinAnticipation || base.NeedPlayAnticipationEffect(IndexOfDisplay);
}
