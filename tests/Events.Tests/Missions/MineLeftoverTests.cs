using Events.Missions.Diamonds;
using Game.Data;

namespace Events.Tests.Missions;

/// <summary>What was reached in the diamond mine and not collected is paid as the mine has shown it.</summary>
public sealed class MineLeftoverTests
{
    /// <summary>An evening at other bets than before, and the season ends before the next one.</summary>
    [Fact]
    public void A_prize_that_lay_ready_keeps_its_coins() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 35, Coins = 900_000_000_000, Events = ["DiamondChallenge"],
        Start = new(2027, 11, 6, 18, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.Server.Setup.Give(game.Uid, "MissionDiamond", 10);
        game.Restart();
        var mine = MissionDiamondChallengeManager.Instance;
        var shown = mine.mMissionChallengeRewardNodeList[0].Awards()[0].GetCountInLongType();
        Assert.Equal(10, mine.mDiamondCount);
        game.Enter();
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        game.Spin(40);
        game.GoToLobby();
        game.Restart(days: 14);
        var paid = game.Server.Setup.Read(game.Uid).Part("events")
            .Where(static entry => entry.Key.StartsWith("DiamondChallenge", StringComparison.Ordinal)
                && !entry.Key.Contains("Rank"))
            .Sum(static entry =>
                DictionaryUtil.GetLongValue((Dict)entry.Value!, 0L, "Para", "ButtonAction", "Para", "Count"));
        Assert.True(shown == paid, $"The mine showed {shown:N0} coins, and {paid:N0} are paid");
    });
}
