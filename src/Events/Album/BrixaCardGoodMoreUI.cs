namespace Events.Album;

/// <summary>A pack among what a package holds or a purchase has brought, with the stars that it promises.</summary>
public sealed class BrixaCardGoodMoreUI : PurchaseItemUI
{
    /// <summary>The name joins the count where the stars take its place.</summary>
    protected override string Amount(AwardNode goodsNode) => goodsNode is BrixaCardAward { Stars: not "" }
        ? $"{base.Amount(goodsNode)} {goodsNode.InWords()}" : base.Amount(goodsNode);

    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        if (goodsNode is not BrixaCardAward pack) return;
        if (!pack.IsUnlock()) Node.Write("Type", $"Opens at level {pack.UnlockLevel()}");
        else if (pack.Stars != "")
            Node.Write("Type", $"Min {pack.GetMaxStarsCountDisplay()} of {pack.Stars}");
    }
}
