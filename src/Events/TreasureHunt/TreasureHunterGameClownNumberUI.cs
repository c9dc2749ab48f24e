/*
 * Judges a roll for one number. ClownRolled reaches each instance, but only the one whose mIndex
 * equals the clown's nowIndex runs Judge. A hit ends with NextNumber, on which the numbers read
 * the manager's state again; a miss refreshes this one alone. The number that is then current
 * sends ClownReady, which frees the roll button.
 */
using System.Collections;

namespace Events.TreasureHunt;

/// <summary>One of the clown's numbers. The one whose turn it is says whether a roll has hit it.</summary>
public sealed class TreasureHunterGameClownNumberUI : PlayAnimatorMono
{
    bool IsNowNumber;
    int myNumber;

    public int mIndex;

    /// <summary>The tips for a miss and for a hit.</summary>
    public CommonAniTipPanel? mCommonAniTipPanel1, mCommonAniTipPanel2;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(HuntMsg.NextNumber, RefreshNumberUI);
        Listen<int>(HuntMsg.ClownRolled, roll =>
        {
            if (IsNowNumber) Run(Judge(roll == myNumber));
        });
        RefreshNumberUI();
    }

    void RefreshNumberUI()
    {
        if (Hunt.mClownData is not { } clown) return;
        (myNumber, IsNowNumber) = (Hunt.GetClownNumberByIndex(mIndex), clown.nowIndex == mIndex);
        Node.Write("Text", myNumber);
        // With nowIndex 1, index 0 shows "done", 1 "doing" and 2 "lock".
        PlayAnimation(IsNowNumber ? "doing" : mIndex < clown.nowIndex ? "done" : "lock");
        if (IsNowNumber) Stage.Bus.Send(HuntMsg.ClownReady);
    }

    IEnumerator Judge(bool hit)
    {
        var tip = hit ? mCommonAniTipPanel2 : mCommonAniTipPanel1;
        tip?.OnOpenAniTipButtonClick();
        Stage.Bus.Send(HuntMsg.Joker, hit ? "on" : "off");
        Hunt.PlaySound(hit ? "hit" : "miss");
        if (hit) PlayAnimation("doing_done");
        // ClownReady follows only after this wait, so the tip can be read before the next roll.
        yield return Wait.Seconds(1.5);
        tip?.OnCloseAniTipButtonClick();
        if (hit) Stage.Bus.Send(HuntMsg.NextNumber);
        else RefreshNumberUI();
    }
}
