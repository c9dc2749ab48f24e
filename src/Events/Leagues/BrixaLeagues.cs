using Events.Contests;

namespace Events.Leagues;

/// <summary>The player's season, as the server sends it. Times are milliseconds.</summary>
public sealed class BrixaLeagues
{
    public long startTime, endTime, points;

    /// <summary>The division, from 1.</summary>
    public int lv = 1;

    /// <summary>Sizes the prize pool.</summary>
    public long maxBet;
}

/// <summary>What the ranks from <paramref name="MinRank"/> to <paramref name="MaxRank"/> win.</summary>
public sealed record BrixaLeaguesAward(int MinRank, int MaxRank, List<AwardNode> Awards)
{
    public static BrixaLeaguesAward Read(Dict band) => new(
        DictionaryUtil.GetIntByKey(band, "MinRank"), DictionaryUtil.GetIntByKey(band, "MaxRank"),
        AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(band, "Reward"), false));

    /// <summary>The first award is the share of the pool.</summary>
    public long Coins => Awards.FirstOrDefault()?.GetCountInLongType() ?? 0;
}

/// <summary>A share of the prize pool as it stands now.</summary>
public sealed class LeaguesPrizePoolAward : AwardNode
{
    public override double GetCount() => BrixaLeaguesManager.Instance.RealTimePrizePoolAward().Times((float)Count);
}

/// <summary>A division's name and looks, and its two bonuses as shares.</summary>
public sealed record Division(string Name, string Picture, string Palette, float StoreBonus, float RewardBonus)
{
    public static Division Read(Dict row) => new(
        DictionaryUtil.GetDictStringByKey(row, "Name"), DictionaryUtil.GetDictStringByKey(row, "Picture"),
        DictionaryUtil.GetDictStringByKey(row, "Palette"),
        DictionaryUtil.GetFloatByKey(row, "StoreBonus"), DictionaryUtil.GetFloatByKey(row, "RewardBonus"));

    /// <summary>Fills what a crest, row or card has of "LevelIcon", "Name", "StoreBonus" and "RewardBonus".</summary>
    public void Show(Node node)
    {
        node.Get<Image>("LevelIcon")!.Palette = Palette;
        node.Picture("LevelIcon/Icon", Picture);
        node.Write("Name", Name);
        node.Switch("StoreBonus", StoreBonus != 0);
        node.Write("StoreBonus/Text", "+" + Places.Percent(StoreBonus));
        node.Write("RewardBonus/Text", "+" + Places.Percent(RewardBonus));
    }
}
