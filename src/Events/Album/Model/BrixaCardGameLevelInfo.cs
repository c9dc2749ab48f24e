/*
 * Turns a season's data into linked objects and answers questions about them, such as progress,
 * spare stars, open wheels and coins. Parse builds the groups first, because held cards and
 * history entries name their card only by position, which CardOf looks up in cardGroupList. The
 * card objects are shared, so a count set on one shows in the totals, the star sums and the
 * history alike. Packs that come later add their entries through UpdateBrixaCardHistoryList, and
 * Hide takes them out again.
 */
namespace Events.Album.Model;

/// <param name="createTime">In milliseconds.</param>
public sealed record BrixaCardHistory(BrixaCard mBrixaCard, long createTime, string source);

/// <summary>What a pack promises: so many cards, of which some have at least so many stars.</summary>
public sealed record BrixaCardPackage(int CountDisplay, int MaxStarsDisplay, int MaxStarsCountDisplay);

public sealed record LuckyCardChanllengeNode(int LuckyCard, int SpinCount);

/// <summary>One card as it comes out of a pack.</summary>
public readonly record struct Granted(BrixaCard Card, bool IsNew);

/// <summary>The season: its groups and tables, and the player's cards, stars and spins.</summary>
public sealed class BrixaCardGameLevelInfo : IndieGameLevelInfo
{
    public const int HistoryLength = 50;

    public long coinsMultipler;
    /// <summary>
    /// Parse doesn't fill these. While dailyWheelNum is 0 no wheel counts as open, and
    /// HistoryBrixaCardStar comes on top of what the spare copies are worth.
    /// </summary>
    public int LuckySpinNum, CollectedLuckyCard, HistoryBrixaCardStar, dailyWheelNum;


    /// <summary>
    /// Parse sorts it by index, because cards are looked up by their position here and not by the
    /// index that they carry.
    /// </summary>
    public List<BrixaCardGroup> cardGroupList = [];
    public List<BrixaCardStarWheel> wheelStarList = [];
    public List<LuckyCardChanllengeNode> mLuckyCardChallenge = [];
    public Dictionary<string, BrixaCardPackage> BrixaCardPackageDict = [];
    public List<Dict> LuckySymbols = [];

    /// <summary>By group and card: from the name of a source to whether the card can come from it.</summary>
    public List<object?> BrixaCardSourceList = [];

    /// <summary>Oldest first.</summary>
    public List<BrixaCardHistory> brixaCardHistoryList = [];

    /// <summary>
    /// The highest step is the target. The appended 1 keeps Max from throwing on an empty list and
    /// the progress from dividing by zero.
    /// </summary>
    public int LuckyCardTarget => mLuckyCardChallenge.Select(static step => step.LuckyCard).Append(1).Max();

    public override bool IsDataValid() => cardGroupList.Count > 0 && wheelStarList.Count > 0;

    public static BrixaCardGameLevelInfo Parse(Dict data)
    {
        static int Int(object? entry, string key) => DictionaryUtil.GetIntByKey(entry as Dict, key);
        var season = new BrixaCardGameLevelInfo
        {
            coinsMultipler = DictionaryUtil.GetLongByKey(data, "coinsMultipler"),
            cardGroupList = [.. data.Entries("cardGroupList").Select(static g => new BrixaCardGroup(g))
                .OrderBy(static g => g.index)],
            wheelStarList = [.. data.Entries("wheelStarList").Select(static wheel => new BrixaCardStarWheel(wheel))],
            BrixaCardSourceList = DictionaryUtil.GetListValue(data, "cardSources") ?? [],
            LuckySymbols = [.. data.Entries("LuckySymbols")],
            mLuckyCardChallenge = [.. data.Entries("LuckyCardChallenge")
                .Select(static step => new LuckyCardChanllengeNode(Int(step, "LuckyCard"), Int(step, "SpinCount")))],
        };
        foreach (var (id, pack) in DictionaryUtil.GetDictionaryValue(data, "BrixaCardPackageDict") ?? [])
            season.BrixaCardPackageDict[id] =
                new(Int(pack, "CountDisplay"), Int(pack, "MaxStarsDisplay"), Int(pack, "MaxStarsCountDisplay"));
        // The keys of the dictionary are ignored, as held entries bring their own groupIndex and
        // cardIndex. Entries that match no card are dropped, and cards that aren't listed stay at
        // count 0.
        foreach (var group in (DictionaryUtil.GetDictionaryValue(data, "myCardGroupDict") ?? []).Values.OfType<Dict>())
            foreach (var held in group.Entries("cardList"))
                if (season.CardOf(held) is { } card)
                    (card.count, card.isNew) = (Int(held, "count"), DictionaryUtil.GetBoolByKey(held, "isNew"));
        season.UpdateBrixaCardHistoryList(data);
        return season;
    }

    public BrixaCard? GetBrixaCardByIndex(int groupIndex, int cardIndex) =>
        cardGroupList.ElementAtOrDefault(groupIndex)?.brixaCardList.ElementAtOrDefault(cardIndex);

