/*
 * Covers the moments around the last prize of several events: the pass, the bistro, the vaults,
 * the medals and the travels, and the letters sent when events have ended. The tests share a
 * pattern: the server's state is set to just before or after the last prize, the game is
 * restarted, often some days later, and then the dialogs, letters or texts are read. Where a text
 * names an event or a prize, it is compared with what the client itself uses elsewhere.
 */
using Engine.Graphics;
using Engine.Input;
using Events.Cooking;
using Events.LuckyVault;
using Events.Medals;
using Events.Missions.Pass;
using Events.QuestMap;
using Events.Tests.Missions;
using Events.Travel;
using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Lobby.News;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Game.UI.Tips;
using Server.Events.CircleRoad;
using Server.Events.Cooking;
using Server.Events.LuckyVault;
using Server.Events.Medals;
using Server.Events.QuestMap;
using Server.Events.Snakes;
using Server.Events.Travel;
using Server.Events.TreasureHunt;
using Server.Features;
using Server.Live;
using Server;

namespace Events.Tests.Rounds;

/// <summary>What an event says and does after its last prize.</summary>
public sealed class AfterLastPrizeTests
{
    /// <summary>The mission that reaches the pass's last level comes by itself; so its chest's notice goes.</summary>
    [Fact]
    public void Automatic_spins_go_on_after_the_last_level_of_the_pass() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass"] }, game =>
    {
        // Five stars short of all levels together, so that the next mission reaches the last one.
        game.Server.Setup.Give(game.Uid, "MissionStar",
            MissionPassManager.Instance.MissionChallengeLvList.Sum(static level => level.star) - 5);
        game.NearlyFinishMission();
        game.Restart();
        game.CloseDialogs();
        game.Enter();
        // Holding the button for two seconds starts the automatic spins; releasing it doesn't end
        // them.
        Hand.Press(game.Input, game.Find("BottomBar/BtnSpin"));
        game.Wait(2);
        game.Input.Release();
        game.Until(() => game.Shows("MissionChestUnlockDialog"), most: 300);
        var spins = UserProfile.Instance.spinCount;
        // Asks for two more spins, as one may already have been under way when the dialog came:
        // from 40, the count has to reach 42.
        game.Until(() => UserProfile.Instance.spinCount > spins + 1, most: 60);
    });

    [Fact]
    public void The_bistros_invitation_promises_what_the_next_round_pays() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["CookingMaster"] }, game =>
    {
        // Rounds count from zero, so this is the second one, whose prizes differ from those of a
        // first visit.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<CookingEvent>().StateOf(call)!.Round = 1);
        game.Restart();
        game.CloseDialogs();
        game.Do("OpenCookingMasterActivityDialog");
        game.Meet("CookingMasterActivityDialog");
        // Taken from the awards of the current round, so the invitation is measured against what
        // the manager would hand out.
        var chests = CookingMasterManager.Instance.GetNowRoundAwardList()
            .Find(static award => award.Type == "FantacyTravelGameBoxRare")!;
        Assert.Equal($"x{chests.Count}", game.Text("Prize/RareText"));
    });

    /// <summary>The game was closed over the prize, and the last bells had gone into baskets.</summary>
    [Fact]
    public void No_offer_covers_the_bistros_prize() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["CookingMaster"] }, game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            call.Player.Part("CookingMasterForGood")["taught"] = true;
            // Puts the player at the point where the game was closed: nothing left to serve with,
            // and the round's prize still waiting.
            var state = FeatureTable.Get<CookingEvent>().StateOf(call)!;
            (state.Score, state.Level, state.RoundAwardWaits) = (0, 5, true);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("CookingMasterLobbyBtn");
        game.Until(() => game.Shows("CookingMasterRoundAwardDialog"));
        game.Wait(2);
        // The two seconds before this give an offer time to come. The prize must still be the
        // topmost dialog.
        Assert.IsType<CookingMasterRoundAwardDialog>(game.Dialogs[^1]);
    });

    [Fact]
    public void Letters_call_an_event_by_the_name_that_players_know() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 30, Greeted = true, Events = ["TreasureHunt", "CircleRoad", "SnakeLadderGame", "CookingMaster"],
            Prepare = Seat.Welcomed,
        }, game =>
    {
        game.CloseDialogs();
        // Collected while the events run, since the list holds valid events only and they are over
        // after the restart.
        var names = EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Moves the four events forward, so that they owe the player something when they end.
            FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!.Node = 414;
            FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Building = 4;
            FeatureTable.Get<SnakesEvent>().StateOf(call)!.Site = 40;
            FeatureTable.Get<CookingEvent>().StateOf(call)!.LevelAwardWaits = true;
        });
        game.Restart(days: 9);
        var letters = EventManager.Instance.GetInboxQmEvent()
            .ConvertAll(static letter => letter.GetParaStringByPath("inbox", "content"))
            .FindAll(static text => text.StartsWith("Your prize from", StringComparison.Ordinal));
        // At least three letters have to be there; otherwise the check of their texts could pass
        // on an empty list.
        Assert.True(letters.Count > 2);
        Assert.All(letters, text =>
            Assert.Contains(names, name => text.Contains(name, StringComparison.OrdinalIgnoreCase)));
    });

    /// <summary>
    /// Seven places for each vault. Both stands for a vault whose two finds have been made, Tried
    /// for one where two keys were used without opening it to the end.
    /// </summary>
    static readonly string[] Both = ["Empty", "Picked", "None", "None", "None", "None", "None"],
        Tried = ["Key", "Key", "None", "None", "None", "None", "None"];

    /// <summary>As on their pages in the lobby's list of events, and on their own screens.</summary>
    [Fact]
    public void Letters_of_the_voyage_the_bingo_and_the_travels_name_them_as_the_game_does() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 60, Greeted = true, Events = ["MissionPass", "DailyMission", "Bingo", "Travel"],
            Prepare = Seat.Welcomed,
        }, static game =>
    {
        game.CloseDialogs();
        var names = EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
        game.Server.Setup.Give(game.Uid, "MissionStar", 400);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Leaves unused material, and below it goals that are reached but not collected, so
            // that both events have something to send by letter.
            FeatureTable.Get<TravelEvent>().StateOf(call)!.Material = 3000;
            foreach (var goal in ((Dict)call.Player.Part("tasks")["BingoGameTask"]!).Values.Cast<Dict>())
                goal["status"] = (long)TaskState.Reached;
        });
        game.Restart(days: 30);
        // Letters are picked by the start of their event's identifier, so letters of other events
        // don't change the count.
        var letters = EventManager.Instance.GetInboxQmEvent()
            .Where(static letter => letter.eventID.StartsWith("MissionPass", StringComparison.Ordinal)
                || letter.eventID.StartsWith("Bingo", StringComparison.Ordinal)
                || letter.eventID.StartsWith("Fantacy", StringComparison.Ordinal))
            .Select(static letter => letter.GetParaStringByPath("inbox", "content")).ToList();
        Assert.Equal(3, letters.Count);
        Assert.All(letters, text =>
            Assert.Contains(names, name => text.Contains(name, StringComparison.OrdinalIgnoreCase)));
    });

    /// <summary>On the last two days no key comes any more.</summary>
    [Theory]
    [InlineData(5.2, false, true)]
    [InlineData(8.2, true, false)]
    public void Nobody_is_invited_to_vaults_that_he_has_emptied(double days, bool opened, bool invited) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 60, Events = ["LuckyVault"] }, game =>
        {
            game.Server.Setup.Change(game.Uid, call =>
            {
                // The silver vault is emptied in both cases, so the gold one alone decides: after
                // 5.2 days it still holds something and the player is invited, after 8.2 days it
                // is empty and he isn't.
                var vaults = FeatureTable.Get<LuckyVaultEvent>().StateOf(call)!;
                (vaults.Gold, vaults.Silver) = ([.. opened ? Both : Tried], [.. Both]);
            });
            game.Restart(days: days);
            game.CloseDialogs();
            var pages = EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
            var banners = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(0)
                .ConvertAll(static banner => banner.CarouselAdKey);
            // The page in the list and the banner in the lobby must agree, so that neither invites
            // when the other doesn't.
            Assert.Equal((invited, invited), (pages.Contains("LUCKY VAULT"), banners.Contains("LuckyVaultGame")));
        });

    /// <summary>A machine whose five medals are won asks for no higher bet to win more of them.</summary>
    [Fact]
    public void A_machine_with_all_medals_opens_its_cabinet_at_any_bet() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["Medals"] }, static game =>
        {
            // Five entries in each list, with equal values, make a machine that has all its
            // medals.
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines["OrchardRiot"] =
                new() { Times = [1, 2, 3, 4, 5], Targets = [1, 2, 3, 4, 5] });
            game.Restart();
            game.Enter();
            // Steps down until no lower bet is left, since the lowest bet is where the cabinet
            // would ask for a higher one.
            while (BetConfig.GetInstance().PrevBetting()) { }
            SlotController.Current!.SetCurrentBetNumber();
            var bet = UserProfile.Instance.currentBetNumber;
            game.Wait(1.5);
            Assert.False(game.Find("MedalPendantItem/BetChangeTip1").GetBelow<CommonAniTipPanel>()!.isOpening);
            Assert.False(game.Shows("MedalPendantItem/Level"));
            game.Click("MedalPendantItem");
            // The tap must open the cabinet and leave the bet alone, rather than raise it.
            Assert.Equal(bet, UserProfile.Instance.currentBetNumber);
            game.Meet("MedalMainDialog");
        });

    /// <summary>After the fifth landmark comes the grand prize.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void The_last_landmark_sends_nobody_to_a_next_stop(int level, bool goesOn) => PlayedGame.Run(
        Seat.Seasoned with { Level = 120, Events = ["WinnerClub", "Travel"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Both cases stand at the last node with material to spare, so the level's award
                // follows directly; they differ only in the level, 4 or the last one, 5.
                var trip = FeatureTable.Get<TravelEvent>().StateOf(call)!;
                (trip.Level, trip.Node, trip.Material, trip.SouvenirAt) = (level, 5, 2000, [0, 0, 0, 0, 0]);
            });
            game.Restart();
            game.CloseDialogs();
            game.Click("LobbyFantacyTravelGameButton");
            game.Meet<FantacyTravelGameNodeAwardDialog>();
            game.Click("FantacyTravelGameNodeAwardDialog/ContentPanel/BtnAccept");
            game.Until(() => game.Dialogs[^1] is FantacyTravelGameLevelAwardDialog);
            // Works in both directions: the words must be there after level 4 and must be missing
            // after level 5.
            Assert.Equal(goesOn,
                game.Text("FantacyTravelGameLevelAwardDialog/ContentPanel/Text").Contains("next stop"));
        });
}
