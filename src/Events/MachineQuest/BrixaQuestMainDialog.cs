/*
 * Shows the quest's machines as a scrolling trail and plays the passage from a finished machine to
 * the next. InitUI only prepares it; the manager then calls OnNormal or OnComplete, which draw it.
 * OnComplete moves the manager's present task on and runs Celebrate, which opens the box, waits
 * for the award dialog and unlocks the next machine, or ends with the final award.
 */
using System.Collections;
using Engine.Animation;
using Events.QuestMap;
using Events.Quests;

namespace Events.MachineQuest;

/// <summary>The mountain trail with the quest's machines, and behind each its box.</summary>
public sealed class BrixaQuestMainDialog : QuestPlaceDialog
{
    [Child("ContentPanel/ScrollView")] ScrollView _view = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] Node mContent = null!;
    List<BrixaQuestMachineItem> mBrixaQuestMachineItems = [];

    /// <summary>How far the trail is scrolled for each machine.</summary>
    public List<float> mContentOffset = [];

    static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic("background");
        LastCall.CountDown(this, Quest.GetExpireDateTime());
        Node.Write("Ledge/Prize/Text", Quest.mBrixaQuestAward);
        mBrixaQuestMachineItems = Node.GetAllBelow<BrixaQuestMachineItem>();
        Listen("SwitchBrixaQeustTaskMsg", OnNormal);
    }

    public void OnNormal()
    {
        // The machine was left before its completion could be told.
        if (Quest.GetNowTask()?.IsTaskDone() == true) OnComplete();
        else Show();
    }

    /// <summary>It may be closed before the box has opened.</summary>
    protected override void Gone()
    {
        base.Gone();
        ComingCoins.Current.PayPrizes();
    }

    /// <summary>The machine just finished opens its box, and after the award the next is unlocked.</summary>
    public void OnComplete()
    {
        // Drawing comes before SetNowTask, while the finished machine is still the present one and
        // its box is therefore drawn shut.
        Show();
        if (Quest.GetNowTask() is not { } done
            || mBrixaQuestMachineItems.ElementAtOrDefault(done.index) is not { } item)
            return;
        // The finished task becomes the last one, from which the award dialog takes its coins. As
        // it is no longer present, a later OnNormal doesn't celebrate it again.
        Quest.SetNowTask();
        Quest.ResetDoingQuestStatus();
        var next = mBrixaQuestMachineItems.ElementAtOrDefault(done.index + 1);
        // Show may have drawn it as playable already, so it is locked again until the award has
        // been collected.
        next?.PlayAnimation("locking");
        item.PlayAnimation("playdone");
        Run(Celebrate(item, next));
    }

    void Show()
    {
        mContent.AnchoredPosition = Offset(Quest.GetNowTask()?.index ?? 0);
        foreach (var item in mBrixaQuestMachineItems) item.InitTask(this);
    }

    /// <summary>
    /// The scroll is the machine's offset, but no more than the content exceeds the view. With
    /// content 3000 and view 1000, an offset of 2400 gives -2000 and one of 500 gives -500. A
    /// missing offset gives 0; a negative one would make Math.Clamp throw.
    /// </summary>
    System.Numerics.Vector2 Offset(int machine) => mContent.AnchoredPosition with
    {
        X = -Math.Clamp(mContent.Size.X - _view.ViewSize.X, 0, mContentOffset.ElementAtOrDefault(machine)),
    };

    IEnumerator Celebrate(BrixaQuestMachineItem item, BrixaQuestMachineItem? next)
    {
        var goesOn = Quest.CheckBrixaQuestStatus();
        // This comes before the first wait, so it doesn't depend on the animation being watched to
        // its end.
        if (!goesOn) QuestGameManager.Instance.UpdateStatusByBrixaQuestEnd();
        yield return item.mMachineBox.OnCollectAward(Node.Find("Top/Middle")!, last: !goesOn);
        if (!goesOn)
        {
            Stage.Bus.Send(BrixaQuestManager.OnBrixaQuestTaskEndMsg);
            // Closing the final award closes the trail as well.
            Quest.OpenDialog("BrixaQuestFinalAwardDialog", Close, part: "FinalAward");
            yield break;
        }
        // The award dialog sets this when it closes, and the lights wait for it before they run
        // on.
        var collected = false;
        Quest.OpenDialog(nameof(BrixaQuestAwardDialog), () => collected = true, part: "Award");
        yield return Wait.Until(() => collected);
        yield return item.mMachineBox.PlayNextLight();
        if (next == null) yield break;
        next.PlayAnimation("unlock");
        AudioEntity.Instance.PlayEffect("upgrade");
        mContent.MoveTo(Offset(next.mMachineIndex), 1);
        next.mMachineBox.OpenTipPanel();
    }
}