    public Dict? GetBrixaCardSourceDictByIndex(int groupIndex, int cardIndex) =>
        (BrixaCardSourceList.ElementAtOrDefault(groupIndex) as List<object?>)?.ElementAtOrDefault(cardIndex) as Dict;

    public int Collected => cardGroupList.Sum(static group => group.Collected);
    public int CardCount => cardGroupList.Sum(static group => group.brixaCardList.Count);
    public float GetCollectProgress() => (float)Collected / Math.Max(1, CardCount);
    public string GetBrixaCardCollectProgressText() => $"{Collected}/{CardCount}";

    public List<BrixaCard> GetAllCardList() => [.. cardGroupList.SelectMany(static group => group.brixaCardList)];

    /// <summary>Those of which the player has spare copies.</summary>
    public List<BrixaCard> GetMoreCardList() => GetAllCardList().FindAll(static card => card.count > 1);

    /// <summary>
    /// A gold card of 4 stars held three times adds 4 * 2 = 8; an ace of 5 stars held twice adds 10
    /// * 1 = 10.
    /// </summary>
    public int GetMoreStarCount() =>
        HistoryBrixaCardStar + GetMoreCardList().Sum(static card => card.GetCardStarCount() * card.MoreCardCount());

    public bool IsOpen(BrixaCardStarWheel wheel) => dailyWheelNum > 0 && !wheel.IsLocked;

    /// <summary>
    /// TakeWhile ends at the first wheel that costs too much, so this relies on prices that rise
    /// along the list. With 120 stars and prices of 50, 100 and 200 the first two are reached, and
    /// of these the open ones count.
    /// </summary>
    public int GetWheelStarEnableCount()
    {
        var stars = GetMoreStarCount();
        return wheelStarList.TakeWhile(wheel => wheel.starCount <= stars).Count(IsOpen);
    }

    public long GetAllGroupAwardCoins() => coinsMultipler * UserProfile.Instance.timelyBonus;
    public bool IsLuckyCardTaskDone() => CollectedLuckyCard >= LuckyCardTarget;
    public float GetLuckyCardTaskProcess() => Math.Min(1, (float)CollectedLuckyCard / LuckyCardTarget);
    public string GetLuckyCardTaskProcessText() => $"{Math.Min(CollectedLuckyCard, LuckyCardTarget)}/{LuckyCardTarget}";

    /// <summary>The cards in the parameters of a pack's event.</summary>
    public List<Granted> CardsOf(Dict pack) => [.. pack.Entries("cardList").Where(entry => CardOf(entry) != null)
        .Select(entry => new Granted(CardOf(entry)!, DictionaryUtil.GetBoolByKey(entry, "isNew", true)))];

    /// <summary>Appends a pack's entries, and gives back how many they were.</summary>
    public int UpdateBrixaCardHistoryList(Dict pack)
    {
        var before = brixaCardHistoryList.Count;
        foreach (var entry in pack.Entries("brixaCardHistoryList"))
            if (CardOf(entry) is { } card)
                brixaCardHistoryList.Add(new(card, DictionaryUtil.GetLongByKey(entry, "createTime"), Source(entry)));
        // Counted before the cut, so that it covers the whole pack: 48 known entries and 5 new
        // ones give 5, while the 3 oldest drop out to keep 50.
        var added = brixaCardHistoryList.Count - before;
        brixaCardHistoryList.RemoveRange(0, Math.Max(0, brixaCardHistoryList.Count - HistoryLength));
        return added;
    }

    /// <summary>Takes the cards of a pack that is still closed out of the history.</summary>
    public void Hide(Dict pack)
    {
        foreach (var entry in pack.Entries("brixaCardHistoryList"))
        {
            // Card and time together identify an entry. Cards compare by reference, which works
            // because CardOf hands out the season's own objects.
            var (card, time) = (CardOf(entry), DictionaryUtil.GetLongByKey(entry, "createTime"));
            brixaCardHistoryList.RemoveAll(known => known.mBrixaCard == card && known.createTime == time);
        }
    }

    /// <summary>Where a pack has come from, as players read it.</summary>
    public static string SourceOf(Dict pack) => Source(pack.Entries("brixaCardHistoryList").FirstOrDefault());

    /// <summary>
    /// "Ace_Spin" becomes "Lucky Spin". BrixaCardAddCardBagDialog compares this text with
    /// "Purchase", so a change of wording here can reach its logic too.
    /// </summary>
    static string Source(Dict? entry) =>
        DictionaryUtil.GetDictStringByKey(entry, "source").Replace("Ace", "Lucky").Replace('_', ' ');

    /// <summary>
    /// A missing key becomes -1, for which ElementAtOrDefault gives null as for other positions
    /// outside the list, so callers need only test for null.
    /// </summary>
    BrixaCard? CardOf(Dict entry) =>
        GetBrixaCardByIndex(DictionaryUtil.GetIntByKey(entry, "groupIndex", -1),
            DictionaryUtil.GetIntByKey(entry, "cardIndex", -1));
}
