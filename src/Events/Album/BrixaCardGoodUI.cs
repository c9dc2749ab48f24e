namespace Events.Album;

/// <summary>A pack as a small picture, with its cards and the stars that it promises.</summary>
public sealed class BrixaCardGoodUI : GoodsIconUI
{
    protected override string Amount(AwardNode goodsNode) =>
        (goodsNode as BrixaCardAward)?.GetMaxStarsDisplay() is > 0 and var stars
            ? FormattableString.Invariant($"{base.Amount(goodsNode)} ({stars}{AlbumViews.Star})")
                : base.Amount(goodsNode);
}
