/*
 * Ends the game at moments when coins are booked on the server but not yet shown, and checks that
 * the next start tells of exactly these, once, and only to the player who won them. The tests
 * choose the moment by waiting for a state or by delaying answers through Lag, then kill the game
 * or begin anew, and read the sum with Told. A second restart that tells nothing shows that the
 * first telling was remembered. Two rewards of the tests' own, registered with the server's
 * claims, give known sums.
 */
using Engine.Input;
using Events.Bingo;
using Events.Missions.Daily;
using Events.PickAdventure;
using Events.Tests.Missions;
using Events.Tests.Bingo;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Platform;
using Game.Slots.Data;
using Game.UI;
using Server.Economy;
using Server.Events.Bingo;
using Server.Events.PickAdventure;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Events.Tests.Coins;

/// <summary>
/// When the game ends, the next one tells of all coins that are booked and that its balance hasn't shown: once, and to
/// the player who has won them.
/// </summary>
public sealed class UntoldCoinsTests
{
    const long Gift = 1_000_000;

    const string Plain = nameof(UntoldCoinsTests), Held = Plain + "Held";

    /// <summary>
    /// Runs before the first test and so registers each reward once for all of them. The held one
    /// pays twice the gift, so 1,000,000 and 2,000,000 can be told apart in a sum.
    /// </summary>
    static UntoldCoinsTests()
    {
        Claims.AddReward(Plain, static call => call.Player.Coins += Gift);
        Claims.AddReward(Held, static call => Rewards.HoldBack(call, () => call.Player.Coins += 2 * Gift));
    }

    /// <summary>
    /// Gives 0 when no dialog comes within four seconds, so the same call serves to check that
    /// nothing is told. It leaves the dialog open, and callers who look again must close it first.
    /// </summary>
    static long Told(PlayedGame game) =>
        game.Within(4, () => game.Shows("PlayedOutDialog")) ? game.Number("PlayedOutDialog/ContentPanel/Text") : 0;

    [Theory]
    [InlineData(200)] // The small note.
    [InlineData(204)] // The large dialog.
    public void Coins_of_a_level_that_fly(int level) => PlayedGame.Run(Seat.Seasoned with { Level = level },
        static game =>
    {
        game.Enter();
        // One point short of the next level, so the spin that follows pays the bonus.
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.StartSpin();
        game.Until(static () => ComingCoins.Current.UnpaidCoins > 0);
        // Must be read now: the sum goes back to 0 when the coins are on their way.
        var bonus = ComingCoins.Current.UnpaidCoins;
        // Stops when the bonus has left the unpaid sum. A tenth of a second later its coins are
        // still in flight, and there the game is killed.
        game.FinishSpin(static () => ComingCoins.Current.UnpaidCoins == 0);
        game.Wait(0.1);
        game.Restart(killed: true);
        Assert.Equal(bonus, Told(game));
    });

