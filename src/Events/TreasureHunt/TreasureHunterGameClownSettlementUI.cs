/*
 * Shows the rewards of the clown's box and collects them. The list is filled when the panel is
 * created and again when a buff ends, and a tap on the button asks the manager to collect. The
 * reply comes back to Collected, which lets the rewards fly, closes the dialog and then has the
 * manager go the rest of the stopped move.
 */
using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>What the clown's box holds, raised while wish fortune runs. Collecting it lets the piece go on.</summary>
public sealed class TreasureHunterGameClownSettlementUI : Component
{
    List<AwardNode> awardNodeList = [];

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    static double GetTreasureHunterGameWishFortuneBuffMultiplier() => DictionaryUtil.GetDoubleByKey(
        BuffDataManager.Instance.GetBuffNodeByKey(TreasureHunterGameManager.TreasureHunterGameWishFortune)?.ExtraData,
        "Multiplier") is > 0 and var multiplier ? multiplier : 1;

    protected override void Created()
    {
        Listen<BuffItem>(BuffItem.BuffEndMsg, _ => InitTreasureHunterGameClownSettlementUI());
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            if (Hunt.mClownData != null) Hunt.TestClownTreasureBoxCollect(Collected);
        });
        AudioEntity.Instance.PlayEffect("award");
        InitTreasureHunterGameClownSettlementUI();
    }

    void InitTreasureHunterGameClownSettlementUI()
    {
        // Collecting clears mClownData, so a buff that ends while the rewards fly leaves the shown
        // list as it is.
        if (Hunt.mClownData is not { } clown) return;
        var multiplier = GetTreasureHunterGameWishFortuneBuffMultiplier();
        awardNodeList = AwardNodeManager.RewardObjectListToAwardNode(clown.reward);
        foreach (var award in awardNodeList) award.mCountMultiplier = multiplier;
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", awardNodeList);
        Node.Switch("ContentPanel/WishFortuneTag", multiplier > 1);
    }

    void Collected(Dict reply)
    {
        // The reply may come after the panel is gone: nothing flies or closes then, but the reward
        // is still handed over.
        var dialog = Destroyed ? null : Node.GetAbove<UIDialog>();
        if (dialog != null) Rewards.Fly(Node.Find("ContentPanel/BtnAccept")!, awardNodeList);
        Later.After(1, () =>
        {
            dialog.Living()?.ForceClose();
            Rewards.HandOver(reply, "CollectClownTreasureBox", static () => Hunt.CheckClownTreasureBoxCollectEnd());
        });
    }
}
