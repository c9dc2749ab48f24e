namespace Game.Features.Kit;

/// <summary>A leaderboard's prize pool and the player's place, as the server pushes them under a key.</summary>
/// <param name="message">Sent after each push.</param>
public abstract class RankPush(string key, string message) : KeepAliveHandler
{
    public long totalCoins;

    /// <summary>0 when the player isn't ranked.</summary>
    public int myRank;

    public void OnConnected() { }

    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        if (DictionaryUtil.GetDictStringByKey(data, key) is not { Length: > 0 } text) return;
        try
        {
            if (Json.Parse(text) is not Dict news) return;
            totalCoins = DictionaryUtil.GetLongByKey(news, "totalCoins");
            myRank = DictionaryUtil.GetIntByKey(news, "rank");
            Stage.Current.Bus.Send(message);
        }
        catch (Exception e) when (e is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            CloudReport.LogCodeException($"{e}  {GetType().Name}:    {text}");
        }
    }
}
