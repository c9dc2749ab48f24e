/*
 * Checks single cases of the adventure that a smooth round doesn't meet: refused picks, lost
 * requests, kills, restarts and hasty taps. Each test has a game of its own, puts the server's
 * state where the case begins with Change, and in most cases restarts the game so that it loads
 * that state. It then clicks through the dialogs and compares coins, keys and level, often on the
 * server as well, since an award may be paid there once only. The last test plays no game but
 * draws picks from the server's rules to measure how long a round takes.
 */
using Engine.Input;
using Events.PickAdventure;
using Game.Account;
using Game.Core;
using Game.Data;
using Server;
using Server.Events.PickAdventure;
using Server.Features;

namespace Events.Tests.PickAdventure;

public sealed class PickAdventureTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["SecPickGame"] };

    static SecPickGameManager Tomb => SecPickGameManager.Instance;

    /// <summary>
    /// In turn: a pharaoh (-1) still waits in the room, the urn is already open, there is no fourth
    /// urn among three, and the server is in another room than the game.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, -1, 0)]
    [InlineData(1, 1, 2, 0, 0)]
    [InlineData(1, 4, 0, 0, 0)]
    [InlineData(2, 1, 0, 0, 0)]
    public void A_pick_that_the_server_refuses_gives_its_key_back(int node, int urn, params int[] urns) =>
        PlayedGame.Run(Player, game =>
    {
        // The game isn't restarted after this, so it still goes by its old status and sends a pick
        // that only the server can turn down.
        Change(game, state => (state.Node, state.Picks) = (node, [.. urns]));
        Tomb.DoPick(urn, _ => Assert.Fail());
        // The key is taken from the six at once, before the server has answered, and has to come
        // back with the refusal.
        Assert.Equal(5, Tomb.Score);
        game.Settle();
        game.Errors.Forgive("");
        Assert.Equal((6f, false), (Tomb.Score, Tomb.IsRequesting));
    });

    [Fact]
    public void Respins_that_were_over_before_a_restart_are_paid_once_and_not_played_again() => PlayedGame.Run(Player,
        game =>
    {
        // No spins are left and one scarab is held, so the button only has the counting to do.
        Change(game, state => (state.Level, state.Left, state.Held[7]) = (3, 0, 3));
        game.Restart();
        var before = game.Coins;
        game.Click("LobbySecPickGameButton");
        game.Meet<SecPickGameRespinDialog>();
        game.Click("SpinPanel/BtnSpin");
        game.Meet("SecPickGameRespinEndDialog");
        // Reports the end of the respins a second time, with another symbol and a million coins.
        // The server must pay nothing for it.
        var again = new Dict { ["Machine"] = new Dict { ["IsEnd"] = true, ["SymbolMap"] = new Dict { ["0"] = 6 } } };
        UserProfile.Instance.IncreaseBalance(1_000_000, AddCoinType.SecPickGame, again);
        game.Settle();
        // The one scarab is worth one timely bonus, and the level has gone from 3 to 4 just once.
        Assert.Equal((before + UserProfile.Instance.timelyBonus, 4),
            (game.Server.Setup.Read(game.Uid).Coins, Tomb.mNowLevel));
    });

    [Fact]
    public void A_respin_that_a_killed_game_could_not_report_is_not_played_again() => PlayedGame.Run(Player, game =>
    {
        Change(game, state => (state.Level, state.Left, state.Held[7]) = (3, 3, 3));
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Meet<SecPickGameRespinDialog>();
        // From here on the server hears nothing of what the game draws.
        game.Server.Faults = static _ => Fault.LoseRequest;
        game.Click("SpinPanel/BtnSpin");
        game.Wait(1);
        var drawn = (Tomb.GetSymbolMap()!.Count, Tomb.leftSpin);
        // One symbol and three spins were the start. If nothing had changed, the comparison after
        // the restart would prove nothing.
        Assert.NotEqual((1, 3), drawn);
        game.Server.Faults = null;
        game.Errors.Forgive("");
        game.Restart(killed: true);
        // The same draw must be there after the kill, or killing the game would be a way to try
        // for better symbols.
        Assert.Equal(drawn, (Tomb.GetSymbolMap()!.Count, Tomb.leftSpin));
    });

    [Fact]
    public void Who_enters_the_last_level_at_once_meets_the_royal_treasure_once() => PlayedGame.Run(Player, game =>
    {
        // The last level has been searched, but its chest is still to be taken.
        Change(game, static state => (state.Level, state.Node) = (7, 7));
        game.Restart();
        game.Click("LobbySecPickGameButton");
        // Clicks as soon as the button can be reached, without meeting the panel first, so that
        // the entry falls together with whatever the panel opens by itself.
        game.Until(() => game.Reaches(game.Find("Level7/DoingPanel/BtnAccept")));
        game.Input.Click("Level7/DoingPanel/BtnAccept");
        game.Click("SecPickGameLevelAwardDialog/ContentPanel/BtnAccept");
        game.Click("SecPickGameFinalAwardDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        Assert.Single(game.Met, nameof(SecPickGameFinalAwardDialog));
    });

    [Fact]
    public void Urns_that_are_tapped_while_another_opens_open_after_it() => PlayedGame.Run(Player, game =>
    {
        // Nine shut urns leave plenty besides the three that are tapped.
        Change(game, static state => state.Picks = [.. new int[9]]);
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Click("Level1/DoingPanel/BtnAccept");
        // Urn 2 is tapped twice on purpose: the taps must wait their turn, but the double one may
        // open only one urn, so three are open in the end.
        foreach (var urn in (int[])[1, 2, 2, 3]) game.Click($"Item{urn}/Animation/LockPanel/BtnPick");
        game.Wait(9);
        Assert.Equal(3, Tomb.GetmNowPickDataList().Count(static urn => urn != 0));
    });

    [Fact]
    public void Jackpot_picks_of_the_last_prize_wait_for_the_lobby_when_the_game_begins_anew() => PlayedGame.Run(Player,
        game =>
    {
        // One past the seventh and last level, so that the final award is all that is left of the
        // round.
        Change(game, static state => state.Level = 8);
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Click("SecPickGameFinalAwardDialog/ContentPanel/BtnAccept");
        game.BeginAnew();
        game.Meet("PickBonusGameMainDialog");
    });

    [Fact]
    public void Jackpot_picks_of_the_last_prize_follow_each_other_over_the_tomb() => PlayedGame.Run(Player, game =>
    {
        Change(game, static state => state.Level = 8);
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Click("SecPickGameFinalAwardDialog/ContentPanel/BtnAccept");
        // Each accepted win must bring up the next pick by itself; the tomb is met only after the
        // third.
        foreach (var hat in (string[])["Hat3", "Hat5", "Hat7"])
        {
            game.Click("PickBonusGameMainDialog/ContentPanel/" + hat);
            game.Meet("PickBonusGameWinDialog");
            game.Click("ContentPanel/BtnAccept");
        }
        game.Meet("SecPickGameMainPanelDIalog");
    });

    [Fact]
    public void Scarabs_of_respins_that_the_round_has_ended_over_are_paid_after_it() => PlayedGame.Run(Player, game =>
    {
        Change(game, state => (state.Level, state.Held[7]) = (3, 3));
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Meet<SecPickGameRespinDialog>();
        // Leaves the round 100 seconds, so that it runs out while the respins are still going.
        game.Skip(Tomb.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromSeconds(100));
        game.Click("SpinPanel/BtnSpin");
        Assert.True(game.Within(3, () => game.Shows("TimeIsUpDialog")));
        game.Restart(days: 3);
        game.Meet("SecPickGameLeftAwardDialog");
        var before = game.Coins;
        game.Click("SecPickGameLeftAwardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        game.Settle();
        // One timely bonus, for the scarab held before the spin.
        Assert.Equal(before + UserProfile.Instance.timelyBonus, game.Server.Setup.Read(game.Uid).Coins);
    });

    [Fact]
    public void Respins_leave_the_machine_behind_them_playable() => PlayedGame.Run(Player, game =>
    {
        Change(game, state => (state.Level, state.Held[7]) = (3, 3));
        game.Restart();
        // The respins are opened from within a machine here, not from the lobby, so closing them
        // has to give that machine back.
        game.Enter("TidalTrinkets");
        game.Click("SlotSecPickGameButton");
        var dialog = game.Meet<SecPickGameRespinDialog>();
        game.Click("SpinPanel/BtnSpin");
        game.Until(() => dialog.winCoins > 0, 200);
        game.CloseDialogs();
        game.Spin(2);
        Assert.Equal((game.Server.Setup.Read(game.Uid).Coins, 4), (game.Coins, Tomb.mNowLevel));
    });

    [Fact]
    public void The_pick_that_finishes_the_dash_opens_it_and_the_next_day_brings_another() => PlayedGame.Run(Player,
        game =>
    {
        var task = Tomb.GetDailyTask()!;
        // Counts the task up to one short of its target, so that the single pick below finishes
        // it.
        game.Server.Setup.Change(game.Uid,
            call => Server.Live.Tasks.Count(call, task.taskType, (long)task.targetNum - 1));
        game.Click("LobbySecPickGameButton");
        game.Click("Level1/DoingPanel/BtnAccept");
        game.Click("Item1/Animation/LockPanel/BtnPick");
        game.Until(() => game.Met.Contains(nameof(SecPickGameDashDialog)));
        game.Meet<SecPickGameDashDialog>();

        // A claim that is lost adds nothing, and leaves the dialog open.
        var coins = game.Coins;
        game.Offline("receiveReward", Fault.LoseRequest,
            () => game.Click("ContentPanel/BtnAccept"),
            () => Assert.Equal((coins, true, true),
                (game.Coins, task.IsTaskCollect(), game.Shows(nameof(SecPickGameDashDialog)))));
        // The button isn't clicked again: the claim that was lost has to get through by itself
        // once the connection is back.
        game.Until(task.IsTaskDone);
        // Six keys, less one for the pick, plus three from the dash make 8.
        Assert.Equal((true, 6 - 1 + 3f), (task.IsTaskDone(), Tomb.Score));
        game.Skip(1);
        Tomb.UpdateStatus();
        game.Settle();
        // The task is fetched anew, because the variable still holds the one of the day before.
        Assert.True(Tomb.GetDailyTask()!.IsTaskDoing());
    });

    [Fact]
    public void Coins_of_an_urn_whose_room_is_left_at_once_are_in_the_balance_on_the_screen() => PlayedGame.Run(Player,
        game =>
    {
        // Each pass of the loop spends a key, and it may take several until an urn has coins.
        game.Server.Setup.Give(game.Uid, "SecPickGameKey", 30);
        game.Restart();
        game.CloseDialogs();
        var before = game.Coins;
        // What an urn holds is left to chance, so the same first room is set up again until the
        // balance moves.
        while (game.Coins == before)
        {
            Change(game, static state => (state.Node, state.Picks) = (1, [0, 0, 0]));
            game.Restart();
            game.CloseDialogs();
            game.Click("LobbySecPickGameButton");
            game.Click("Level1/DoingPanel/BtnAccept");
            game.Click("Item1/Animation/LockPanel/BtnPick");
            // Leaves the room right after the tap, while the coins would still be on their way to
            // the balance shown.
            game.CloseDialogs();
        }
        game.Wait(3);
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
    });

    /// <summary>It opens some seconds after the pick that has finished the level.</summary>
    [Fact]
    public void A_levels_chest_opens_once_and_not_over_what_the_player_has_opened() => PlayedGame.Run(Player, game =>
    {
        var urns = 0;
        game.Server.Setup.Change(game.Uid, call =>
        {
            var (tomb, rooms) = (FeatureTable.Get<PickAdventureEvent>(),
                FeatureTable.Get<PickAdventureEvent>().Rules(call).Levels[0].Rooms);
            // The last room's number of urns. With four, three are set open and the fourth shut,
            // so Item4 must hold what finishes the level.
            urns = rooms[^1];
            (tomb.StateOf(call)!.Node, tomb.StateOf(call)!.Picks) =
                (rooms.Count, [.. Enumerable.Repeat(PickAdventureState.Opened, urns - 1), PickAdventureState.Shut]);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbySecPickGameButton");
        game.Click("Level1/DoingPanel/BtnAccept");
        game.Click($"Item{urns}/Animation/LockPanel/BtnPick");
        game.Wait(1.5);
        game.Click("SecPickGameLevelDIalog/Ledge/LuckyBooster");
        game.Wait(6);
        // The chest was due in the meantime, but has to wait behind the dialog that the player
        // opened himself.
        Assert.Equal("SecPickGameBuffDialog", game.Dialogs[^1].Node.Name);
        game.Click("SecPickGameBuffDialog/ContentPanel/BtnClose");
        game.Meet("SecPickGameLevelAwardDialog");
        game.Click("SecPickGameLevelAwardDialog/ContentPanel/BtnAccept");
        game.Wait(5);
        // Five seconds after the award the panel is still on top, so the chest hasn't opened a
        // second time.
        Assert.Equal("SecPickGameMainPanelDIalog", game.Dialogs[^1].Node.Name);
    });

    [Fact]
    public void Who_leaves_a_level_while_its_last_eye_shows_gets_the_award_on_the_track() => PlayedGame.Run(Player,
        game =>
    {
        // The first three of four urns are open, so the last one is sure to finish the level.
        Change(game, static state => (state.Node, state.Picks) = (3, [2, 2, 2, 0]));
        game.Restart();
        game.Click("LobbySecPickGameButton");
        game.Click("Level1/DoingPanel/BtnAccept");
        game.Click("Item4/Animation/LockPanel/BtnPick");
        // Closes the room at once, so the award has to find its way to the panel outside.
        game.Click("SecPickGameLevelDIalog/Top/BtnClose");
        Assert.True(game.Within(10, () => game.Shows("SecPickGameLevelAwardDialog")));
    });

    /// <summary>At 600 spins an hour and the usual bet, for one who never has a cat.</summary>
    [Fact]
    public void An_hour_a_day_finishes_the_round_in_its_week() => PlayedGame.Run(Player, game =>
        game.Server.Setup.Change(game.Uid, call =>
        {
            var rules = FeatureTable.Get<PickAdventureEvent>().Rules(call);
            double Weight(object? find) => DictionaryUtil.GetDoubleByKey(find as Dict, "Weight");
            // The chance that a find is the pharaoh: his weight as a share of all weights.
            var pharaoh = Weight(rules.Finds.Single(find => Equals(((Dict)find!)["Find"], "SecPickGamePharaoh")))
                / rules.Finds.Sum(Weight);
            // A fixed seed gives the same draws on each run, so the test can't fail by luck.
            var (random, picks) = (new Random(1), 0);
            // Averages over a hundred rounds. In a room the eye is equally likely behind each shut
            // urn: with three, the first pick finds it with a chance of 1 in 3, the second 1 in 2,
            // and the third for certain, as Next(1) is 0. The test ++picks > 0 is only there to
            // count.
            foreach (var level in Enumerable.Repeat(rules.Levels, 100).SelectMany(levels => levels))
                for (var room = 0; room < level.Rooms.Count; room++)
                    for (var shut = level.Rooms[room]; ++picks > 0 && random.Next(shut--) > 0;)
                    {
                        // Reached only by picks that missed the eye. The first room has no way
                        // back to lose, so the pharaoh is left out there.
                        if (room == 0 || random.NextDouble() >= pharaoh) continue;
                        // The loop's own step makes this 0, which sends him back to the level's
                        // first room.
                        room = -1;
                        break;
                    }
            // Picks a round, times the spins that earn a key, over 600 spins an hour, gives hours
            // and so days. With 12 spins a key, 200 picks would take 2,400 spins, or 4 days.
            Assert.InRange(picks / 100 * rules.Earning!.Spins / 600, 3, 7);
        }));

    /// <summary>
    /// Changes the server only. The game goes on with what it knew until it restarts or updates its
    /// status.
    /// </summary>
    static void Change(PlayedGame game, Action<PickAdventureState> change) =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<PickAdventureEvent>().StateOf(call)!));
}
