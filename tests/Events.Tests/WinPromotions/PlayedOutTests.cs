/*
 * Kills the game in the middle of a spin, starts it again and checks that the rest of the win is
 * counted by the server and shown in the lobby. The theory resets the player to one saved state,
 * plays a take to its end, then plays it twice more with an earlier kill, and compares the strings
 * that Counted makes. Prepare must run before these plays, since it gives the buffs and missions
 * and returns the state they start from. The medal and prize tests go through KillInFreeSpins,
 * while the quest test sends a played-out payment by hand.
 */
using Events.MachineQuest;
using Events.Medals;
using Events.QuestMap;
using Game.Account;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server;
using Server.Economy;
using Server.Events.Medals;
using Server.Features;
using Server.Live;
using Server.Requests;
using Support.Machines;

namespace Events.Tests.WinPromotions;

/// <summary>What was still to be played when the game ended counts everywhere as if it had been played.</summary>
public sealed class PlayedOutTests
{
    const string Orchard = "OrchardRiot";
    /// <summary>
    /// A mission with this target stays unfinished through a take, so its progress can still be
    /// read as a plain sum of what was counted.
    /// </summary>
    const long Unreachable = 1_000_000_000_000;

    /// <summary>
    /// BigWinWheel is given like the rest, but its wins are gathered from the server's replies, not
    /// from the saved state.
    /// </summary>
    static readonly string[] Promotions =
        ["MegaWinner", "WinAgain", "WinnerBooster", "RepeatWin", "JackpotWins", "BigWinWheel"];

    /// <summary>
    /// The list is shared by the theory's cases. Progress isn't kept in it but in the player's
    /// state, under the list's name, so restoring that state also resets the missions.
    /// </summary>
    static readonly TaskList Missions = Made();

