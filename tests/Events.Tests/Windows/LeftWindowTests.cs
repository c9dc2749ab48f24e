/*
 * Leaves a window just before it would open the next one, and checks that what was due neither
 * intrudes on the new place nor gets lost. Set prepares an event's state on the server, helpers
 * such as FinishMissions, FinishBingoLevel and OpenBoxAndLeave bring a prize to the point where it
 * is due, and Leave closes the window. HoldSpinAndMeet then checks that the prize waits for the
 * end of a spin. The waits are tuned to the moment between a window's closing and its successor,
 * so changing them can make a test miss its case.
 */
using Engine.Input;
using Events.Bingo;
using Events.Clans;
using Events.Leagues;
using Events.Missions;
using Events.Missions.Daily;
using Events.QuestMap;
using Events.Tests.Missions;
using Events.TreasureHunt;
using Events.Tests.Bingo;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Dialogs;
using Game.Lobby;
using Game.Slots.Runtime;
using Server.Events.Bingo;
using Server.Events.Clans;
using Server.Events.Leagues;
using Server.Events.PickAdventure;
using Server.Events.TreasureHunt;
using Server.Features;

namespace Events.Tests.Windows;

/// <summary>A window is about to lead on, and the player has already gone elsewhere.</summary>
public sealed class LeftWindowTests
{
    const string Prize = nameof(DailyMissionChallengeFinalAwardDialog);

    static DailyMissionManager Daily => DailyMissionManager.Instance;

    /// <summary>
    /// Tests that need another level or seed change the returned seat by a further "with".
    /// </summary>
    static Seat With(params string[] events) => Seat.Seasoned with { Level = 30, Events = events };

