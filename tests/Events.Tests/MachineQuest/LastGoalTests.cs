/*
 * Covers the moments around the last goal of the trail's first machine: leaving while the win
 * shows, running out of coins, going to the lobby another way, outlasting the quest and starting
 * the game over. EnterFirst opens the machine through the trail and fills the spin goals on the
 * server, so that only wins are missing. FinishFirst builds on it and spins until the task is
 * done. Tests clear game.Met before the step they judge, because the list also holds dialogs met
 * earlier.
 */
using Engine.Controls;
using Engine.Input;
using Events.MachineQuest;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Live;

namespace Events.Tests.MachineQuest;

public sealed class LastGoalTests
{
    static BrixaQuestManager Trail => BrixaQuestManager.Instance;

    /// <summary>The trail has opened its box then, and the next machine hasn't been played.</summary>
    [Fact]
    public void Who_goes_home_while_the_last_win_shows_hears_of_one_machine() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"], Greeted = true }, static game =>
        {
            EnterFirst(game);
            // A missing task compares as not done, so the loop goes on until a task is there and
            // finished.
            while (Trail.GetNowTask()?.IsTaskDone() != true)
            {
                game.Wait(3);
                game.CloseDialogs();
                // The outcome is set to a hit before each spin, so the win goals are reached in
                // few spins.
                SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
                game.Spin();
            }
            // Forgets the dialogs met so far, so that the last check sees only those that come
            // after going home.
            game.Met.Clear();
            game.Click("TopBar/Left/BtnHome");
            // Index 1 is the second machine, which becomes the current one once the first has been
            // settled.
            game.Until(() => Trail.GetNowTask()?.index == 1);
            game.Wait(10);
            game.CloseDialogs();
            game.Wait(3);
            Assert.DoesNotContain("BrixaQuestCompleteDialog", game.Met);
            Assert.Equal(1, Trail.GetNowTask()?.index);
        });

    /// <summary>Its prize is on the way.</summary>
    /// <param name="again">The player taps SPIN as soon as the reels stand, as after any other spin.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_reaches_the_last_goal_with_his_last_coins_needs_no_help(bool again) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"], Greeted = true, Prepare = Seat.Welcomed }, game =>
        {
            EnterFirst(game);
            game.CloseDialogs();
            while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            // The bet is at its lowest here, and the balance is set to just that amount, so the
            // spin takes the last coins.
            var bet = UserProfile.Instance.currentBetNumber;
            game.Server.Setup.Change(game.Uid, call =>
            {
                call.Body["isBrixaQuest"] = true;
                // Four wins are counted beforehand, which leaves the forced win of the next spin
                // to finish the machine.
                Tasks.Count(call, "WinTime", 4);
                call.Player.Coins = bet;
            });
            // The client's balance must be set as well as the server's, or the two would disagree
            // when the spin is paid for.
            UserProfile.Instance.SetBalance(bet);
            UserProfile.Instance.JustSendMessage();
            SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,0.9", ["Hit"] = true };
            game.Met.Clear();
            game.StartSpin();
            if (again)
            {
                // The second tap waits for the reels to stop, so it falls in the short time before
                // the trail opens.
                game.Until(() => !game.Machine.spinning);
                game.Wait(0.5);
                game.Click("BottomBar/BtnSpin");
            }
            game.Meet(nameof(BrixaQuestMainDialog));
            game.Until(() => game.Met.Contains(nameof(BrixaQuestAwardDialog)));
            game.CloseDialogs();
            game.Until(() => game.Scene == "Lobby");
            game.Wait(3);
            // Help for an empty purse would be wrong here, because the box pays shortly after.
            Assert.DoesNotContain(game.Met, static name => name is "GiveOutOfCoinsRewardDialog"
                or "GiveMinBetCoinsDialog" or "NearlyOutOfCoinsDialog" or "ShopDialog");
        });

    /// <summary>While the last win shows, another event's button leads him elsewhere.</summary>
    [Fact]
    public void Who_doesnt_leave_by_the_trail_sees_its_box_open_in_the_lobby() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"], Greeted = true, Prepare = Seat.Welcomed }, static game =>
        {
            FinishFirst(game);
            var before = game.Coins;
            DialogManagerInstance.OpenSceneExchange(null, null, "Lobby");
            game.Until(() => game.Shows(nameof(BrixaQuestAwardDialog)));
            // While the award dialog shows, the balance on the bar must still be the one from
            // before the box.
            Assert.Equal(("Lobby", before), (game.Scene, game.Number("TopBar/Middle/Coins/Text")));
            game.Wait(5);
            Assert.Equal(before + BrixaQuestManager.Box(Trail.GetLastTask()),
                game.Number("TopBar/Middle/Coins/Text"));
        });

    /// <summary>
    /// The quest's end passes while the machine is still on automatic spins, so the box can be told
    /// only after the return to the lobby.
    /// </summary>
    [Fact]
    public void A_box_won_by_automatic_spins_that_outlast_the_quest_is_told_at_home() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"] }, static game =>
        {
            EnterFirst(game);
            game.Machine.autoRun = true;
            game.StartSpin();
            game.Until(static () => Trail.GetNowTask()?.IsTaskDone() == true, most: 600);
            game.Wait(10);
            // Skips the time left and one minute more: with ten minutes to go the clock moves on
            // eleven.
            game.Stage.Clock.Skip(Trail.GetExpireDateTime() - ServerTime.Now + TimeSpan.FromMinutes(1));
            game.Wait(10);
            game.Machine.autoRun = false;
            // Dialogs are left open on the way out, since the award is among those to be met.
            game.GoToLobby(closeDialogs: false);
            game.Meet(nameof(BrixaQuestAwardDialog));
            game.CloseDialogs();
            // Nothing may stay booked as prize coins still to come once the award has been closed.
            Assert.Equal(0, ComingCoins.Current.PrizeCoins);
        });

    /// <summary>The window was minimised for long after the last goal: its box is paid and told already.</summary>
    [Fact]
    public void The_trail_doesnt_open_by_itself_when_the_game_starts_over() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MachineQuest"], Greeted = true }, static game =>
        {
            FinishFirst(game);
            game.Met.Clear();
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(40));
            // Starting over after the long pause must not bring up the trail, whose goal was
            // finished before the pause.
            game.BeginAnew();
            game.Wait(5);
            game.CloseDialogs();
            Assert.DoesNotContain("BrixaQuestMainDialog", game.Met);
        });

    /// <summary>The machine's last win still shows.</summary>
    static void FinishFirst(PlayedGame game)
    {
        EnterFirst(game);
        // The body runs at least once, because the task can be finished only by a spin. The loop
        // ends when FinishSpin reports that the player may act and the task is done.
        do
        {
            game.Wait(3);
            game.CloseDialogs();
            SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
            game.StartSpin();
        }
        while (!game.FinishSpin(static () => SlotController.MayAct && Trail.GetNowTask()?.IsTaskDone() == true));
    }

    /// <summary>Only its goals for wins are left.</summary>
    internal static void EnterFirst(PlayedGame game)
    {
        Follow(game);
        game.CloseDialogs();
        // The largest count fills the spin goals whatever their targets are. The flag is put into
        // the call's body before Tasks.Count runs.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Body["isBrixaQuest"] = true;
            Tasks.Count(call, "SpinTime", long.MaxValue);
        });
    }

    /// <summary>From the lobby into the first machine of the trail.</summary>
    static void Follow(PlayedGame game)
    {
        game.CloseDialogs();
        Trail.OpenIndieGameMainPanelDialog();
        game.Meet("BrixaQuestMainDialog");
        game.Wait(2);
        // Takes the first visible button of the first machine item in the topmost dialog, so the
        // trail must be on top by now.
        game.Click(game.Dialogs[^1].Node.GetAllBelow<BrixaQuestMachineItem>()[0].Node
            .GetAllBelow<Button>(hidden: false)[0].Node);
        // The controller can exist while the loading dialog still covers it, so both are waited
        // for.
        game.Until(static () => SlotController.Current != null && !LoadingDialog.IsLoading);
    }
}
