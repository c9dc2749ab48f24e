/*
 * Draws one node of the track and handles taps on its award. RefreshUI stores the node and redraws
 * it from the manager's StateOf; a tap asks StateOf again, then either claims the reward or shows
 * a tip with its contents. After a successful claim the awards fly from the cell and the reply is
 * handed over.
 */
using Events.Missions.Pass;

namespace Events.Missions.Diamonds;

/// <summary>A reward on the diamond track; a level's last one is gold and bears its number.</summary>
public sealed class MissionDiamondChallengeRewardNodeUI : Component
{
    MissionChallengeRewardNode mMissionChallengeRewardNode = null!;

    static MissionDiamondChallengeManager Manager => MissionDiamondChallengeManager.Instance;

    protected override void Created() => Node.OnTap("Award", () =>
    {
        // Copied to locals because the claim is answered later, when RefreshUI may have given this
        // row another node.
        var (node, cell) = (mMissionChallengeRewardNode, Node.Find("Award")!);
        if (Manager.StateOf(node) != "collect")
            MissionPassLvAwardTipPanel.ShowAt(cell, MissionViews.InWords(node.Awards()));
        else Manager.TestCollect(node, reply =>
        {
            AudioEntity.Instance.PlayEffect("award");
            Rewards.Fly(cell, node.Awards(), 20);
            Rewards.HandOver(reply, "DoNow");
        });
    });

    public void RefreshUI(MissionChallengeRewardNode node)
    {
        mMissionChallengeRewardNode = node;
        var (state, cell) = (Manager.StateOf(node), Node.Find("Award")!);
        // Only the first award is drawn; the tip gets the whole list.
        if (node.Awards() is [var award, ..])
        {
            cell.ShowAward(award);
            if (award.Type == "PickBonusGame")
                cell.Write("Text", $"PICK LEFT: {award.GetIntFromExtraDataByKey("PickCount")}");
        }
        if (node.IsBig) MonoFun.FindImageAndSetTexture(cell, "Icon", "chest-royal");
        cell.Get<Image>("Cell")!.Style = state switch
        {
            "done" => "cellTaken",
            "collect" => "cellReady",
            _ => node.IsBig ? "cellGold" : "cellFree",
        };
        cell.Switch("Done", state == "done");
        cell.Switch("Ready", state == "collect");
        cell.Switch("Lock", false);
        cell.ShowState(state, node.mDiamondCount);
        // Each node has its own stretch of the bar, either empty or full, so partial progress
        // towards a node is not drawn here.
        Node.Get<Image>("Bar/Fill")!.FillAmount = state == "lock" ? 0 : 1;
        Node.Write("Diamond/Text", node.mDiamondCount);
        Node.Switch("Level", node.IsBig);
        Node.Write("Level/Text", $"LV {node.mLv}");
        // The first figure of the jackpot pool is multiplied by the player's timelyBonus; without
        // that figure the text stays as it is.
        if (DictionaryUtil.GetListValue(QMConfig.Instant.GetDictionaryValue("PickBonusGameInfo"), "JackpotData", "2",
                "JackpotPool") is [var grand, ..])
            Node.Write("GamePanel/CoinsText", Utilities.CastValueLong(grand) * UserProfile.Instance.timelyBonus);
    }
}
