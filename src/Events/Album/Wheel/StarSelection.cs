using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>
/// The stars that are to pay for a wheel: banked ones first, then the spare copies that the player picks.
/// </summary>
public sealed class StarSelection(BrixaCardGameLevelInfo season, int price)
{
    readonly List<BrixaCard> _byHand = [], _automatic = [];

    public int Banked { get; } = Math.Min(price, season.HistoryBrixaCardStar);

    /// <summary>In the order in which they are best given away.</summary>
    public List<BrixaCard> Offered { get; } =
        [.. season.GetMoreCardList().OrderBy(static card => card.GetBrixaCardType()).ThenBy(static card => card.level)];

    /// <summary>A card stands here once for each copy.</summary>
    public IEnumerable<BrixaCard> Copies => _byHand.Concat(_automatic);

    public int Stars => Banked + Copies.Sum(static card => card.GetCardStarCount());
    public bool IsFullStar => Stars >= price;
    public bool IsAutomatic => _automatic.Count > 0;

    public int Picked(BrixaCard card) => Copies.Count(copy => copy == card);
    public bool CanAdd(BrixaCard card) => !IsFullStar && Picked(card) < card.MoreCardCount();

    public void Add(BrixaCard card)
    {
        if (CanAdd(card)) _byHand.Add(card);
    }

    /// <summary>The rest counts as picked by hand from then on.</summary>
    public void Sub(BrixaCard card)
    {
        _byHand.AddRange(_automatic);
        _automatic.Clear();
        _byHand.Remove(card);
    }

    public void AutoSelect()
    {
        foreach (var card in Offered)
            while (CanAdd(card)) _automatic.Add(card);
    }

    public void CancelAutoSelect() => _automatic.Clear();
}
