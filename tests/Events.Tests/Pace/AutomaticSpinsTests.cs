/*
 * Plays whole sessions against a test server with the machine's autoRun on, and checks which
 * dialogs stay away while the spins run and which appear once they stop. A test seats a player,
 * enters a machine, calls StartSpin and sets autoRun; Wait then lets the game play on, while
 * Stage.Clock.Skip jumps ahead. Dialog names gather in game.Met, so an absence is asserted during
 * the run, and autoRun is set to false before the dialog is looked for. SpinOverTheEnd and
 * GoHomeUntil hold the steps shared by tests that outlast an event.
 */
using Events.DefendFarm;
using Events.MachineQuest;
using Events.Missions.Growth;
using Events.QuestMap;
using Events.RepeatWin;
using Events.Tests.MachineQuest;
using Events.Tests.QuestMap;
using Events.Tournaments;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Slots.Panels;
using Game.UI.Displays;
using Server.Events.DefendFarm;
using Server.Events.Leagues;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Pace;

/// <summary>Automatic spins run on while nobody is there. What has happened meets the player when he is back.</summary>
public sealed class AutomaticSpinsTests
{
    /// <summary>
    /// The one name passed is the seat's whole event list; a test that needs two events has to
    /// build its own seat.
    /// </summary>
    static Seat Idler(string name) => Seat.Seasoned with
    {
        Level = 90, Events = [name], Greeted = true,
        Prepare = Seat.Welcomed,
    };