    [Theory]
    [InlineData("OrchardRiot", "free spins")]
    [InlineData("DudiviRizud", "respins")]
    [InlineData("RiruzuzizOrad", "cash shot in respins")] // shown as one win
    [InlineData("RuraZadava", "strewn wilds")] // the same, with a small machine
    [InlineData("DidiruRozud", "free spins")] // with respins
    [InlineData("Vuvir100I", "held wilds")]
    [InlineData("ZadiDoderoviRorediz", "bonus")]
    [InlineData("ZivizIzidava", "bonus")] // in free spins
    public void Wins_count_the_same_wherever_the_game_is_killed(string machine, string feature) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Events = ["MegaWinner", "WinAgain", "WinnerBooster", "RepeatWin", "JackpotWins", "Tournament",
                "Trophy", "TopWinner", "Leagues", "Medals"],
        }, game =>
        {
            game.Enter(machine);
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            // The feature must equal a whole part of the title between commas: "respins" matches
            // "free spins, respins" but not "cash shot in respins".
            var take = scout.Takes().Find(take => take.Title.Split(", ").Contains(feature))!;
            game.GoToLobby();
            Dict before = [];
            game.Server.Setup.Change(game.Uid, call => before = Prepare(call));
            // With this length the first play's limit is never reached, so its last spin runs to
            // the end and gives the real length.
            var (length, frames) = (int.MaxValue, 0);
            Dict wheels = [];
            game.Server.Setup.OnAnswered = (_, call) =>
            {
                // Wins are keyed by the prize's event, so one that comes in several replies counts
                // once, with its latest value.
                foreach (var prize in DictionaryUtil.GetListValue(call.Reply, "reward")?.OfType<Dict>() ?? [])
                    if (DictionaryUtil.GetObject(prize, "Para", "BigWinWheel", "bigWinCoin") is { } win)
                        wheels[(string)prize["EventID"]!] = win;
            };
            var played = Play(1);
            // The last spin's frames are the measure for the cuts. If there were 1000, the next
            // plays are killed at frames 301 and 701.
            length = frames;
            Assert.Equal(played, Play(0.3));
            Assert.Equal(played, Play(0.7));

            string Play(double moment)
            {
                game.Server.Setup.Change(game.Uid, call =>
                {
                    // A copy goes into the state, so that a play can't change what the next one
                    // starts from. Parts that Prepare left out, such as "player", run on from play
                    // to play.
                    foreach (var (part, value) in before.Copy()) call.Player.State[part] = value;
                });
                wheels.Clear();
                // The buffs were put back on the server only, so the client asks for them before
                // it enters the machine.
                new BuffRequest().Send();
                game.Settle();
                // The store is filled while the machine is closed, so that it opens on what the
                // take had stored.
                Scout.Fill(SlotServices.Current.Store, take.Stored);
                game.Enter(machine);
                var chance = new Chance(SlotServices.Current);
                foreach (var spin in take.Spins)
                {
                    SlotServices.Current.GroupConfig?.Remove("Rtp");
                    // The choice depends on the spin's number alone, so that the three plays
                    // choose alike: spin 29 gives 5, and the last one gives 0.
                    game.Pick = spin == take.Spins[^1] ? 0 : spin % 12;
                    chance.Begin(spin);
                    game.StartSpin();
                    // Counting starts anew with each spin, which leaves the last spin's frames
                    // when the loop ends.
                    frames = 0;
                    game.FinishSpin(() => ++frames > length * moment && spin == take.Spins[^1]);
                }
                // The full play is killed and restarted as well, so that the plays differ only in
                // the moment of the kill.
                game.Restart(killed: true);
                game.Settle();
                var counted = Counted(game.Server.Setup.Read(game.Uid).State, machine)
                    + Json.Write(wheels.Values.ToList());
                game.CloseDialogs();
                return counted;
            }
        });

    /// <summary>More than the note about it opens in the lobby, each once.</summary>
    [Theory]
    [InlineData("BigWinWheel", "CashBackBigWinWheelMainDialog")]
    [InlineData("RepeatWin", "RepeatWinRewardDialog")]
    public void A_prize_that_the_rest_wins_is_offered_once(string buff, string dialog) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            KillInFreeSpins(game, call =>
            {
                Awards.Give(call, [new Dict { ["Type"] = buff, ["Count"] = 600L }]);
                if (buff == "RepeatWin") call.Player.Part(buff)["targetCoins"] = 1_500_000L;
            });
            // Four rounds of five seconds leave time for a second offer to come up, which would
            // break the check for a single one.
            for (var i = 0; i < 4; i++)
            {
                game.Wait(5);
                game.CloseDialogs();
            }
            Assert.Single(game.Met, dialog);
        });

    [Fact]
    public void A_medal_that_the_rest_wins_is_shown_in_the_lobby_and_what_follows_counts_for_the_next() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["Medals"] }, game =>
        {
            // One count short of the target, with three medals won. The next count completes the
            // fourth, and what is still left goes to the following one, hence 4 times and a
            // Current of 2 at the end.
            KillInFreeSpins(game, static call => FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines[Orchard] =
                new() { Times = [1, 1, 1], Targets = [1, 1, 1], Target = 1000, Current = 999 });
            game.Until(() => game.Met.Contains("PlayedOutDialog"));
            // Killed again, before it shows.
            game.Restart(killed: true);
            game.Meet("MedalCollectDialog");
            Assert.Equal("On the House", game.Text("MedalCollectDialog/ContentPanel/Name"));
            game.CloseDialogs();
            Assert.Single(game.Met, "MedalPlayBonusGameDialog");
            game.Restart();
            game.Wait(5);
            Assert.Single(game.Met, "MedalCollectDialog");
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var shelf = FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines[Orchard];
                Assert.Equal((4, 2), (shelf.Times.Count, shelf.Current));
            });
        });

    /// <summary>No machine is open to notice it, and its coins wait for that dialog.</summary>
    [Theory, InlineData("QuestMap", "isQuest"), InlineData("MachineQuest", "isBrixaQuest")]
    public void A_quest_that_the_rest_finishes_pays_in_the_lobby(string quest, string counts) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [quest] }, game =>
        {
            var machine = quest == "QuestMap" ? Choose(game) : BrixaQuestManager.Instance.GetNowMachine()!;
            game.Server.Setup.Change(game.Uid, call =>
            {
                call.Body[counts] = true;
                // The spin count meets any target at once. Wins rise by only 3 here, and five more
                // come with the payment below.
                Tasks.Count(call, "SpinTime", long.MaxValue);
                Tasks.Count(call, "WinTime", 3);
            });
            game.Restart();
            game.CloseDialogs();
            var win = new Dict { ["reason"] = "spin", ["themeName"] = machine, ["bet"] = 1000L, ["number"] = 1000L };
            // The 5000 coins are the five listed wins of 1000 each.
            UserProfile.Instance.IncreaseBalanceAndSendMessage(5000, AddCoinType.playedOut, new()
            {
                ["themeName"] = machine, [counts] = true, ["wins"] = new List<object?> { win, win, win, win, win },
            });
            game.Wait(2);
            // The server has already booked the quest's pay, but the client holds it back until
            // its dialog is closed.
            Assert.NotEqual(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
            game.CloseDialogs();
            Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
        });

    /// <returns>The first machine of the way.</returns>
    static string Choose(PlayedGame game)
    {
        QuestGameManager.Instance.OpenQuestGameMainPanelDialog();
        game.Meet<QuestGameMainPanelDialog>();
        game.Wait(1);
        game.Click("LevelTaskPanel_1/TaskNodeItem_1/BtnSpin");
        game.Meet<QuestGameChoiceDialog>();
        game.Wait(1);
        game.Click("ItemPanel/Item1");
        // The choice has to take effect first, because the task read next names the machine that
        // was chosen.
        game.Until(static () => QuestGameManager.Instance.IsDoingQuestGameTask);
        return QuestGameManager.Instance.GetNowNodeTask()!.machineName;
    }

    /// <summary>
    /// The changes are made on the server and loaded by a restart. The machine is then entered
    /// twice: once for the scout to find a take, and again after the store has been filled from it.
    /// </summary>
    static void KillInFreeSpins(PlayedGame game, Action<Call> prepare)
    {
        game.Server.Setup.Change(game.Uid, prepare);
        game.Restart();
        game.Enter();
        var take = new Scout(Orchard, MachineStory.Library.Open(MachineStory.Library.Find(Orchard)!)!).Takes()
            .Find(static take => take.Title.Contains("free spins"))!;
        game.GoToLobby();
        Scout.Fill(SlotServices.Current.Store, take.Stored);
        game.Enter();
        // Medals have a bet of their own while they run, and the spin is played at that bet so
        // that it counts for them.
        if (MedalManager.Instance is { IsRunning: true, Bet: var counts })
            UserProfile.Instance.currentBetNumber = counts;
        SlotController.Current!.SetCurrentBetNumber();
        new Chance(SlotServices.Current).Begin(take.Spins[^1]);
        game.StartSpin();
        // Far enough for the spin to have begun, but too early for its free spins to have been
        // played out.
        game.Wait(1.6);
        game.Restart(killed: true);
    }

    /// <summary>
    /// Making and registering the list are one step, so whoever reads Missions finds it known to
    /// Tasks.
    /// </summary>
    static TaskList Made()
    {
        var list = new TaskList("PlayedOutMissions");
        Tasks.Add(list);
        return list;
    }

    /// <returns>All that wins are counted in.</returns>
    static Dict Prepare(Call call)
    {
        Awards.Give(call, [.. Promotions.Select(static kind => new Dict
        {
            ["Type"] = kind, ["Count"] = 36_000L,
            ["ExtraData"] = new Dict { ["Multipler"] = 0.5, ["Value"] = 100.0, ["Tap"] = 1L },
        })]);
        foreach (var kind in (string[])["Win", "WinTime", "BigWin", "MegaWin", "CollectSymbol", "PlayFeature",
            "WinInFeature"])
            Missions.Add(call, new() { Type = kind, Count = Unreachable }, call.Now + TimeMark.Day);
        var state = call.Player.State;
        DictionaryUtil.GetDictionaryValue(state, "TopWinner", "State")!["Difficulty"] = 1L;
        // This comes last, so that the copy holds the buffs, the missions and the difficulty set
        // above.
        return new Dict(state.Where(static part => part.Value is Dict && part.Key is not ("player" or "group"))).Copy();
    }

    /// <summary>
    /// Builds one string in a fixed order, so that two plays can be compared at once and a failure
    /// shows which figure differs. The trophies and missions stand at the end, as their number can
    /// vary.
    /// </summary>
    static string Counted(Dict state, string machine)
    {
        var figures = new List<object?>
        {
            Of("MegaWinner", "CashCoins"), Of("WinAgain", "extraCoins"), Of("WinnerBooster", "extraCoins"),
            Of("JackpotWins", "coins"), Of("RepeatWin", "currentCoins"), Of("Tournament", "State", "Points"),
            Of("TopWinner", "State", "Points"), Of("BrixaLeagues", "State", "Points"),
            Of("Medal", "State", "Machines", machine, "Current"),
        };
        figures.AddRange((DictionaryUtil.GetListValue(state, "Trophy", "State", "Best", machine) ?? [])
            .Select(static win => DictionaryUtil.GetObject((Dict)win!, "Coins")));
        figures.AddRange(DictionaryUtil.GetDictionaryValue(state, "tasks", Missions.Name)!.Values
            .Select(static task => DictionaryUtil.GetObject((Dict)task!, "currentx")));
        return string.Join(' ', figures);

        // A promotion that has stored nothing yet reads as 0, the same as one that has counted
        // nothing.
        object? Of(params string[] path) => DictionaryUtil.GetObject(state, path) ?? 0;
    }
}
