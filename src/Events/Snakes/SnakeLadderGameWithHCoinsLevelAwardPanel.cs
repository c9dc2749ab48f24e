namespace Events.Snakes;

/// <summary>A level's prize: its coins in full on "CoinsText", the rest in the slots of "Panel".</summary>
public sealed class SnakeLadderGameWithHCoinsLevelAwardPanel : CommonAwardPanel
{
    public override void RefreshUI(IEnumerable<AwardNode?>? awardNodeList)
    {
        if (awardNodeList?.OfType<AwardNode>().ToList() is not { } awards) return;
        if (awards.Find(Rewards.IsCoins) is { } coins)
            Node.Write("CoinsText", mAddCoins = coins.GetCountInLongType());
        Node.Switch("Panel",
            Node.Get<CommonAwardPanel>("Panel")!.Fill(awards.FindAll(static award => !Rewards.IsCoins(award))) > 0);
    }
}
