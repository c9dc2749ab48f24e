/*
 * Shows the first award of a node's reward, and while a choice is open plays "wild" if the manager
 * finds the node within the next roll.
 */
namespace Events.TreasureHunt;

/// <summary>The reward that lies on a node.</summary>
public sealed class TreasureHunterGameAwardNodeUI : PlayAnimatorMono
{
    int mPos;

    public bool IsCoins { get; private set; }

    protected override void Created()
    {
        base.Created();
        Listen(HuntMsg.ChoiceBegin, () =>
        {
            if (TreasureHunterGameManager.Instance.CheckPosNodeWithinNextRoll(mPos)) PlayAnimation("wild");
        });
        Listen(HuntMsg.ChoiceEnd, () => PlayAnimation("idle"));
    }

    public void InitTreasureHunterGameAwardNodeUI(int pos, List<object?> reward)
    {
        mPos = pos;
        // A null or empty list stops here: the position is already set, but picture and IsCoins
        // stay as they were.
        if (AwardNodeManager.RewardObjectListToAwardNode(reward) is not [var first, ..]) return;
        IsCoins = Rewards.IsCoins(first);
        Node.Get<Image>("Thing")!.Picture =
            !IsCoins ? first.Picture : first.Count < 1 ? "coins-few" : "coins-some";
    }
}
