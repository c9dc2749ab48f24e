/*
 * Closes or leaves a window just before it would open the next, and checks that nothing follows
 * the player to where they are now. Set prepares the server's state so that a prize or a new level
 * is close at hand, and CloseAndMeetNothing and TapMachine are the two ways of leaving. The prize
 * itself must not be lost: the tests go back, or play on, until it appears at a fitting moment.
 */
using Engine.Input;
using Events.Bingo;
using Events.Clans;
using Events.Missions;
using Events.Missions.Daily;
using Events.Tests.Missions;
using Game.Data;
using Game.Lobby;
using Game.Slots.Runtime;
using Server.Events.Bingo;
using Server.Events.Clans;
using Server.Events.PickAdventure;
using Server.Events.TreasureHunt;
using Server.Features;

namespace Events.Tests;

/// <summary>A window is about to lead on, and the player has already gone elsewhere.</summary>
public sealed class LeftWindowTests
{
    static DailyMissionManager Daily => DailyMissionManager.Instance;

    static Seat With(params string[] events) => Seat.Seasoned with { Level = 30, Events = events };

    /// <summary>
    /// Finds the feature by its type and changes its state for this player on the server. A game
    /// that has already loaded that state may need a restart to see it.
    /// </summary>
    static void Set<T>(PlayedGame game, Action<T, Server.Requests.Call> change) where T : Feature =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<T>(), call));

    /// <summary>
    /// Takes the first visible card that a tap can reach, so the tap doesn't go to a machine that
    /// something else covers.
    /// </summary>
    static void TapMachine(PlayedGame game) => game.Input.Click(game.Stage.Root
        .GetAllBelow<CardContainerNew>(hidden: false).Select(static card => card.Node).First(game.Reaches));

    /// <summary>Closes the topmost window a moment before it would open the next.</summary>
    static void CloseAndMeetNothing(PlayedGame game, double after)
    {
        // The delay has to end just before the next window is due. The list of dialogs is cleared
        // only then, so the three seconds after the tap show whether one still opens.
        game.Wait(after);
        game.Met.Clear();
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(3);
        Assert.Empty(game.Met);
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
        CloseAndMeetNothing(game, 1.2);
        // The second visit has to hand over the chest that the first was closed on.
        game.Click("LobbyTreasureHunterGameButton");
        game.Meet("TreasureHunterGameFinalAwardDialog");
    });

    [Fact]
    public void So_does_the_track_with_respins_that_follow_a_finished_level() =>
        PlayedGame.Run(With("SecPickGame"), game =>
    {
        // Level and node are set together, to stand where a finished level is followed by respins.
        Set<PickAdventureEvent>(game, static (adventure, call) =>
            (adventure.StateOf(call)!.Level, adventure.StateOf(call)!.Node) = (2, 5));
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbySecPickGameButton");
        game.Until(() => game.Shows("SecPickGameLevelAwardDialog"));
        game.Wait(1.5);
        game.Click("SecPickGameLevelAwardDialog/ContentPanel/BtnAccept");
        // The award has to be gone before the delay of 3.7 seconds is counted, for it is the track
        // below that gets closed.
        game.Until(() => game.Dialogs.Count == 1);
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
        // The player has to be in a club before the mission can be written into it.
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
        // The mission runs for 600,000 milliseconds, ten minutes, and so outlasts the test.
        Set<ClanEvent>(game, (clans, call) => clans.LifeOf(call)!.State.Club!.Mission =
            new() { Row = 0, Start = game.Now, End = game.Now + 600_000 });
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Wait(2);
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnMission");
        game.Meet("BrixaClanMissionDialog");
        game.Input.Click(game.Find("BrixaClanMissionDialog/ContentPanel/BtnAccept"));
        // A short wait lets the windows give the lobby free, but the tap still comes before the
        // mission's own way into a machine.
        game.Wait(0.35);
        TapMachine(game);
        game.Wait(3);
        Assert.NotEqual("Lobby", game.Scene);
        Assert.Empty(game.Dialogs);
    });

    [Fact]
    public void The_days_last_prize_waits_until_the_next_place_is_seen_and_pays_once() => PlayedGame.Run(
        With("DailyMission", "MissionPass", "DailyMissionChallenge", "DiamondChallenge") with { Level = 12 }, game =>
    {
        const string Prize = nameof(DailyMissionChallengeFinalAwardDialog);
        // Set by the message that the final award is due. The listener is in place before the
        // first mission is finished, so the message can't be missed.
        var due = false;
        game.CloseDialogs();
        game.Stage.Bus.Listen(MissionMsg.FinalAwardDue, () => due = true);
        // Each round buys one mission with gems, collects it and goes on to the next, until the
        // whole list is done.
        while (!Daily.CheckMissionListAllDone())
        {
            game.OpenTab(MissionMainPanelDialog.Daily);
            var mission = Daily.GetCurrentMission()!;
            // Rows that are not active may still hold a mission, so the row must be both active
            // and the one for the current mission.
            var row = game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
            game.Click(row.Find("UseGemBtn")!);
            game.Accept("UseGemsCompleteMissionDialog");
            game.Until(mission.IsTaskCollect);
            game.Click(row.Find("BtnAccept")!);
            game.Then("DailyMissionSettlementDialog");
        }
        game.Until(() => due);
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Wait(0.4);
        TapMachine(game);
        game.Until(() => game.Dialogs.Count > 0);
        // The prize must not show up over the windows on the way into the machine, so this is
        // checked each time until they are gone.
        game.Until(() =>
        {
            Assert.False(game.Shows(Prize));
            return game.Dialogs.Count == 0;
        });
        game.Wait(0.3);
        Assert.Empty(game.Dialogs);

        // Read after the missions were paid for, so that a rise can only come from the prize.
        var gems = game.Booked().Gems;
        game.Accept(Prize);
        game.CloseDialogs();
        Assert.True(game.Booked().Gems > gems);
        // From here the prize would be a second one: neither the lobby nor the opened tab may
        // bring it again.
        game.Met.Clear();
        game.GoToLobby();
        game.OpenTab(MissionMainPanelDialog.Daily);
        game.Wait(3);
        Assert.DoesNotContain(Prize, game.Met);
    });

    [Fact]
    public void A_bingo_card_that_was_left_pays_its_level_between_spins_and_opens_no_list() =>
        PlayedGame.Run(With("Bingo"), game =>
    {
        var bingo = BingoGameManager.Instance;
        game.Enter();
        bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        // The score is filled up before each play, so the card never runs short on its way to the
        // next level.
        while (!bingo.mSwitchLevel)
        {
            Set<BingoEvent>(game, static (cards, call) => cards.StateOf(call)!.Score = 20);
            // Answered is there for its effect and is true in any case. It stands first so that a
            // dialog over the card is out of the way before the next play is tried.
            game.Until(() => Answered() && bingo.DoPlay());
            // The next round has to wait for the reply, unless the level has already changed.
            game.Until(() => Answered() && (!bingo.IsRequesting || bingo.mSwitchLevel));
        }
        game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
        game.Until(() => game.Dialogs.Count == 0);
        game.Wait(3.8);
        game.Click("BottomBar/BtnSpin");
        // The level's dialog may come only between spins, so each look fails if it shows while the
        // reels turn.
        game.Until(() =>
        {
            Assert.False(game.Machine.spinning && game.Shows(nameof(BingoGameLevelSwitchDialog)));
            return game.Shows(nameof(BingoGameLevelSwitchDialog));
        });
        // Cleared once the level's dialog is there, so that only what follows its closing is
        // searched for the list of awards.
        game.Met.Clear();
        game.CloseDialogs();
        game.Wait(2);
        Assert.DoesNotContain(nameof(BingoGameLevelAwardDialog), game.Met);

        bool Answered()
        {
            if (game.Dialogs.Count > 1) game.Answer();
            return true;
        }
    });
}
