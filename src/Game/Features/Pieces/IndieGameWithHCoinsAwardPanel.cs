using System.Globalization;
using Game.Actions.Awards;

namespace Game.Features.Pieces;

/// <summary>
/// A prize as a line of coins on "CoinsText", a plus sign "AddImage", and the other awards in their slots.
/// </summary>
public class IndieGameWithHCoinsAwardPanel : CommonAwardPanel
{
    /// <summary>From here on the coins are abbreviated.</summary>
    public long CoinsThreshold = 1_000_000_000;
    public string CoinText_Format = "{0}";

    /// <summary>The kinds that count as its coins; the first that is there shows.</summary>
    protected virtual string[] CoinKinds => ["HCoins"];

    public override void RefreshUI(IEnumerable<AwardNode?>? awardNodeList)
    {
        if (awardNodeList == null) return;
        var awards = awardNodeList.OfType<AwardNode>().ToList();
        if (CoinKinds.SelectMany(kind => awards.Where(award => award.Type == kind)).FirstOrDefault() is { } coins)
        {
            mAddCoins = coins.GetCountInLongType();
            var amount = mAddCoins >= CoinsThreshold
                ? Utilities.AbbreviateNumberWithOneF(mAddCoins) : Utilities.ThousandSeparatorNumber(mAddCoins);
            MonoFun.FindTextAndSetText(Node, "CoinsText",
                string.Format(CultureInfo.InvariantCulture, CoinText_Format, amount));
        }
        MonoFun.FindSceneObjectAndSetActive(Node, "AddImage",
            Fill(awards.Where(award => !CoinKinds.Contains(award.Type))) > 0);
    }
}
