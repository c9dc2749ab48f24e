/*
 * Fills a tip with the rewards of whatever task the subclass supplies through Task. The amounts
 * are written to both the normal and the raised panel, and the super prize's factor only decides
 * which of the two is visible. Other awards go into a row of cells that disappears when there are
 * none.
 */
namespace Events.QuestMap;

/// <summary>What a task pays: coins and pumpkins, raised while the super prize runs, and its other awards.</summary>
public abstract class QuestAwardTipPanel : CommonAniTipPanel
{
    protected abstract BaseTask? Task { get; }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        var (panel, factor) = (Node.Find("Animation/ContentPanel")!, QuestGameManager.SuperPrizeFactor);
        panel.Switch("ActivityPanel", factor > 0);
        panel.Switch("NormalPanel", factor <= 0);
        // The factor multiplies the whole amount, so the gain is the factor less one: 1.5 is
        // announced as the percentage for 0.5.
        panel.Write("ActivityPanel/MoreText", $"{Utilities.TestPercentString(factor - 1)} MORE");
        var awards = AwardNodeManager.RewardObjectListToAwardNode(Task?.rewardObjList);
        Show("Coins", "CoinsText", "OldCoins");
        Show("Pumpkin", "PumpkinCount", "OldPumpkinCount");
        var others = awards.FindAll(static award => award.Type is not ("Coins" or "Pumpkin"));
        panel.Switch("AwardPanel", others.Count > 0);
        // The cells are numbered from 1 and the loop ends at the first number without one. Cells
        // beyond the awards are hidden and given null.
        for (var i = 0; panel.Get<AwardItemUI>($"AwardPanel/AwardItem{i + 1}") is { } cell; i++)
        {
            cell.Node.ActiveSelf = i < others.Count;
            cell.AwardItemUIInit(others.ElementAtOrDefault(i));
        }

        void Show(string kind, string text, string old)
        {
            // A kind that the task doesn't pay is written as 0, so no amount from an earlier
            // opening remains.
            var count = awards.Find(award => award.Type == kind)?.Count ?? 0;
            panel.Write($"NormalPanel/{text}/Text", (long)count);
            panel.Write($"ActivityPanel/{old}", (long)count);
            panel.Write($"ActivityPanel/{text}/Text", ((long)count).Times(factor));
        }
    }
}

public sealed class QuestLevelItemAwardTipPanel : QuestAwardTipPanel
{
    protected override BaseTask? Task => QuestGameManager.Instance.GetNowLevelTask();
}

public sealed class QuestNodeItemAwardTipPanel : QuestAwardTipPanel
{
    int _index;

    protected override BaseTask? Task => QuestGameManager.Instance.GetNodeTaskByIndex(_index);

    /// <summary>
    /// Call this before OpenTipPanel, which reads Task through the index; without it the index is
    /// 0.
    /// </summary>
    public void QuestNodeItemAwardTipPanelInit(int nodeIndex) => _index = nodeIndex;
}
