namespace Events.Album;

/// <summary>A pack as a small picture, with its cards and the stars that it promises.</summary>
public sealed class BrixaCardGoodUI : GoodsIconUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        Node.Write("Star", (goodsNode as BrixaCardAward)?.Stars ?? "");
    }
}