    /// <summary>Automatic spins run over the event's end.</summary>
    static void SpinOverTheEnd(PlayedGame game, string name)
    {
        game.CloseDialogs();
        if (name == "Leagues")
        {
            // The points are written on the server, so a restart follows to load them, and the
            // dialogs of that second start are closed as well.
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 90_000);
            game.Restart();
            game.CloseDialogs();
        }
        game.Enter("CloverKettle");
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Wait(20);
        // The jump comes while the spins are running, so the end of the event falls inside the
        // automatic run.
        game.Stage.Clock.Skip(TimeSpan.FromDays(7.1));
    }

    /// <summary>Other things may have rested longer.</summary>
    static void GoHomeUntil(PlayedGame game, string dialog)
    {
        game.GoToLobby();
        // Gives up after four rounds without failing, so the caller must assert for itself. A
        // dialog that is in Met already leaves only the first walk to the lobby.
        for (var way = 0; way < 4 && !game.Met.Contains(dialog); way++)
        {
            game.Wait(25);
            game.Enter();
            game.GoToLobby();
        }
    }

    [Theory]
    [InlineData("Leagues", "BrixaLeaguesResultDialog")]
    [InlineData("QuestMap", "QuestGameExpireDialog")]
    public void An_end_doesnt_halt_automatic_spins(string name, string dialog) =>
        PlayedGame.Run(Idler(name), game =>
    {
        SpinOverTheEnd(game, name);
        game.Wait(30);
        // Counting starts 30 seconds after the jump, so the range covers a steady minute: at least
        // 5 spins show that the run goes on, at most 60 that it keeps to one a second.
        var spins = UserProfile.Instance.spinCount;
        game.Wait(60);
        Assert.True(game.Machine.autoRun);
        Assert.InRange(UserProfile.Instance.spinCount - spins, 5, 60);
        Assert.DoesNotContain(dialog, game.Met);
    });

    [Fact]
    public void A_seasons_end_is_told_on_the_way_home() => PlayedGame.Run(Idler("Leagues"), static game =>
    {
        SpinOverTheEnd(game, "Leagues");
        game.Wait(60);
        game.Machine.autoRun = false;
        GoHomeUntil(game, "BrixaLeaguesResultDialog");
        // Up to five returns to the lobby have been made by now, and a dialog that came on two of
        // them would fail here.
        Assert.Single(game.Met, "BrixaLeaguesResultDialog");
    });

    [Fact]
    public void So_is_the_end_of_a_membership() => PlayedGame.Run(Idler("WinnerClub"), static game =>
    {
        game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
        game.Restart();
        game.CloseDialogs();
        game.Enter("OrchardRiot");
        // Lands twenty seconds before the membership expires: with 24 hours left it skips
        // 23:59:40, and the 60 seconds of spins below carry the run across the expiry.
        game.Skip(BuffDataManager.Instance.GetBuffNodeByKey("WinnerClub")!.GetExpireDateTime() - ServerTime.Now
            - TimeSpan.FromSeconds(20));
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Wait(60);
        Assert.DoesNotContain("WinnerClubTimeUpDialog", game.Met);
        game.Machine.autoRun = false;
        game.Meet("WinnerClubTimeUpDialog");
    });

    [Fact]
    public void Automatic_spins_outlast_the_nudges_of_the_middle_drum() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("DerarirEzerEderov");
        game.Reaches(game.Find("BottomBar/BtnSpin"));
        // The button itself starts the run here: it is held for 1.3 seconds, and autoRun is only
        // read in this test.
        game.Input.Press();
        game.Wait(1.3);
        game.Input.Release();
        // Returns early if autoRun drops, otherwise lasts the full 600 seconds. The result is
        // ignored because the next line checks the flag and reports the spin count.
        game.Within(600, () => !game.Machine.autoRun);
        Assert.True(game.Machine.autoRun, $"ended after {UserProfile.Instance.spinCount} spins");
        game.Click("BottomBar/BtnSpin");
        game.FinishSpin();
        Assert.False(game.Machine.autoRun);
        game.Spin(3);
    });

    [Fact]
    public void Automatic_spins_let_the_sum_of_free_spins_be_read() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("OrchardRiot");
        game.StartSpin();
        game.Machine.autoRun = true;
        // The pattern matches only while the free spins' dialog is last in the list, which is what
        // lets the next line take the last dialog without a search.
        game.Until(() => game.Dialogs is [.., FreespinEndDialog], most: 3000);
        var dialog = game.Dialogs[^1];
        var sum = dialog.Node.GetBelow<IncreaseText>(hidden: false)!;
        // The sum counts up on the display. Only when it has reached its target does the second of
        // reading time begin, and the dialog must still be in its normal state after it.
        game.Until(() => sum.display == sum.target);
        game.Wait(1);
        Assert.Equal(UIDisplayState.Normal, dialog.MUIDisplayState);
    });

    [Fact]
    public void Tournaments_won_by_automatic_spins_bring_one_window_and_pay_all() =>
        PlayedGame.Run(Idler("Tournament"), static game =>
    {
        game.CloseDialogs();
        game.Enter("CloverKettle");
        game.StartSpin();
        game.Machine.autoRun = true;
        for (var won = 0; won < 8; won++)
        {
            game.Wait(10);
            // Points of 1L << 40, about 1.1 trillion, are set anew in each round, since every jump
            // of 15 minutes leads on to another tournament.
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points = 1L << 40);
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(15));
        }
        game.Wait(15);
        game.Machine.autoRun = false;
        game.FinishSpin();
        GoHomeUntil(game, nameof(TouramentWinDialog));
        // The others lie in the inbox, and the next start puts them together.
        Assert.InRange(game.Met.Count(nameof(TouramentWinDialog).Equals), 1, 2);
        var letters = Letters();
        // Eight wins are shared between windows and letters: one window leaves seven letters, two
        // leave six.
        Assert.InRange(letters.Count, 6, 7);
        game.Restart();
        // The sum comes from the list read before the restart, so this asserts two things: a
        // single letter is left, and it holds the full amount of all earlier ones.
        Assert.Equal([letters.Sum()], Letters());

        // Reads the server's stored state afresh on each call. Prizes lie under keys with either
        // of two prefixes, and leaving one out would make the sums differ.
        List<long> Letters() => [.. ((Dict)game.Server.Setup.Read(game.Uid).State["events"]!)
            .Where(static entry => entry.Key.StartsWith("Tournament", StringComparison.Ordinal)
                || entry.Key.StartsWith("unpaid", StringComparison.Ordinal)).Select(static entry =>
                DictionaryUtil.GetLongValue((Dict)entry.Value!, 0, "Para", "ButtonAction", "Para", "Count"))];
    });

    [Fact]
    public void Attacks_behind_an_open_window_are_played_once() => PlayedGame.Run(Idler("DefendFarm"), static game =>
    {
        game.CloseDialogs();
        game.Enter("CloverKettle");
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        game.Spin(3);
        game.CloseDialogs();
        game.Click("BottomBar/BtnInfo");
        game.Meet("PaytableDialog");
        game.Wait(25 * 60);
        // Cleared while the paytable is still open, so that only what appears after its closing
        // counts. The 25 minutes behind it must end in one dialog.
        game.Met.Clear();
        game.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(20);
        Assert.Single(game.Met, nameof(DefendFarmAlienDialog));
    });

    [Theory]
    [InlineData("MachineQuest", nameof(BrixaQuestMainDialog))]
    [InlineData("QuestMap", nameof(QuestGameNodeTaskSettlementDialog))]
    public void A_quests_machine_that_is_done_doesnt_halt_them(string name, string dialog) =>
        PlayedGame.Run(Idler(name), game =>
    {
        if (name == "MachineQuest") LastGoalTests.EnterFirst(game);
        else QuestMapStory.Choose(game, level: 1, option: 1);
        game.CloseDialogs();
        game.Met.Clear();
        game.StartSpin();
        game.Machine.autoRun = true;
        // One condition serves both events: a missing task gives null, which is not equal to true,
        // so the quest map's case waits for its own flag.
        game.Until(() => BrixaQuestManager.Instance.GetNowTask()?.IsTaskDone() == true
            || QuestGameManager.Instance.CheckQuestNodeAward, most: 1200);
        var spins = UserProfile.Instance.spinCount;
        game.Wait(60);
        Assert.InRange(UserProfile.Instance.spinCount - spins, 5, 60);
        Assert.DoesNotContain(dialog, game.Met);
        game.Machine.autoRun = false;
        game.Meet(dialog);
        Assert.Single(game.Met, dialog);
    });

    /// <summary>The next run begins when this one is collected.</summary>
    [Fact]
    public void A_repeat_win_that_they_have_filled_meets_who_stops_them() =>
        PlayedGame.Run(Idler("RepeatWin"), static game =>
    {
        game.Enter("CloverKettle");
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        // One coin short of the target, for example 999 of 1000, so that the run is filled by the
        // automatic spins and not before them.
        game.Server.Setup.Change(game.Uid, static call =>
            call.Player.Part("RepeatWin")["currentCoins"] = (long)call.Player.Part("RepeatWin")["targetCoins"]! - 1);
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Until(static () => RepeatWinBuffItem.Current!.GetBuffStatus(), most: 600);
        game.Wait(20);
        Assert.DoesNotContain("RepeatWinRewardDialog", game.Met);
        game.Machine.autoRun = false;
        game.Meet("RepeatWinRewardDialog");
    });

    [Fact]
    public void So_does_a_night_on_the_farm() => PlayedGame.Run(Idler("DefendFarm"), static game =>
    {
        game.Enter("CloverKettle");
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Settle();
        game.Server.Setup.Change(game.Uid,
            static call => FeatureTable.Get<DefendFarmEvent>().StateOf(call)!.Defences = 10);
        game.Stage.Clock.Skip(TimeSpan.FromMinutes(31));
        game.Wait(60);
        game.Machine.autoRun = false;
        game.Meet(nameof(DefendFarmSettlementDialog));
    });

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void A_milestone_opens_no_quest_that_has_ended(int days) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 30, Events = ["MachineQuest", "GrowthTask"],
    }, game =>
    {
        game.Enter("CloverKettle", closeDialogs: false);
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Wait(10);
        game.Stage.Clock.Skip(TimeSpan.FromDays(days));
        game.Wait(20);
        game.Machine.autoRun = false;
        // The milestone window is opened directly, and closing the dialogs lets whatever it leads
        // to appear. The quest's unlock dialog is expected after 1 day and must be missing after
        // 8.
        GrowthTaskManager.Instance.OpenMainDialog();
        game.CloseDialogs();
        Assert.Equal(days < 7, game.Met.Contains("BrixaQuestUnlockDialog"));
    });

    [Fact]
    public void An_offer_for_a_thin_balance_doesnt_halt_them() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("CloverKettle");
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Settle();
        // Four bets are left, for example 4000 coins at a bet of 1000, which pays for the three
        // further spins awaited below even if none of them wins.
        var (spins, coins) = (UserProfile.Instance.spinCount, game.Machine.currentBetNumber * 4);
        // Server and client each hold a balance, so both are set to the same amount.
        game.Server.Setup.SetCoins(game.Uid, coins);
        UserProfile.Instance.SetBalance(coins);
        game.Until(() => UserProfile.Instance.spinCount >= spins + 3);
        Assert.DoesNotContain("NearlyOutOfCoinsDialog", game.Met);
    });
}
