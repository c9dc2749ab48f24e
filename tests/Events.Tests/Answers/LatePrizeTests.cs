/*
 * Checks what happens when a prize, a purchase or a pick is answered after the player has moved on
 * to a spin, another window or the next day. The tests prepare state on the server, restart so
 * that the client loads it, and then set game.Lag, whose two numbers are frames to the server and
 * back at 60 a second. MeetAfterSpin holds the shared course for prizes that must wait for the
 * reels, and PlayToMidnight and SkipToMidnight the one for the change of day.
 */
using Engine.Input;
using Engine.Objects;
using Events.Clans;
using Events.Cooking;
using Events.Missions;
using Events.Missions.Daily;
using Events.PickCard;
using Events.QuestMap;
using Events.Tests.Missions;
using Events.Travel;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Network;
using Game.Slots.Runtime;
using Server.Events.Clans;
using Server.Events.Cooking;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Answers;

/// <summary>On a slow link the player has left a window before its answer comes.</summary>
public sealed class LatePrizeTests
{
    static readonly string[] Missions = ["DailyMission", "MissionPass", "DailyMissionChallenge", "DiamondChallenge"];

    static Seat With(params string[] events) => Seat.Seasoned with { Level = 30, Events = events };

    /// <summary>
    /// Changes a feature's state on the server only. A client that has loaded it already needs a
    /// restart to see the change, as the tests below do.
    /// </summary>
    static void Set<T>(PlayedGame game, Action<T, Server.Requests.Call> change) where T : Feature =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<T>(), call));

    /// <summary>Closes whatever can be closed, as fast as a finger does.</summary>
    static void LeaveAll(PlayedGame game)
    {
        // Twelve rounds of 0.15 seconds make at most 1.8 seconds, so the windows are usually gone
        // before a two-second answer. A window whose close button is hidden or covered just costs
        // a round, and one that never lets go fails the assertion at the end.
        for (var i = 0; i < 12 && game.Dialogs.Count > 0; i++)
        {
            if (game.Dialogs is [.., { BtnClose: { Node.Active: true } close }] && game.Reaches(close.Node))
                game.Input.Click(close.Node);
            game.Wait(0.15);
        }
        Assert.Empty(game.Dialogs);
    }

    /// <summary>The answer takes two seconds; the window is left at once, and SPIN tapped.</summary>
    static void MeetAfterSpin(PlayedGame game, Node tapped, string prize)
    {
        // The lag is set before the tap, so the tap's own request is slow: 60 frames there and 60
        // back. Met is emptied only after the windows are left, so that a prize shown too early
        // isn't taken for the late one.
        game.Lag = static () => (60, 60);
        game.Input.Click(tapped);
        game.Wait(0.25);
        LeaveAll(game);
        game.Met.Clear();
        game.Input.Click(game.Find("BottomBar/BtnSpin"));
        game.Until(() => game.Machine.machineController.ReelsRun);
        // The check inside runs each time the condition is asked, so a window that breaks into the
        // turning reels fails at once, even if the prize is met properly later.
        game.Until(() =>
        {
            Assert.False(game.Machine.machineController.ReelsRun && game.Met.Count > 0);
            return game.Met.Contains(prize);
        });
    }

    static void JoinClub(PlayedGame game)
    {
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
    }

    /// <summary>
    /// The score of 500 pays for the basket that is exchanged. The guide is switched off before the
    /// kitchen opens, so that it can't stand between the player and the button.
    /// </summary>
    [Fact]
    public void A_baskets_goods_wait_for_the_end_of_a_spin() => PlayedGame.Run(With("CookingMaster"), game =>
    {
        Set<CookingEvent>(game, static (kitchen, call) => kitchen.StateOf(call)!.Score = 500);
        game.Restart();
        CookingMasterManager.Instance.guide = false;
        game.Enter();
        CookingMasterManager.Instance.OpenIndieGameMainPanelDialog();
        game.Meet<CookingMasterMainDialog>();
        game.Wait(1);
        MeetAfterSpin(game, game.Find("BasketItem2/BtnExchange"), nameof(CookingMasterMaterialRewardDialog));
    });

    /// <summary>
    /// Two kinds of chest lead to two different windows, and both must wait for the reels.
    /// </summary>
    [Theory]
    [InlineData("Panel/Epic", "FantacyTravelGameBoxDialog")]
    [InlineData("FreeBox/OpenBtn", "FantacyTravelGameCollectBoxDialog")]
    public void So_does_a_chest_of_the_travel(string button, string prize) =>
        PlayedGame.Run(With("FantacyTravelGame", "WinnerClub"), game =>
    {
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        Set<TravelEvent>(game, static (travel, call) => travel.StateOf(call)!.Boxes = [3, 1, 1, 1]);
        game.Restart();
        game.Enter();
        FantacyTravelGameManager.Instance.OpenIndieGameMainPanelDialog();
        game.Meet<FantacyTravelGameMainDialog>();
        game.Wait(1);
        MeetAfterSpin(game, game.Find(button), prize);
    });

    /// <summary>
    /// The mission is left nearly finished, so that the one spin completes it. The row to tap is
    /// then the first visible one whose task can be collected; rows without a task are passed over.
    /// </summary>
    [Fact]
    public void So_does_what_a_daily_mission_pays() => PlayedGame.Run(With(Missions), game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.Spin();
        MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
        game.OpenTab(MissionMainPanelDialog.Daily);
        MeetAfterSpin(game, game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
            .First(static row => row.Node.ActiveSelf && row.myBaseTask?.IsTaskCollect() == true)
            .Node.Find("BtnAccept")!, "DailyMissionSettlementDialog");
    });

    [Fact]
    public void So_do_the_points_of_the_missions() => PlayedGame.Run(With(Missions), game =>
    {
        game.CloseDialogs();
        game.Enter();
        // The final prize of the finished missions is met and closed first. Otherwise its window
        // could come during the spin that MeetAfterSpin watches and fail the test for the wrong
        // reason.
        Windows.LeftWindowTests.FinishMissions(game);
        game.Meet<DailyMissionChallengeFinalAwardDialog>();
        game.CloseDialogs();
        game.Spin();
        game.CloseDialogs();
        MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
        game.OpenTab(MissionMainPanelDialog.Daily);
        MeetAfterSpin(game, game.Find("AwardLinePanel/1"), "MissionPointSettlementDialog");
    });

    /// <summary>
    /// Starting at 23:50 leaves ten minutes to finish the missions on the same day, before the
    /// clock is moved on.
    /// </summary>
    static void PlayToMidnight(Action<PlayedGame> play) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 12, Start = new(2030, 1, 15, 23, 50, 0, DateTimeKind.Utc), Events = Missions,
        }, game =>
    {
        game.CloseDialogs();
        Windows.LeftWindowTests.FinishMissions(game);
        play(game);
    });

    /// <summary>
    /// Stops ten seconds short of midnight, so the day changes while the game runs and not within
    /// the jump. At 23:52:00, for instance, it skips 7 minutes and 50 seconds.
    /// </summary>
    static void SkipToMidnight(PlayedGame game) =>
        game.Stage.Clock.Skip(ServerTime.Now.Date.AddDays(1).AddSeconds(-10) - ServerTime.Now);

    /// <summary>It waits behind another window: the new day offers it by itself.</summary>
    [Fact]
    public void The_days_last_prize_is_gone_after_midnight() => PlayToMidnight(static game =>
    {
        LeaveAll(game);
        game.Input.Click(game.Find("BtnEvents"));
        game.Wait(2);
        SkipToMidnight(game);
        // Ten of these seconds belong to the old day and fifteen to the new one. Closing the
        // window that stood in front then gives the old prize its chance to appear, which it must
        // not take.
        game.Wait(25);
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(4);
        Assert.False(game.Shows(nameof(DailyMissionChallengeFinalAwardDialog)));
    });

    /// <summary>
    /// The new day has offered it in the lobby, and perhaps the game doesn't know yet, or the challenge is over.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(2, true)]
    [InlineData(15, false)]
    public void Left_open_over_midnight_it_is_paid_by_the_tap_and_only_then(double after, bool isOver) =>
        PlayToMidnight(game =>
    {
        const string Prize = nameof(DailyMissionChallengeFinalAwardDialog);
        game.Until(() => game.Shows(Prize));
        game.Wait(2);
        var before = game.Booked();
        // An answer takes 80 frames, about 1.3 seconds. After the ten seconds below it is
        // midnight, and the tap follows 2 or 15 seconds later, so the client may or may not have
        // heard of the new day.
        game.Lag = static () => (20, 60);
        SkipToMidnight(game);
        game.Wait(10);
        if (isOver) game.Server.Setup.StopEvent("DailyMissionChallenge");
        game.Wait(after);
        // The server still keeps the challenge's event, which shows that midnight alone hasn't
        // paid the prize or thrown it away.
        Assert.Contains(game.Server.Setup.Read(game.Uid).Part("events").Keys,
            static id => id.StartsWith("DailyMissionChallenge", StringComparison.Ordinal));
        game.Input.Click(game.Find(Prize + "/ContentPanel/BtnAccept"));
        game.Wait(6);
        Assert.False(game.Shows(Prize) || game.Shows("OOPSTDialog"));
        Assert.Equal(0, DailyMissionManager.Instance.GetCurrentMission()!.index);
        var paid = game.Booked();
        // Exactly ten gems more rules out a second payment. The coins are only compared as
        // greater, and the restart below shows that nothing is added afterwards.
        Assert.True(paid.Coins > before.Coins && paid.Gems == before.Gems + 10);
        game.Lag = null;
        game.Restart();
        game.CloseDialogs();
        Assert.Equal(paid, game.Booked());
    });

    /// <summary>A node is bought on the map over a machine that isn't the quest's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_buys_a_node_of_the_quest_stays_at_his_machine(bool leaves) =>
        PlayedGame.Run(With("QuestMap"), game =>
    {
        // The quest's choice is sent and settled before the restart, so the client comes back with
        // its map ready.
        new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
        game.Settle();
        game.Restart();
        game.Enter("SugarVolcano");
        game.Click("SlotQuestGameButton");
        game.Meet<QuestGameMainPanelDialog>();
        game.Wait(1);
        game.Click("LevelTaskPanel_1/TaskNodeItem_1/UseGemBtn");
        game.Meet<UseGemsCompleteQuestDialog>();
        game.Lag = static () => (60, 60);
        game.Input.Click(game.Find("UseGemsCompleteQuestDialog/ContentPanel/BtnAccept"));
        // The window is left well within the two seconds of the answer, or it stays open; the
        // settlement must come in both cases.
        game.Wait(0.6);
        if (leaves) LeaveAll(game);
        game.Until(() => game.Shows("QuestGameNodeTaskSettlementDialog"));
        game.Lag = null;
        game.Wait(2);
        game.Click("QuestGameNodeTaskSettlementDialog/ContentPanel/BtnAccept");
        game.Wait(6);
        game.CloseDialogs();
        // A wrong change of scene could follow the windows with some delay, so it gets time to
        // happen before the scene is compared.
        game.Wait(5);
        Assert.Equal("SugarVolcano", game.Scene);
    });

    /// <summary>A notice comes behind LET'S GO; its button leads to a race, where the player stays a while.</summary>
    [Fact]
    public void Lets_go_is_forgotten_by_who_has_gone_elsewhere() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, AllEvents = true }, game =>
    {
        JoinClub(game);
        // The mission's end is set far enough ahead to outlast the two minutes that the player
        // spends at the race.
        Set<ClanEvent>(game, (clans, call) => clans.LifeOf(call)!.State.Club!.Mission =
            new() { Row = 0, Start = game.Now, End = game.Now + 600_000 });
        game.CloseDialogs();
        BrixaClanManager.Instance.Enter();
        game.Wait(2);
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnMission");
        game.Meet("BrixaClanMissionDialog");
        game.Input.Click(game.Find("BrixaClanMissionDialog/ContentPanel/BtnAccept"));
        game.Wait(0.3);
        game.Do("OpenSkyRaceActivityDialog");
        game.Click("SkyRaceActivityDialog/ContentPanel/BtnAccept");
        game.Wait(120);
        // With the race closed, the earlier LET'S GO could take its turn again. Four seconds later
        // no window may have come.
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(4);
        Assert.Empty(game.Dialogs);
    });

    /// <summary>The picture that waits for the answer comes a second after the pick.</summary>
    [Fact]
    public void A_finger_on_spin_isnt_taken_off_by_a_pick_that_waits() =>
        PlayedGame.Run(With("PickCard"), game =>
    {
        game.Enter("OrchardRiot");
        var board = PickGameManager.Instance;
        board.OpenIndieGameMainPanelDialog();
        game.Meet<PickGamePanelDialog>();
        game.Lag = static () => (90, 90);
        game.Input.Click(game.Find($"PosNode_{board.NowLevelInfo!.Covered.First().Id}"));
        game.Wait(0.25);
        LeaveAll(game);
        Hand.Press(game.Input, game.Find("BottomBar/BtnSpin"));
        // The finger stays down past the moment, one second after the pick, at which the waiting
        // picture would come and could take the press away.
        game.Wait(1.5);
        game.Input.Release();
        game.Wait(3);
        game.Lag = null;
        // A long press can start automatic spins, and FinishSpin needs the reels to come to an
        // end.
        game.Machine.autoRun = false;
        game.FinishSpin();
        Assert.True(UserProfile.Instance.spinCount > 0);
    });
}
