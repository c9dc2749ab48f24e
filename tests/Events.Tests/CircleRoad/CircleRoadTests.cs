/*
 * Tests two things about the dice road: that a roll whose request fails can be repeated without
 * losing a die, and that a modest stock of dice is enough to finish the event. The first goes
 * through the board's buttons; the second calls the manager directly and skips the showing.
 */
using Events.CircleRoad;
using Game.Platform;
using Server;
using Server.Events.CircleRoad;
using Server.Features;

namespace Events.Tests.CircleRoad;

public class CircleRoadTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["CircleRoad"] };

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    [Theory]
    [InlineData(Fault.LoseRequest)]
    [InlineData(Fault.LoseReply)]
    public void A_lost_roll_gives_its_die_back_and_drives_once_when_it_is_sent_again(Fault fault) =>
        PlayedGame.Run(Player, game =>
    {
        game.CloseDialogs();
        game.Click("LobbyCircleRoadGameButton");
        game.Meet<CircleRoadGameMainPanelDialog>();
        Device.Current.NetworkReachable = false;
        var (block, blocked) = (Town.Board!.Node.Find("Ledge/Block")!, false);
        // The callback runs as a request goes out, which is the moment to see whether the board is
        // blocked. The flag remembers it for the check after the click.
        game.Server.Faults = path =>
        {
            blocked |= block.ActiveSelf;
            return path.Contains("receiveReward") ? fault : Fault.None;
        };
        game.Click("Ledge/BtnRoll");
        Assert.True(blocked);
        game.Until(() => game.Shows("OOPSTDialog"));
        // The count is back at 8, and the block is lifted, so the player could roll again.
        Assert.Equal(("8", false), (game.Text("BtnRoll/Count/Text"), game.Shows("Ledge/Block")));

        game.Server.Faults = null;
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        var sum = int.Parse(game.Text("RollPanel/Text"));
        game.Until(() => !Town.IsRequesting);
        Assert.Equal(sum, Town.Board!.nowNodeIndex);
        game.Errors.Expect("ReceiveRewardRequest");
    });

    /// <summary>An hour is 600 spins, and the event lasts three days.</summary>
    [Fact]
    public void The_dice_of_an_hour_a_day_build_all_towns() => PlayedGame.Run(Player, game =>
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            var road = FeatureTable.Get<CircleRoadEvent>();
            // Three days of 600 spins make 1800, divided by the spins that earn one die.
            road.StateOf(call)!.Score = 3 * 600 / road.Rules(call).Earning!.Spins;
        });
        Town.UpdateStatus();
        game.Settle();
        // Ends when the final award is due. A finished town's award is collected before the next
        // roll. Both calls must return true, so a refusal on the way, as well as a failed request,
        // fails the test instead of looping on.
        while (!Town.mShowFinalAward)
        {
            Assert.True(Town.mShowLevelAward
                ? Town.TestCollectLevelAward(_ => { }, () => Assert.Fail())
                : Town.DoMapRollRequest(() => Assert.Fail()));
            game.Until(() => !Town.IsRequesting);
        }
    });
}
