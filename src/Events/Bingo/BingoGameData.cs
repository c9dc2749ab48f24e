namespace Events.Bingo;

/// <summary>The leaderboard's prize pool and the player's place, as the server pushes them.</summary>
public sealed class BingoGameData : KeepAliveHandler
{
    public long totalCoins;

    /// <summary>0 when the player isn't ranked.</summary>
    public int myRank;

    BingoGameData() { }

    public static BingoGameData Instance => Singleton<BingoGameData>.getInstance();

    public long GetTotalCoins() => totalCoins;
    public int GetMyRank() => myRank;

    public void OnConnected() { }

    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        if (DictionaryUtil.GetDictStringByKey(data, "bg") is not { Length: > 0 } text) return;
        try
        {
            if (Json.Parse(text) is not Dict news) return;
            (totalCoins, myRank) = (DictionaryUtil.GetLongByKey(news, "totalCoins"), DictionaryUtil.GetIntByKey(news, "rank"));
            Stage.Current.Bus.Send(BingoMsg.Pool);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            CloudReport.LogCodeException($"{e}  BingoGameData:    {text}");
        }
    }
}
