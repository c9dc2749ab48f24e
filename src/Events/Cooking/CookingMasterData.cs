using Events.Contests;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The leaderboard's prize pool and the player's place, as the server pushes them.</summary>
public sealed class CookingMasterData : PushedText
{
    public long totalCoins;

    /// <summary>0 when the player isn't ranked.</summary>
    public int myRank;

    CookingMasterData() : base("cookingMaster", nameof(CookingMasterData), static text => Instance.Read(text)) { }

    public static CookingMasterData Instance => Singleton<CookingMasterData>.getInstance();

    void Read(string text)
    {
        if (Json.Parse(text) is not Dict news) return;
        totalCoins = DictionaryUtil.GetLongByKey(news, "totalCoins");
        myRank = DictionaryUtil.GetIntByKey(news, "rank");
        Send(CookingMsg.Ranks);
    }
}
