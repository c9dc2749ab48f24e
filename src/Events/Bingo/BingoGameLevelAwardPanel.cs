namespace Events.Bingo;

/// <summary>A prize in one line: its coins as a number, the rest as small awards behind a plus.</summary>
public sealed class BingoGameLevelAwardPanel : CommonAwardPanel
{
    /// <summary>From this many on, coins are abbreviated.</summary>
    public long CoinsThreshold = 1_000_000_000;

    public override void RefreshUI(IEnumerable<AwardNode?>? awardNodeList)
    {
        if (awardNodeList?.OfType<AwardNode>().ToList() is not { } awards) return;
        if ((awards.Find(static award => award.Type == "HCoins") ?? awards.Find(static award => award.Type == "ABCoins")) is { } coins)
        {
            mAddCoins = coins.GetCountInLongType();
            MonoFun.FindTextAndSetText(Node, "CoinsText",
                mAddCoins < CoinsThreshold ? Utilities.ThousandSeparatorNumber(mAddCoins) : Utilities.AbbreviateNumberWithOneF(mAddCoins));
        }
        MonoFun.FindSceneObjectAndSetActive(Node, "AddImage", Fill(awards.Where(static award => award.Type is not ("HCoins" or "ABCoins"))) > 0);
    }
}
