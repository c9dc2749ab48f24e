using Game.Actions.Awards;

namespace Spare.Displays;

/// <summary>An award as a number of pieces: "X5".</summary>
public class GoodsOneIconUI : GoodsIconUI
{
    protected override string Amount(AwardNode goodsNode) =>
        string.Format(System.Globalization.CultureInfo.InvariantCulture, "X{0}", goodsNode.Count);
}
