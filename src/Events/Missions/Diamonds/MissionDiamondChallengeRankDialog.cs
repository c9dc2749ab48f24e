namespace Events.Missions.Diamonds;

public sealed class MissionDiamondChallengeRankDialog : BaseRankDialog
{
    public const string Board = "MissionDiamondChallenge";

    protected override string GameType => Board;

    protected override long TotalCoins => MissionDiamondChallengeData.Instance.totalCoins;
}
