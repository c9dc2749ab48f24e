namespace Events.QuestMap;

/// <summary>The leaderboard's prize pool and the player's place, as the server pushes them.</summary>
public sealed class QuestGameData : KeepAliveHandler
{
    long gameDisplayCoins;

    /// <summary>Only grows.</summary>
    public long totalCoins;

    /// <summary>0 when the player isn't ranked.</summary>
    public int myRank;

    QuestGameData() { }

    public static QuestGameData Instance => Singleton<QuestGameData>.getInstance();

    /// <summary>
    /// Where the leaderboard's count last stood; a little below the pool when it hasn't been shown yet.
    /// </summary>
    public long GetDisplayCoins() => gameDisplayCoins != 0 ? gameDisplayCoins : (long)(totalCoins * 0.95);
    public void SetDisplayCoins(long coins) => gameDisplayCoins = coins;

    public void RaisePool(long pool)
    {
        if (pool <= totalCoins) return;
        totalCoins = pool;
        Stage.Current.Bus.Send(QuestMsg.Pool);
    }

    public void OnConnected() { }
    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        if (DictionaryUtil.GetDictStringByKey(data, "questGame") is not { Length: > 0 } text) return;
        try
        {
            if (Json.Parse(text) is not Dict news) return;
            myRank = DictionaryUtil.GetIntByKey(news, "myRank");
            Stage.Current.Bus.Send(QuestMsg.Rank);
            RaisePool(DictionaryUtil.GetLongByKey(news, "totalCoins"));
        }
        catch (Exception e) when (e is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            CloudReport.LogCodeException($"{e}  Quest {text}");
        }
    }
}