    [Fact]
    public void Coins_of_a_level_in_the_very_frame_of_the_answer() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter();
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.StartSpin();
        game.Until(static () => ComingCoins.Current.UnpaidCoins > 0);
        var bonus = ComingCoins.Current.UnpaidCoins;
        game.Restart(killed: true);
        // The spin was cut off too, and its own win may be told along with the bonus, so the bonus
        // is only the least that must come.
        Assert.InRange(Told(game), bonus, long.MaxValue);
    });

    /// <summary>They are booked at once, and counted for some seconds.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(2)]
    public void Respins_that_are_still_counted(double seconds) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SecPickGame"] }, game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var state = FeatureTable.Get<PickAdventureEvent>().StateOf(call)!;
                (state.Level, state.Left, state.Held[7]) = (3, 0, 3);
            });
            game.Restart();
            game.Click("LobbySecPickGameButton");
            game.Meet<SecPickGameRespinDialog>();
            game.Input.Click("SpinPanel/BtnSpin");
            game.Wait(seconds);
            game.Restart(killed: true);
            Assert.Equal(UserProfile.Instance.timelyBonus, Told(game));
        });

    [Theory]
    [InlineData(0.1, Gift)]
    [InlineData(3, 0)]
    public void A_gift_until_the_balance_shows_it(double seconds, long told) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        UserProfile.Instance.IncreaseBalance(Gift, AddCoinType.activity);
        // Starts the flight that brings the gift into the balance. After 0.1 seconds it is still
        // under way and must be told; after 3 the player has seen it, and nothing may be told.
        game.Stage.Bus.Send(AddAmount.CollectBonus, game.Find("TopBar/Middle/Gems"), PathType.Position, 15);
        game.Wait(seconds);
        game.Restart(killed: true);
        Assert.Equal(told, Told(game));
    });

    [Fact]
    public void No_gift_that_the_server_has_refused() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        // About 4.6 × 10^18 coins, which the server refuses, so the game has counted on something
        // that was never booked.
        UserProfile.Instance.IncreaseBalance(long.MaxValue / 2, AddCoinType.activity);
        game.Wait(0.1);
        game.Restart(killed: true);
        Assert.Equal(0, Told(game));
        game.Errors.Forgive("");
    });

    /// <summary>Another answer comes first, whose record has them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Coins_of_a_claim_come_with_its_own_answer_or_are_told(bool killed) => PlayedGame.Run(Seat.Seasoned,
        game =>
    {
        game.Wait(1);
        var before = game.Coins;
        // Holds back only the claim's answer. It is still out after the two seconds below and has
        // come after three more.
        game.Lag = static () => (0, 240);
        new ReceiveRewardRequest(new() { ["receiveType"] = Plain }, null).Send();
        // The step lets the claim leave under this delay. Only then is it lifted, so the next
        // request overtakes it.
        game.Step();
        game.Lag = null;
        // Adds nothing, but its answer carries the player's record, in which the claim's coins are
        // already booked.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity);
        game.Wait(2);
        // The balance must not take them from the other answer, or they would appear before their
        // own window.
        Assert.Equal(before, game.Coins);
        if (killed)
        {
            game.Restart(killed: true);
            Assert.Equal(Gift, Told(game));
        }
        game.Wait(3);
        Assert.Equal(before + Gift, game.Coins);
    });

    [Fact]
    public void An_answer_that_comes_after_the_game_began_anew_is_told_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Bingo"] }, static game =>
        {
            ChestCard.Open(game, inMachine: false);
            // The card is opened and paid on the server at once, while the game hears of it only
            // after it has begun anew.
            game.Lag = static () => (0, 120);
            game.Input.Click(ChestCard.Cell);
            game.Wait(0.1);
            BeginAnew(game);
            Assert.True(Told(game) > 0);
            game.Wait(3);
            game.CloseDialogs();
            // The second start must find nothing left, whether the late answer came before or
            // after the telling.
            game.Restart(killed: true);
            Assert.Equal(0, Told(game));
        });

    [Fact]
    public void An_answer_to_the_game_before_opens_no_window() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.OpenTab("DailyMission");
            var mission = DailyMissionManager.Instance.GetCurrentMission()!;
            // The list may keep rows that are switched off, so the row is found by its mission
            // among the active ones.
            var row = game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
            game.Click(row.Find("UseGemBtn")!);
            game.Then("UseGemsCompleteMissionDialog");
            game.Until(mission.IsTaskCollect);
            game.Lag = static () => (0, 60);
            game.Click(row.Find("BtnAccept")!);
            game.Wait(0.1);
            BeginAnew(game);
            Assert.True(Told(game) > 0);
        });

    [Fact]
    public void A_gift_whose_amount_only_the_server_knows_is_told_once() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Wait(1);
        var before = game.Coins;
        game.Lag = static () => (0, 420);
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.daily);
        game.Wait(0.3);
        BeginAnew(game);
        // The game asked with 0 and never learned the amount, so it is taken from the new balance,
        // which already has it.
        var gift = game.Coins - before;
        Assert.True(gift > 0);
        Assert.Equal(gift, Told(game));
        game.Wait(1);
        game.CloseDialogs();
        game.Restart(killed: true);
        Assert.Equal(0, Told(game));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_that_another_player_has_won_before_he_signed_out(bool claims) => PlayedGame.Run(Seat.Seasoned,
        game =>
        {
            var first = game.Uid;
            SignIn();
            game.Wait(1);
            // Another computer.
            foreach (var file in Directory.GetFiles(Device.Current.DataPath)) File.Delete(file);
            // With the old files gone and this one in place, the next start makes a new player, as
            // the check on the two numbers confirms.
            File.WriteAllText(Path.Combine(Device.Current.DataPath, "new"), "");
            game.Restart(killed: true);
            game.CloseDialogs();
            var second = game.Uid;
            Assert.NotEqual(first, second);
            // He has played more, so his record would look newer.
            game.Server.Setup.Change(second,
                static call => (call.Player.Record["rev"], call.Player.Coins) = (1000L, 5));

            // The second player's answer stays out until after he has signed over to the first
            // account. The delay is lifted before that, so the sign-in itself isn't held up.
            game.Lag = static () => (0, 600);
            if (claims) new ReceiveRewardRequest(new() { ["receiveType"] = Plain }, null).Send();
            else UserProfile.Instance.IncreaseBalance(Gift, AddCoinType.activity);
            game.Wait(0.1);
            game.Lag = null;
            SignIn();
            StartOver(game);
            // Long enough for the delayed answer to arrive in the first player's game, where it
            // must change nothing.
            game.Wait(11);
            Assert.Equal((first, game.Server.Setup.Read(first).Coins), (AccountManager.Instance.uid, game.Coins));
            game.Restart(killed: true);
            Assert.Equal(0, Told(game));
            Assert.Equal(game.Server.Setup.Read(first).Coins, game.Coins);

            static void SignIn() => AccountManager.Instance.BindSignup<BindUpRequest>(null, null, "somebody", [],
                AccountType.Facebook);
        });

    [Theory]
    [InlineData(Plain)]
    [InlineData(Held)]
    [InlineData(Held, Plain)]
    public void Claims_that_the_game_before_has_not_heard_of(params string[] claims) => PlayedGame.Run(
        Seat.Seasoned, game =>
    {
        game.Wait(1);
        var before = game.Coins;
        // Delays both ways, so the game is gone before the server has even received the claims.
        game.Lag = static () => (60, 60);
        foreach (var claim in claims) new ReceiveRewardRequest(new() { ["receiveType"] = claim }, null).Send();
        game.Wait(0.1);
        BeginAnew(game);
        var told = 0L;
        // The coins may be told in one dialog or in several, so all are added up until none
        // follows.
        while (Told(game) is > 0 and var coins)
        {
            told += coins;
            game.CloseDialogs();
        }
        game.Wait(4);
        // Compared with what the server has booked and not with fixed sums, so it holds for each
        // mix of claims: what is told, booked and shown must be the same.
        var booked = game.Server.Setup.Read(game.Uid).Coins - before;
        Assert.Equal((booked, booked), (told, game.Number("TopBar/Middle/Coins/Text") - before));
        game.Restart(killed: true);
        Assert.Equal(0, Told(game));
    });

    /// <summary>He signs in from the machine's menu.</summary>
    [Fact]
    public void No_win_before_the_reels_stop_to_who_signs_in_meanwhile() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Enter();
        SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win5,15", ["Hit"] = true };
        game.Input.Click("BottomBar/BtnSpin");
        // The win is settled when the reels start, but the player can't know it until they stop.
        // The sign-in has to fall in between.
        game.Until(() => game.Machine.machineController.ReelsRun);
        var win = (long)game.Machine.onceSpinWinCoins;
        game.Click("TopBar/BtnMenu");
        game.Click("Menu/BtnFriends");
        game.Until(() => AccountManager.Instance.accountInfo.accountType == AccountType.Facebook);
        // Guards the test itself: had the reels stopped by now, the win could rightly have been
        // shown.
        Assert.True(game.Machine.machineController.ReelsRun);
        // The whole win must still be waiting after the account has changed.
        Assert.Equal(win, ComingCoins.Current.ComingWin);
    });

    /// <summary>Another player has signed in while the reels ran, and out while his own did.</summary>
    [Fact]
    public void A_win_to_the_player_whose_spin_it_was() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        SignIn("first");
        game.Wait(1);
        // Another computer.
        foreach (var file in Directory.GetFiles(Device.Current.DataPath)) File.Delete(file);
        File.WriteAllText(Path.Combine(Device.Current.DataPath, "new"), "");
        game.Restart(killed: true);
        SignIn("second");
        game.Wait(1);
        game.Server.Setup.SetCoins(AccountManager.Instance.uid, 9_000_000_000);
        ChangeTo("first");
        var won = Spin();
        ChangeTo("second");
        // The second player's win is left out on purpose: the first must be told of his own sum
        // and not of this one.
        Spin();
        ChangeTo("first");
        Assert.Equal(won, Told(game));

        static void SignIn(string who) =>
            AccountManager.Instance.BindSignup<BindUpRequest>(null, null, who, [], AccountType.Facebook);

        void ChangeTo(string who)
        {
            SignIn(who);
            StartOver(game);
        }

        long Spin()
        {
            game.CloseDialogs();
            game.Enter();
            SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win2,5", ["Hit"] = true };
            // Holds back the spin's answer until the account has changed. The delay is lifted once
            // the reels run and the win can be read.
            game.Lag = static () => (0, 300);
            game.Input.Click("BottomBar/BtnSpin");
            game.Until(() => game.Machine.machineController.ReelsRun);
            game.Lag = null;
            return (long)game.Machine.onceSpinWinCoins;
        }
    });

    static void BeginAnew(PlayedGame game)
    {
        // Lifted first so that the new game's own requests are answered at once. Answers already
        // under way keep their delay.
        game.Lag = null;
        game.BeginAnew();
    }

    /// <summary>The account that the player has changed to needs a start of its own.</summary>
    static void StartOver(PlayedGame game)
    {
        // Waiting for the lobby alone could end at once, in the lobby of the game before.
        game.Until(() => game.Scene == "Loading");
        game.Until(() => game.Scene == "Lobby");
    }
}
