/*
 * Follows the quest manager's state: showing the panel, a level switch or a newly opened super
 * prize buff each rerun one refresh. It picks the normal or the activity layout by the factor,
 * then fills the texts of both.
 */
namespace Events.QuestMap;

/// <summary>The level in play and the coins in its chest, with what the super prize makes of them.</summary>
public sealed class QuestGameMainLevelUIPanel : Component
{
    protected override void Created()
    {
        Listen(QuestMsg.LevelSwitched, RefreshLevelUI);
        Listen<BuffItem>(BuffItem.BuffOpenMsg, buff =>
        {
            if (buff.Type == QuestGameManager.SuperPrize) RefreshLevelUI();
        });
    }

    protected override void Shown() => RefreshLevelUI();

    public void RefreshLevelUI()
    {
        var (quest, factor) = (QuestGameManager.Instance, QuestGameManager.SuperPrizeFactor);
        Node.Switch("NormalPanel", factor <= 0);
        Node.Switch("ActivityPanel", factor > 0);
        Node.Write("LevelText", $"LEVEL {quest.VisibleLevelWidthIndex + 1} CHEST");
        // If no coin reward is found the method ends here, with a new title but the amounts as
        // last written.
        if (AwardNodeManager.GetAwardNodeFromRewardListByType(quest.GetNowLevelTask()?.rewardObjList, "Coins")
            is not { } coins) return;
        Node.Write("NormalPanel/LevelCoinsText/Text", coins.GetCountInLongType());
        Node.Write("ActivityPanel/Text", coins.GetCountInLongType());
        Node.Write("ActivityPanel/LevelCoinsText/Text", coins.GetCountInLongType().Times(factor));
        // A factor of 1.5 passes 0.5, the share that comes on top.
        Node.Write("ActivityPanel/Badge/MoreText", Utilities.TestPercentString(factor - 1));
    }
}
