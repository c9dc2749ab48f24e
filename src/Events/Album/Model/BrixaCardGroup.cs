/*
 * Keeps a group's cards in order and derives from them how far the group is collected. The totals
 * are worked out anew at each read, so a changed count or mark needs no update here. ResetNewCard
 * alone changes cards, and it reports that both on the bus and in a request.
 */
namespace Events.Album.Model;

/// <summary>One page of the album.</summary>
public sealed class BrixaCardGroup
{
    public BrixaCardGroup(Dict data)
    {
        index = DictionaryUtil.GetIntByKey(data, "index");
        coinsMultipler = DictionaryUtil.GetIntByKey(data, "coinsMultipler");
        name = DictionaryUtil.GetDictStringByKey(data, "name");
        icon = DictionaryUtil.GetDictStringByKey(data, "picture");
        Palette = "album-" + DictionaryUtil.GetDictStringByKey(data, "scene", "sea");
        // A cardIndex is a position in this list, so the order decides which card it finds.
        brixaCardList = [.. data.Entries("brixaCardList").Select(card => new BrixaCard(card, this))
            .OrderBy(static card => card.index)];
    }

    public int index { get; }
    public int coinsMultipler { get; }
    public string name { get; }
    public string icon { get; }

    /// <summary>Of the scenery on its poster and its cards.</summary>
    public string Palette { get; }

    public List<BrixaCard> brixaCardList { get; }
    public bool isNew => brixaCardList.Exists(static card => card.isNew);
    public bool IsFull => Collected == brixaCardList.Count;
    public int Collected => brixaCardList.Count(static card => card.IsCollected());

    /// <summary>
    /// The floor of 1 lets an empty group give 0 instead of NaN.
    /// </summary>
    public float GetCollectProgress() => (float)Collected / Math.Max(1, brixaCardList.Count);
    public string GetCollectProgressText() => $"{Collected} / {brixaCardList.Count}";
    public long GetCardGroupCoins() => coinsMultipler * UserProfile.Instance.timelyBonus;

    /// <summary>The book has shown the group.</summary>
    public void ResetNewCard()
    {
        var seen = brixaCardList.FindAll(static card => card.isNew);
        if (seen.Count == 0) return;
        // The cards were collected beforehand, since their marks no longer tell them apart after
        // this. Listeners to the message already find isNew cleared.
        seen.ForEach(static card => card.isNew = false);
        Stage.Current.Bus.Send(AlbumMsg.NewMarks, this);
        new UpdateStatusRequest("BrixaCardNewReset", [.. seen.Select(static card => card.AsEntry())]).Send();
    }
}
