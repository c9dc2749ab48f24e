/*
 * Checks that the rewards of event tracks reach the player in full, whether he collects them or
 * leaves them lying. The tests write progress straight into the server's state, restart the game
 * so that it starts from that state, and compare the booked balance before and after a dialog is
 * accepted. Rewards left over from an ended track come through BonusKeptDialog, which must appear
 * only once.
 */
using Events.Missions.Pass;
using Game.Data;
using Server.Events.HatCarnival;
using Server.Events.Missions;
using Server.Features;

namespace Events.Tests.Missions;

public sealed class PassPrizeTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_level_pays_the_grand_prize_that_the_pass_has_shown(bool bought) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass"] }, game =>
        {
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Puts the pass one level short of the end: 49 levels reached, one Hourly entry
                // for each, and the indexes 0 to 48 collected in both lanes. Only the last prize
                // is then left for BtnCollectAll.
                var state = FeatureTable.Get<MissionPass>().StateOf(call)!;
                (state.Bought, state.Level, state.Hourly) = (bought, 49, [.. Enumerable.Repeat(1L, 49)]);
                state.Free = state.Paid = [.. Enumerable.Range(0, 49)];
            });
            MissionPassManager.Instance.IsGuideEnd = true;
            game.Restart();
            game.CloseDialogs();
            game.OpenTab("MissionPass");
            // Both are read before the stars arrive, so the later difference in coins is the grand
            // prize alone.
            var (shown, coins) = (game.Text("Prize/Coins"), game.Booked().Coins);
            game.Server.Setup.Give(game.Uid, "MissionStar", 140);
            game.Restart();
            game.CloseDialogs();
            game.OpenTab("MissionPass");
            game.Click("BtnCollectAll");
            game.Accept($"MissionPassCollect{(bought ? "All" : "FreeAndLock")}RewardDialog");
            // The panel shows a shortened number, so the coins won go through the same shortening
            // before they are compared.
            Assert.Equal(shown, Utilities.AbbreviateNumberWithOneF(game.Booked().Coins - coins));
        });

    /// <summary>With some spins a day he never looks at the tracks, and the season lasts four weeks.</summary>
    [Fact]
    public void Levels_and_chests_that_were_never_opened_are_paid_within_days() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "MissionStar", 40);
            game.Server.Setup.Give(game.Uid, "MissionPoint", 25);
            for (var day = 0; day < 3; day++) game.Restart(days: 1);
            // Read before the dialog is accepted, so the increase must come from accepting it.
            // Coins and gems both have to grow.
            var (coins, gems) = (game.Booked().Coins, game.Booked().Gems);
            game.Accept("BonusKeptDialog");
            Assert.True(game.Booked().Coins > coins && game.Booked().Gems > gems);
            game.Restart(days: 1);
            game.CloseDialogs();
            // One more day has passed by now, and a second payment would put the name into Met
            // twice.
            Assert.Single(game.Met, "BonusKeptDialog");
        });

    /// <summary>Each of them waits for a window that he closes, or never opens.</summary>
    [Theory]
    [InlineData("HatCarnival")]
    [InlineData("DiamondChallenge")]
    [InlineData("GrowthTask")]
    public void So_are_the_steps_of_other_tracks(string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = [name] }, game =>
        {
            game.CloseDialogs();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // Does nothing when the player has no hat state, which lets one body serve all
                // three events.
                if (FeatureTable.Get<HatCarnivalEvent>().StateOf(call) is { } hats) hats.Hats = 60;
            });
            game.Server.Setup.Give(game.Uid, "MissionDiamond", 60);
            // Three days pass before the dialog is expected, and three more before the check that
            // it came just once.
            game.Restart(days: 3);
            game.Accept("BonusKeptDialog");
            game.Restart(days: 3);
            game.CloseDialogs();
            Assert.Single(game.Met, "BonusKeptDialog");
        });
}
