namespace Events.Album;

/// <summary>A pack among what a package holds, with the stars that it promises.</summary>
public sealed class BrixaCardGoodMoreUI : PurchaseItemUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        if (goodsNode is BrixaCardAward pack && pack.GetMaxStarsDisplay() is > 0 and var stars)
            Node.Put("Type", $"Min {pack.GetMaxStarsCountDisplay()} of {stars} {(stars > 1 ? "stars" : "star")}");
    }
}
