namespace Events.Album;

/// <summary>A pack among what a package holds or a purchase has brought, with the stars that it promises.</summary>
public sealed class BrixaCardGoodMoreUI : PurchaseItemUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        if (goodsNode is BrixaCardAward { Stars: not "" } pack)
            Node.Write("Type", $"Min {pack.GetMaxStarsCountDisplay()} of {pack.Stars}");
    }
}
