/*
 * Keeps one chest's animation in step with its level. QuestGameTreasureChestInit gives it the
 * level, and from then on the node, round and level messages each run Refresh, which asks the
 * manager for the trigger to play. A tap goes by the trigger now playing, so what the chest shows
 * decides what it does.
 */
namespace Events.QuestMap;

/// <summary>
/// The chest at a level's end. A tap collects it when its level is finished, and else tells what is in it.
/// </summary>
public sealed class QuestGameTreasureChest : PlayAnimatorMono
{
    [Child("TipPanel")] QuestLevelItemAwardTipPanel _tip = null!;
    /// <summary>
    /// Set by a tap that collects, and cleared by the manager's callback or the next Refresh that
    /// finds a trigger. Until then further taps are ignored.
    /// </summary>
    bool isCollectAward;
    int myLevelIndex;

    static QuestGameManager Quest => QuestGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(QuestMsg.NodeSwitched, Refresh);
        Listen(QuestMsg.RoundSwitched, Refresh);
        Listen(QuestMsg.LevelSwitched, Refresh);
        Listen(QuestMsg.LevelCollected, () =>
        {
            if (currentAniTrigger != "collect") return;
            PlayAnimation("open");
            AudioEntity.Instance.PlayEffect("chestopen");
        });
        Node.OnTap("", OnTap);
    }

    public void QuestGameTreasureChestInit(int level)
    {
        myLevelIndex = level;
        Refresh();
    }

    void Refresh()
    {
        if (Quest.GetLevelTreasureChestAnimation(myLevelIndex) is not { } trigger) return;
        // A chest that turns "done" after its own tap plays "switch_done"; one drawn as done
        // without a tap plays plain "done".
        PlayAnimation(isCollectAward && trigger == "done" ? "switch_done" : trigger);
        isCollectAward = false;
        Node.Switch("BtnTipPanel", trigger == "idle" && Quest.GetNowLevelTask()?.index == myLevelIndex);
    }

    void OnTap()
    {
        if (isCollectAward || Quest.GetNowLevelTask() is not { } level || level.index != myLevelIndex) return;
        if (currentAniTrigger != "collect") _tip.OnCommonAniTipButtonClick();
        else
        {
            isCollectAward = true;
            Quest.TestCollectNowLevelTaskAward(() => isCollectAward = false);
        }
    }
}