    /// <summary>
    /// Changes the server's state only. The client learns of it by a restart, a request or an
    /// update of the event's manager.
    /// </summary>
    static void Set<T>(PlayedGame game, Action<T, Server.Requests.Call> change) where T : Feature =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<T>(), call));

    /// <summary>
    /// Takes the first card that a tap can really reach, and fails if there is none. It doesn't
    /// wait for the machine to open.
    /// </summary>
    static void TapMachine(PlayedGame game) => game.Input.Click(game.Stage.Root
        .GetAllBelow<CardContainerNew>(hidden: false).Select(static card => card.Node).First(game.Reaches));

    /// <summary>Closes the topmost window a moment before it would open the next.</summary>
    static void CloseAndMeetNothing(PlayedGame game, double after)
    {
        game.Wait(after);
        // Cleared after the wait, so that the window now being closed isn't taken for one that
        // followed it.
        game.Met.Clear();
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(3);
        Assert.Empty(game.Met);
    }

    /// <summary>
    /// Waits until no window is left, not just the one that was closed, so it ends only if nothing
    /// else stays open.
    /// </summary>
    static void Leave(PlayedGame game)
    {
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Until(() => game.Dialogs.Count == 0);
    }

    /// <summary>What comes by itself is due while SPIN is held: it lets the spin begin and end.</summary>
    static void HoldSpinAndMeet(PlayedGame game, string dialog)
    {
        // Remembered before the press, because a rise in this number shows that the held spin has
        // counted.
        var spins = UserProfile.Instance.spinCount;
        Hand.Press(game.Input, game.Find("BottomBar/BtnSpin"));
        game.Wait(1.5);
        game.Input.Release();
        game.Until(() => UserProfile.Instance.spinCount > spins);
        game.Until(() =>
        {
            // Checked at every look until the dialog shows, so an appearance during the spin fails
            // at once.
            Assert.False(game.Machine.spinning && game.Shows(dialog));
            return game.Shows(dialog);
        });
    }

    /// <summary>Until the day's last prize is due, and the missions still lie open.</summary>
    internal static void FinishMissions(PlayedGame game)
    {
        var due = false;
        // Listening starts before the first mission is collected, since the message could
        // otherwise pass unheard and the last wait would never end.
        game.Stage.Bus.Listen(MissionMsg.FinalAwardDue, () => due = true);
        while (!Daily.CheckMissionListAllDone())
        {
            // The panel may have closed after a settlement, and is opened again for the next
            // mission.
            if (game.Dialogs.Count == 0) MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
            game.OpenTab(MissionMainPanelDialog.Daily);
            var mission = Daily.GetCurrentMission()!;
            // The row is found by the mission it holds, not by its place in the list, and hidden
            // rows are passed over.
            var row = game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
            game.Click(row.Find("UseGemBtn")!);
            game.Accept("UseGemsCompleteMissionDialog");
            // The gems are spent by a request, so the row can be collected only once the mission
            // is known to be complete.
            game.Until(mission.IsTaskCollect);
            game.Click(row.Find("BtnAccept")!);
            game.Then("DailyMissionSettlementDialog");
        }
        game.Until(() => due);
    }

    /// <summary>Until the last call of a level has been answered.</summary>
    static void FinishBingoLevel(PlayedGame game)
    {
        var bingo = BingoGameManager.Instance;
        bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        while (!bingo.mSwitchLevel)
        {
            // The score is refilled before each call, so that the level can be played to its end
            // without earning more.
            Set<BingoEvent>(game, static (cards, call) => cards.StateOf(call)!.Score = 20);
            // DoPlay is tried again until it accepts the call.
            game.Until(() => Answered() && bingo.DoPlay());
            // The call is over when no request is running, or as soon as the level is to switch.
            game.Until(() => Answered() && (!bingo.IsRequesting || bingo.mSwitchLevel));
        }

        // Clears away any window above the card, which would hold up play. It returns true so that
        // it can stand in front of the real condition and run at every look.
        bool Answered()
        {
            if (game.Dialogs.Count > 1) game.Answer();
            return true;
        }
    }

    /// <summary>Opens a treasure box, and leaves the hunt before it shows what it held.</summary>
    static void OpenBoxAndLeave(PlayedGame game)
    {
        var hunt = TreasureHunterGameManager.Instance;
        // Replaces the boxes with a single one in slot 0, where the clicks below expect it.
        Set<TreasureHuntEvent>(game, static (hunt, call) => hunt.StateOf(call)!.Boxes =
            [new() { Slot = 0, Type = TreasureHuntRules.Box + "B" }]);
        hunt.UpdateStatus();
        game.Settle();
        hunt.OpenIndieGameMainPanelDialog();
        game.Meet<TreasureHunterGameMainPanelDialog>();
        game.Click("Slot0/Box/LockPanel");
        game.Wait(0.5);
        // The box is unlocked by time, so 46 minutes are skipped and the hunt is opened anew to
        // offer its collect button.
        game.Skip(TimeSpan.FromMinutes(46));
        game.CloseDialogs();
        hunt.OpenIndieGameMainPanelDialog();
        game.Meet<TreasureHunterGameMainPanelDialog>();
        game.Input.Click(game.Find("Slot0/Box/CollectPanel/BtnCollect"));
        // Too short for the award to show, so the hunt is left with the box opened but its
        // contents untold.
        game.Wait(0.3);
        Leave(game);
    }

    [Fact]
    public void Closing_the_treasure_hunt_keeps_its_great_chest_for_the_next_visit() =>
        PlayedGame.Run(With("TreasureHunt"), game =>
    {
        Set<TreasureHuntEvent>(game, static (hunt, call) => hunt.StateOf(call)!.Node = 414);
        game.Restart();
        game.CloseDialogs();
        game.Input.Click(game.Find("LobbyTreasureHunterGameButton"));
        game.Until(() => game.Dialogs.Count > 0);
        // Leaves the hunt 1.2 seconds after it came up, when the great chest is due but not yet
        // shown.
        CloseAndMeetNothing(game, 1.2);
        game.Click("LobbyTreasureHunterGameButton");
        game.Meet("TreasureHunterGameFinalAwardDialog");
    });

    [Fact]
    public void So_does_the_track_with_respins_that_follow_a_finished_level() =>
        PlayedGame.Run(With("SecPickGame"), game =>
    {
        // Puts the track where a finished level's award comes up on opening, with respins to
        // follow it.
        Set<PickAdventureEvent>(game, static (adventure, call) =>
            (adventure.StateOf(call)!.Level, adventure.StateOf(call)!.Node) = (2, 5));
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbySecPickGameButton");
        game.Until(() => game.Shows("SecPickGameLevelAwardDialog"));
        game.Wait(1.5);
        game.Click("SecPickGameLevelAwardDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Dialogs.Count == 1);
        // The level's award is gone and only the track is open. Its cross is tapped just before
        // the respins would come.
        CloseAndMeetNothing(game, 3.7);
        game.Click("LobbySecPickGameButton");
        game.Until(() => game.Dialogs.Count == 2);
        Assert.Equal("SecPickGameRespinDialog", game.Dialogs[1].Node.Name);

        // Nor can it be closed in the very frame in which they come.
        Assert.False(game.Reaches(game.Dialogs[0].BtnClose!.Node));
    });

    [Fact]
    public void A_machine_that_is_tapped_after_the_clubs_lets_go_is_what_opens() =>
        PlayedGame.Run(With("Clans", "DailyMission"), game =>
    {
        // The club must have been joined and the answer settled, because the mission below is
        // written into that club's state.
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
        Set<ClanEvent>(game, (clans, call) => clans.LifeOf(call)!.State.Club!.Mission =
            new() { Row = 0, Start = game.Now, End = game.Now + 600_000 });
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Wait(2);
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnMission");
        game.Meet("BrixaClanMissionDialog");
        game.Input.Click(game.Find("BrixaClanMissionDialog/ContentPanel/BtnAccept"));
        // The button has been tapped and the windows are closing, but the missions haven't opened
        // yet. The machine tapped now must win over them.
        game.Wait(0.35);
        TapMachine(game);
        game.Wait(3);
        Assert.NotEqual("Lobby", game.Scene);
        Assert.Empty(game.Dialogs);
    });

    /// <summary>The league's season ends while the hall is open, and tells its result as that closes.</summary>
    [Fact]
    public void The_clubs_lets_go_leads_on_after_a_window_that_has_waited_behind_the_hall() =>
        PlayedGame.Run(With("Clans", "DailyMission", "MissionPass", "Leagues"), game =>
    {
        Set<BrixaLeaguesEvent>(game, static (league, call) => league.StateOf(call)!.Points = 90_000);
        game.Restart();
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
        var end = BrixaLeaguesManager.Instance.GetExpireDateTime();
        // Restarts 40 seconds before the season ends. If it ends in 5 days, that is 5 - 0.000463 =
        // 4.999537 days from now.
        game.Restart(days: (end - ServerTime.Now).TotalDays - 40 / 86400.0);
        Set<ClanEvent>(game, (clans, call) => clans.LifeOf(call)!.State.Club!.Mission =
            new() { Row = 0, Start = game.Now, End = game.Now + 6_000_000 });
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Wait(2);
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnMission");
        game.Meet("BrixaClanMissionDialog");
        // The season has to end while the hall still covers the lobby, so that its result is
        // waiting when the button is tapped.
        game.Until(() => ServerTime.Now > end.AddSeconds(3));
        var go = game.Find("BrixaClanMissionDialog/ContentPanel/BtnAccept");
        game.Input.Click(go);
        game.Wait(0.1);
        // An impatient finger taps twice.
        game.Input.Press();
        game.Input.Release();
        game.Meet<BrixaLeaguesResultDialog>();
        // The missions must wait behind the result and come only once it has been closed.
        Assert.DoesNotContain(nameof(MissionMainPanelDialog), game.Met);
        game.CloseDialogs();
        Assert.Contains(nameof(MissionMainPanelDialog), game.Met);
    });

    [Fact]
    public void A_treasure_box_waits_for_the_end_of_another_window_and_of_free_spins() =>
        PlayedGame.Run(With("TreasureHunt") with { Seed = 1 }, game =>
    {
        const string Box = "TreasureHunterGameTreasureBoxAwardDialog";
        OpenBoxAndLeave(game);
        game.Input.Click(game.Find("BtnEvents"));
        game.Wait(4);
        // The events window lies on top, so the box's award has to hold back until that is left.
        Assert.False(game.Shows(Box));
        Leave(game);
        game.Meet(Box);
        game.CloseDialogs();

        game.Enter();
        // Whether a big win comes up between free spins depends on the draws, so rounds are played
        // until one has, with a limit of 100.
        for (var (round, covered) = (0, false); !covered; round++)
        {
            Assert.True(round < 100);
            OpenBoxAndLeave(game);
            game.Input.Click(game.Find("BottomBar/BtnSpin"));
            game.Wait(1);
            // The callback only watches. It returns false, so the spin is never cut short.
            game.FinishSpin(() =>
            {
                Assert.False(game.Dialogs.Count > 1 && game.Shows(Box));
                covered |= BetweenSpins.Now && DialogManager.Top is IBigWinDialog;
                return false;
            });
            game.CloseDialogs();
        }
    });

    [Fact]
    public void A_finished_quest_doesnt_pay_under_a_finger() => PlayedGame.Run(With("QuestMap"), game =>
    {
        // The gems are for finishing the quest at once, instead of playing for it.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Gems = 5000);
        game.Restart();
        game.CloseDialogs();
        QuestGameManager.Instance.OpenQuestGameMainPanelDialog();
        game.Meet<QuestGameMainPanelDialog>();
        game.Click("LevelTaskPanel_1/TaskNodeItem_1/BtnSpin");
        game.Until(() => game.Dialogs.Count == 2);
        game.Click("ItemPanel/Item1");
        game.Until(static () => QuestGameManager.Instance.IsDoingQuestGameTask);
        game.Until(() => game.Scene != "Lobby" && !LoadingDialog.IsLoading);
        game.CloseDialogs();
        game.Click("CollectQuestGamePanel/Animation/ContentPanel/UseGemBtn");
        game.Then(nameof(UseGemsCompleteQuestDialog));
        // With the windows gone the finished quest is ready to pay, and the next spin is begun by
        // a held finger.
        game.Until(() => game.Dialogs.Count == 0);
        HoldSpinAndMeet(game, nameof(QuestGameNodeTaskSettlementDialog));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_days_last_prize_comes_neither_under_a_finger_nor_after_midnight(bool midnight) => PlayedGame.Run(
        With("DailyMission", "MissionPass", "DailyMissionChallenge", "DiamondChallenge") with { Level = 12 }, game =>
    {
        game.CloseDialogs();
        game.Enter();
        FinishMissions(game);
        Leave(game);
        if (!midnight)
        {
            HoldSpinAndMeet(game, Prize);
            return;
        }
        // The prize is still unpaid when the clock passes midnight, and what is met from here on
        // belongs to the new day.
        game.Stage.Clock.Skip(TimeSpan.FromHours(12.2));
        game.Met.Clear();
        game.Input.Click(game.Find("TopBar/Left/BtnHome"));
        game.Wait(6);
        game.CloseDialogs();
        // The new day has paid it.
        Assert.Single(game.Met, static name => name is Prize or "MissionPointSettlementDialog");
    });

    [Fact]
    public void The_days_last_prize_waits_until_the_next_place_is_seen_and_pays_once() => PlayedGame.Run(
        With("DailyMission", "MissionPass", "DailyMissionChallenge", "DiamondChallenge") with { Level = 12 }, game =>
    {
        game.CloseDialogs();
        FinishMissions(game);
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        // The missions are closing and the prize is about to follow when the machine is tapped.
        game.Wait(0.4);
        TapMachine(game);
        game.Until(() => game.Dialogs.Count > 0);
        // Watches every look until the last window of the change of place has gone, and the prize
        // may not show in any of them.
        game.Until(() =>
        {
            Assert.False(game.Shows(Prize));
            return game.Dialogs.Count == 0;
        });
        game.Wait(0.3);
        Assert.Empty(game.Dialogs);

        // The booked gems are compared, so that the prize must really have been paid and not only
        // shown.
        var gems = game.Booked().Gems;
        game.Accept(Prize);
        game.CloseDialogs();
        Assert.True(game.Booked().Gems > gems);
        game.Met.Clear();
        game.GoToLobby();
        game.OpenTab(MissionMainPanelDialog.Daily);
        game.Wait(3);
        // Back in the lobby with the missions open, the same prize would be due again if it hadn't
        // been marked as paid.
        Assert.DoesNotContain(Prize, game.Met);
    });

    [Fact]
    public void A_bingo_card_that_was_left_pays_its_level_between_spins_and_opens_no_list() =>
        PlayedGame.Run(With("Bingo"), game =>
    {
        game.Enter();
        FinishBingoLevel(game);
        Leave(game);
        game.Wait(4);
        HoldSpinAndMeet(game, nameof(BingoGameLevelSwitchDialog));
        // Auto-run is switched off before the dialogs are closed, so that no further spins start
        // while the test looks for the award list.
        game.Machine.autoRun = false;
        game.Met.Clear();
        game.CloseDialogs();
        game.Wait(2);
        Assert.DoesNotContain(nameof(BingoGameLevelAwardDialog), game.Met);
    });

    [Fact]
    public void So_does_a_chest_on_the_bingo_card() => PlayedGame.Run(With("Bingo"), game =>
    {
        ChestCard.Open(game, inMachine: true);
        game.Input.Click(ChestCard.Cell);
        // One second after the tap on the chest its award hasn't been shown yet, and the card is
        // left with it still owed.
        game.Wait(1);
        Leave(game);
        HoldSpinAndMeet(game, "BingoGameCoinsAwardDialog");
    });
}
