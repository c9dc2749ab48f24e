using Events.Contests;
using Game.Slots.Runtime;

namespace Events.TopWinner;

/// <summary>The player's room: its prize pool and the player's own row.</summary>
public sealed class TopWinnerData
{
    public const string PoolMsg = "TopWinnerRefresh", RankMsg = "TopWinnerRefreshSpin";

    /// <summary>The best place that the server knows the player to have had.</summary>
    int maxRank;

    TopWinnerData() { }

    public static TopWinnerData Instance => Singleton<TopWinnerData>.getInstance();

    /// <summary>It only ever rises.</summary>
    public long topWinnerCoins { get; private set; }

    /// <summary>
    /// Where the furthest counter has stopped, for the next to go on from: the lobby's banner counts behind a dialog's.
    /// </summary>
    public long topWinnerDisplayCoins { get; set => field = Math.Max(field, value); }

    public string roomScoreName { get; private set; } = "";

    public int roomType { get; private set; } = 1;

    public Standing? mTopWinner { get; private set; }

    public long GetDisplayCoins() => topWinnerDisplayCoins != 0 ? topWinnerDisplayCoins : (long)(topWinnerCoins * 0.95);

    /// <summary>How near a place is to the first, for a player who has reached all goals.</summary>
    public static float GetUserProgress(int rank)
    {
        var x = rank == 1 ? 1 : rank < 2000 ? (2000 - rank) * 0.8 / 2000 + 0.2 : Math.Max(0, 10000 - rank) * 0.2 / 8000;
        return (float)(Math.Sqrt(x) * Math.Sin(x * Math.PI / 2));
    }

    public void Take(string text)
    {
        if (Json.Parse(text) is not Dict room) return;
        roomScoreName = DictionaryUtil.GetDictStringByKey(room, "roomScoreName");
        if (SharedPrefs.GetString("roomScoreName") != roomScoreName)
            SharedPrefs.SetString("roomScoreName", roomScoreName);
        roomType = DictionaryUtil.GetIntByKey(room, "roomType", 1);
        if (DictionaryUtil.GetLongByKey(room, "totalCoins") is var pool && pool > topWinnerCoins)
        {
            topWinnerCoins = pool;
            Stage.Current.Bus.Send(PoolMsg);
        }
        if (Places.Read(room.GetValueOrDefault("topWinnerUsers"), "winCoins")
            ?.Find(static user => user.IsOwn) is not { } own)
            return;
        mTopWinner = own;
        Report(own.Rank);
        Stage.Current.Bus.Send(RankMsg);
    }

    /// <summary>A better place that reaches the open goal is reported; the reply brings the goals.</summary>
    void Report(int rank)
    {
        if (maxRank != 0 && rank >= maxRank) return;
        var first = maxRank == 0;
        maxRank = rank;
        if (first || !(rank <= TopWinnerManager.Instance.GetCurrentTask()?.targetNum)) return;
        Later.After(Clock.Step, () => BetweenSpins.Run(() =>
        {
            if (rank <= TopWinnerManager.Instance.GetCurrentTask()?.targetNum)
                UserProfile.Instance.IncreaseBalance(0, AddCoinType.trk, new Dict { ["trk"] = rank }, false);
        }));
    }
}
