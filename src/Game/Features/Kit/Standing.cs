using Game.Actions.Awards;
using Game.Profile;

namespace Game.Features.Kit;

/// <summary>One player of a leaderboard.</summary>
/// <param name="Rank">From 1; 0 without a place.</param>
public sealed record Standing(int Rank, string Uid, string Name, string Icon, string Frame, long Points)
{
    public bool IsOwn => Uid == AccountManager.Instance.uid;

    public static Standing Unranked =>
        new(0, AccountManager.Instance.uid, PersonalDetailManager.GetPlayerName(), "", "", 0);

    /// <param name="points">The key under which the row has them.</param>
    public static Standing Read(Dict row, string points)
    {
        string Text(string key) => DictionaryUtil.GetDictStringByKey(row, key);
        var icon = PersonalDetailManager.GetSystemIconOrFaceBookIcon(Text("iconURL"), Text("facebookUrl"));
        return new(DictionaryUtil.GetIntByKey(row, "rank"), Text("uid"), Text("name") == ""
            ? Text("uid") : Text("name"),
            icon, Text("avatarFrame"), DictionaryUtil.GetLongByKey(row, points));
    }
}

/// <summary>What each of the ranks from <paramref name="First"/> to <paramref name="Last"/> wins.</summary>
/// <param name="Rate">Its share of the prize pool.</param>
public sealed record RankPrize(int First, int Last, float Rate, List<AwardNode> Awards)
{
    /// <summary>Entries whose "Rank" isn't two numbers are left out.</summary>
    public static List<RankPrize> Read(List<object?>? table) =>
        [.. (table ?? []).OfType<Dict>().Select(Read).OfType<RankPrize>()];

    static RankPrize? Read(Dict row) =>
        Utilities.CommaSeparateToListInt(DictionaryUtil.GetDictStringByKey(row, "Rank")) is [var first, var last]
            ? new(first, last, DictionaryUtil.GetFloatByKey(row, "PrizeRate"),
                AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(row, "Reward")))
            : null;

    public long Coins(long pool) => pool.Times(Rate);
}
