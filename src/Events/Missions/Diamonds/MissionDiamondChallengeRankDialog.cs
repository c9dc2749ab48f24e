namespace Events.Missions.Diamonds;

/// <summary>The season's standings, and beside them the player's ranks of earlier seasons.</summary>
public sealed class MissionDiamondChallengeRankDialog : BaseRankDialog
{
    public const string Board = "MissionDiamondChallenge";

    [Child("ContentPanel/SeasonList")] ListView mSeasonLoopListView = null!;
    long _answered;

    protected override string GameType => Board;

    /// <summary>Until the first push, the reply's pool stands in.</summary>
    protected override long TotalCoins => Math.Max(_answered, MissionDiamondChallengeData.Instance.totalCoins);

    /// <summary>The pool comes in quickly, and then creeps towards each push.</summary>
    protected override void ShowPool(IncreaseText text) =>
        text.SetTo(TotalCoins, _answered > 0 && text.display >= _answered ? 90 : 2);

    protected override void OnAnswered(Dict? reply)
    {
        _answered = DictionaryUtil.GetLongByKey(reply, "TotalCoins");
        OnUpdateTotalCoins();
        InitSeasonItemUI(MissionViews.Numbers(reply, "SeasonList"));
    }

    /// <param name="seasonList">The rank of each season, 0 for none. The latest is shown first.</param>
    public void InitSeasonItemUI(List<int> seasonList) => mSeasonLoopListView.Fill(seasonList.Count, (list, index) =>
    {
        var (row, season) = (list.NewRow("SeasonItem"), seasonList.Count - index);
        row.Node.Write("Season", $"SEASON {season}");
        row.Node.Write("RankText", seasonList[season - 1] is > 0 and var rank ? $"#{rank}" : "--");
        return row;
    });
}
