namespace Events.QuestMap;

/// <summary>
/// Who has the most pumpkins. The pool creeps up to what the server has told, from where it last stood.
/// </summary>
public sealed class QuestGameRankDialog : BaseRankDialog
{
    const float RollSeconds = 90;
    const int LastChest = 20, SeasonsInSight = 4, SeasonHeight = 32, SeasonMargin = 26;
    const string Seasons = "ContentPanel/SeasonPanel";

    protected override long TotalCoins => QuestGameData.Instance.totalCoins;
    protected override string GameType => "Quest";

    protected override List<object?>? PrizeTable(string room) => QuestGameManager.RankRewards(room);

    protected override void ShowPool(IncreaseText text)
    {
        var data = QuestGameData.Instance;
        if (text.display == 0) text.SetTo(data.GetDisplayCoins(), 0);
        text.onUpdated = data.SetDisplayCoins;
        text.SetTo(TotalCoins, RollSeconds);
    }

    protected override void OnAnswered(Dict? reply)
    {
        // The next push may be half a minute away.
        QuestGameData.Instance.RaisePool(DictionaryUtil.GetLongByKey(reply, "TotalCoins"));
        InitSeasonItemUI(DictionaryUtil.GetListValue(reply, "Seasons") ?? []);
    }

    /// <summary>
    /// The kit has a chest for each of the first three and one for the rest; beyond the 20th there is a parcel.
    /// </summary>
    protected override void Adorn(Node row, Standing who)
    {
        if (who.Rank > LastChest) MonoFun.FindImageAndSetTexture(row, "BtnBox", "gift");
    }

    /// <param name="ranks">The player's place at the end of each past season, the oldest first.</param>
    public void InitSeasonItemUI(List<object?> ranks)
    {
        var panel = Node.Find(Seasons)!;
        panel.ActiveSelf = ranks.Count > 0;
        panel.SizeDelta = panel.SizeDelta with { Y = SeasonMargin
            + SeasonHeight * Math.Min(ranks.Count, SeasonsInSight) };
        Node.Get<ListView>(Seasons + "/List")!.Fill(ranks.Count, (list, index) =>
        {
            var row = list.NewRow("SeasonItem");
            row.Node.Write("SeasonText", $"SEASON {index + 1}");
            row.Node.Write("Text", $"# {ranks[index]}");
            return row;
        });
    }
}
