namespace Events.TreasureHunt;

/// <summary>The reward that lies on a node.</summary>
public sealed class TreasureHunterGameAwardNodeUI : PlayAnimatorMono
{
    int mPos;
    string mRewardName = "";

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
        if (AwardNodeManager.RewardObjectListToAwardNode(reward) is not [var first, ..]) return;
        mRewardName = first.GetIconName();
        Node.Get<Image>("Thing")!.Picture =
            !IsCoinsReward() ? first.Picture : first.Count < 1 ? "coins-few" : "coins-some";
    }

    public bool IsCoinsReward() => mRewardName.Contains("Coins", StringComparison.Ordinal);
}
