namespace Events.Snakes;

/// <summary>A level's prize: its coins in full on "CoinsText", the rest in the slots of "Panel".</summary>
public sealed class SnakeLadderGameWithHCoinsLevelAwardPanel : CommonAwardPanel
{
    public override void RefreshUI(IEnumerable<AwardNode?>? awardNodeList)
    {
        if (awardNodeList?.OfType<AwardNode>().ToList() is not { } awards) return;
        if (awards.Find(Rewards.IsCoins) is { } coins)
        {
            // The multiplier has single precision only, which would show 1,207,499 for 1,207,500.
            var raised = coins.GetCount() / coins.mCountMultiplier * Math.Round(coins.mCountMultiplier, 4);
            Node.Write("CoinsText", mAddCoins = (long)Math.Round(raised));
        }
        Node.Switch("Panel",
            Node.Get<CommonAwardPanel>("Panel")!.Fill(awards.FindAll(static award => !Rewards.IsCoins(award))) > 0);
    }
}
