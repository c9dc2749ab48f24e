/*
 * Keeps the latest pool total from the pushed messages and announces it through MissionMsg.Pool.
 */
namespace Events.Missions.Diamonds;

/// <summary>The leaderboard's prize pool, which the server pushes.</summary>
public sealed class MissionDiamondChallengeData : KeepAliveHandler
{
    public long totalCoins;

    MissionDiamondChallengeData() { }

    public static MissionDiamondChallengeData Instance => Singleton<MissionDiamondChallengeData>.getInstance();

    public void OnConnected() { }

    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        try
        {
            // A push with no mdc section leaves the total as it was and sends nothing.
            if (MissionViews.TextSection(data, "mdc") is not { } news) return;
            totalCoins = DictionaryUtil.GetLongByKey(news, nameof(totalCoins));
            Stage.Current.Bus.Send(MissionMsg.Pool);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // A malformed total ends the try block early, so it neither replaces the old one nor
            // is announced.
            CloudReport.LogCodeException($"{e}  MissionDiamondChallenge {data["mdc"]}");
        }
    }
}
