namespace Events.Raffle;

/// <summary>One of the prizes that the tickets can win: its coins and its gems.</summary>
public sealed class BrixaRafflePrize : Component
{
    /// <summary>From 0, the best.</summary>
    public int index;

    protected override void Created()
    {
        var prize = DictionaryUtil.GetListValue(Registration.Raffle.Config, "Prizes")?.ElementAtOrDefault(index);
        foreach (var award in AwardNodeManager.RewardObjectListToAwardNode(prize as List<object?>))
            MonoFun.FindTextAndSetText(Node, Rewards.IsCoins(award) ? "Coins/Text" : "Gems/Text", award.Caption());
    }
}
