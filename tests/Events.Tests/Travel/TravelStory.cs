/*
 * Plays a whole trip as one chain of chapters, run by Play in a fixed order because each builds on
 * the state the one before has left. Change writes a later point of the trip into the server's
 * state and restarts the client, which spares the story the long way there. Open and Collect then
 * drive the board through its dialogs, and AssertBooksAgree compares the client's figures with the
 * server's after the chapters that spend or earn.
 */
using Events.Travel;
using Game.Account;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Travel;

/// <summary>
/// One trip: join the club, win chests, build, collect a souvenir, finish, exchange, and begin the next.
/// </summary>
public sealed class TravelStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["FantacyTravelGame", "WinnerClub"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("FantacyTravelGameActivityDialog", "OpenFantacyTravelGameDialog")];

    static FantacyTravelGameManager Trip => FantacyTravelGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        WinChests(game);
        BuildTheFirstStages(game);
        LookAround(game);
        FinishALandmarkAfterARestart(game);
        FinishTheTrip(game);
        Exchange(game);

        ComeHome(game);
        // A new trip starts at the first stage of the first landmark, with one chest at hand.
        Assert.Equal((1, 1, 1), (Trip.mNowLevel, Trip.mNowNode, Trip.GetsNumberOfAllBoxes()));
    }

    /// <summary>The trip ends with bricks for the last two stages, and nothing of them collected.</summary>
    static void ComeHome(PlayedGame game)
    {
        // An empty SouvenirAt keeps souvenirs out of the sum that is checked below.
        Change(game, state =>
            (state.Level, state.Node, state.Material, state.FinalPaid, state.SouvenirAt) = (5, 4, 540, false, []));
        game.Restart(days: 10);
        game.Meet("FantacyTravelGameLeftAwardDialog");
        var coins = game.Coins;
        game.Click("FantacyTravelGameLeftAwardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        // The terms add up to 128.25 timely bonuses, 100 of them the final award that
        // FinishTheTrip checks by itself. One coin of tolerance allows for rounding.
        Assert.Equal((2.05 + 2.2 + 24 + 100) * UserProfile.Instance.timelyBonus, game.Coins - coins, 1.0);
        // The later trip that Play checks after this chapter must have begun by then.
        game.Restart(days: 18);
    }

    static void WinChests(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyFantacyTravelGameButton");
        game.Meet("WinnerClubMainDialog");
        game.CloseDialogs();
        game.Enter();
        // Without membership the machine shows no button for the trip.
        Assert.False(game.Shows("SlotFantacyTravelGameButton"));
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        // Makes the client ask for its buffs, so that the button appears without a restart.
        new BuffRequest().Send();
        game.Wait(2);
        game.CloseDialogs();
        Assert.True(game.Shows("SlotFantacyTravelGameButton"));
        game.Picture("a new member");
        game.Restart();
        game.CloseDialogs();
        FantacyTravelGameManager.OpenClub();
        game.Click("WinnerClubGuideDialog/ContentPanel/BtnAccept");
        game.Meet<FantacyTravelGameMainDialog>();
        game.CloseDialogs();
        game.Enter();
        game.Click("BottomBar/BtnMore");
        // The club's own tip comes first, once.
        game.Wait(1);
        game.Click("BottomBar/BtnMore");
        game.Wait(1);
        game.Picture("the bet's tip");
        Assert.True(game.Find("SlotFantacyTravelGameSliderTipPanel").Get<Game.UI.Tips.CommonAniTipPanel>()!.isOpening);
        // One chest is there from the start, so more than one means that a spin has won another;
        // the badge then shows 2.
        game.SpinUntil(() => Trip.GetsNumberOfAllBoxes() > 1);
        game.Wait(2);
        game.CloseDialogs();
        Assert.Equal(2, game.Number("SlotFantacyTravelGameButton/RedPoint"));
        game.GoToLobby();
    }

    static void BuildTheFirstStages(PlayedGame game)
    {
        Open(game);
        game.Click("Panel/Epic");
        game.Meet<FantacyTravelGameBoxDialog>();
        game.Click("BtnSkip");
        game.Wait(3.4);
        game.Picture("a stage rises");
        Assert.False(game.Shows("FantacyTravelGameMainDialog/Top/BtnClose"), "a stage is seen to its end");
        Collect<FantacyTravelGameNodeAwardDialog>(game);
        // The one epic chest fills two stages, hence two awards of the same kind in a row, and
        // stage 3 is current afterwards.
        Collect<FantacyTravelGameNodeAwardDialog>(game);
        game.Click("Tip/AwardPanel/Collect/BtnCollect");
        Collect<FantacyTravelGameLevelBuffAwardDialog>(game);
        game.Click("FreeBox/OpenBtn");
        Collect<FantacyTravelGameCollectBoxDialog>(game);
        game.Wait(1);
        game.Picture("two stages");
        // The free chest and the first souvenir have been taken, so neither button may be offered
        // any more.
        Assert.Equal((3, false, false),
            (Trip.mNowNode, game.Shows("FreeBox/OpenBtn"), game.Shows("Collect/BtnCollect")));
        AssertBooksAgree(game);
    }

    static void LookAround(PlayedGame game)
    {
        game.Drag("ScrollView/Viewport", new(-200, 0));
        game.Wait(1);
        game.Picture("the next stop");
        Assert.Equal("0/80", game.Text("NodeProgressPanel/Slider/Text"));
        // Goes back by one landmark, after the drag has turned the view to the next.
        game.Click("ContentPanel/BtnLeft");
        game.Click("ContentPanel/BtnInfo");
        game.Meet<FantacyTravelGameLevelInfoDialog>();
        game.Meet<FantacyTravelGameMainDialog>();
        game.Click("Top/BtnInfo");
        game.Meet<FantacyTravelGameInfoDialog>();
    }

    /// <summary>The game was left with the fifth stage full and not collected.</summary>
    static void FinishALandmarkAfterARestart(PlayedGame game)
    {
        Change(game, state => (state.Level, state.Node, state.Material, state.SouvenirAt) = (2, 5, 170, [0, 0]));
        game.CloseDialogs();
        game.Click("LobbyFantacyTravelGameButton");
        game.Wait(0.5);
        // The restart alone must not move the trip on: the full stage still waits for its award.
        Assert.Equal(5, Trip.StageOf(2));
        Collect<FantacyTravelGameNodeAwardDialog>(game);
        Collect<FantacyTravelGameLevelAwardDialog>(game);
        game.Until(() => Trip.currentLevel == 3 && game.Shows("ContentPanel/BtnLeft"));
        // The fifth stage takes 160 of the 170 bricks, and the ten left over count towards the
        // next landmark.
        Assert.Equal("10/120", game.Text("NodeProgressPanel/Slider/Text"));
        AssertBooksAgree(game);
    }

    static void FinishTheTrip(PlayedGame game)
    {
        // The last stage of the last landmark is empty, and the six chests together must fill it.
        Change(game, state =>
            (state.Level, state.Node, state.Material, state.Boxes, state.SouvenirAt) = (5, 5, 0, [3, 1, 1, 1],
                [0, 0, 0, 0, 0]));
        Open(game);
        // The board opens at landmark 5, so three steps to the left show 4, 3 and 2.
        for (var level = 4; level > 1; level--)
        {
            game.Click("ContentPanel/BtnLeft");
            game.Wait(1);
            game.Picture($"landmark {level}");
        }
        game.Click("BtnOpenAll");
        game.Meet<FantacyTravelGameBoxDialog>();
        game.Picture("all chests");
        game.Click("BtnSkip");
        Collect<FantacyTravelGameNodeAwardDialog>(game);
        Collect<FantacyTravelGameLevelAwardDialog>(game);
        // Read after the landmark's award, so the difference is the final award alone.
        var coins = game.Coins;
        Collect<FantacyTravelGameFinalAwardDialog>(game);
        Assert.Equal(100 * UserProfile.Instance.timelyBonus, game.Coins - coins);
        game.Click("BtnExchangeInfo");
        game.Meet("FantacyTravelExchangeInfoDialog");
        AskForMore(game);
    }

    /// <summary>The server pays nothing twice, whatever a client asks.</summary>
    static void AskForMore(PlayedGame game)
    {
        foreach (var subType in new[] { "FinalAward", "LevelAward", "NodeAward", "OpenFreeBox", "OpenBox" })
        {
            // Stays null until one of the two callbacks answers, which keeps a missing answer
            // apart from a refusal.
            bool? paid = null;
            Trip.Claim(new() { ["subType"] = subType, ["boxType"] = "AllBox", ["nowlevel"] = 6L, ["nownode"] = 1L },
                _ => paid = true, () => paid = false);
            game.Until(() => paid != null);
            Assert.False(paid, subType);
        }
        // The refusals are the outcome wanted here, so their messages are declared as expected.
        foreach (var reason in new[] { "Nothing to receive", "isn't built", "isn't ready", "No such chest",
            "OOPSTDialog" })
            game.Errors.Expect(reason);
    }

    static void Exchange(PlayedGame game)
    {
        Change(game, state => (state.Material, state.Boxes) = (1495, [1, 0, 0, 0]));
        Open(game);
        game.Click("Panel/Common");
        game.Click("BtnSkip");
        Collect<FantacyTravelCollectCoinsDialog>(game);
        game.Click("Exchange2/BtnPeek");
        game.Wait(0.6);
        game.Picture("what a counter pays");
        // The bar takes five bricks of the common chest, 1495 + 5 = 1500, and the rest has been
        // paid as coins just before.
        Assert.Equal((1500, true), (Trip.mNodeMaterial, game.Shows("Tip2/Rewards/Reward3")));
        game.Click("Exchange2");
        Collect<FantacyTravelExchangeAwardDialog>(game);
        game.Picture("the exchange");

        // Exactly the price isn't enough.
        Assert.Equal(500, game.Number("FinalProgressPanel/Slider/Text"));
        // Exchange2 took 1000 of the 1500 bricks. With 500 left this counter leads to the shop
        // instead of paying.
        game.Click("Exchange1");
        game.Meet("ShopDialog");
        game.CloseDialogs();
        AssertBooksAgree(game);
    }

    static void Open(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyFantacyTravelGameButton");
        game.Meet<FantacyTravelGameMainDialog>();
    }

    /// <summary>Answers what else opens above the board, such as a pack of cards.</summary>
    static void Collect<T>(PlayedGame game) where T : Game.Dialogs.UIDialog
    {
        // Only what lies above the board is answered, so the board itself stays open. It must be
        // open already, because the last entry of an empty list can't be read.
        game.Until(() =>
        {
            if (game.Dialogs.Count > 1 && game.Dialogs[^1] is not T) game.Answer();
            return game.Dialogs[^1] is T;
        });
        var dialog = game.Meet<T>();
        game.Click($"{typeof(T).Name}/ContentPanel/BtnAccept");
        // Without this wait a second Collect of the same type could take the dialog that is just
        // closing for the next one.
        game.Until(() => dialog.Destroyed);
    }

    /// <summary>
    /// Needs a running trip, since it relies on the state being there. The restart closes the
    /// board, so callers open it again.
    /// </summary>
    static void Change(PlayedGame game, Action<TravelState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<TravelEvent>().StateOf(call)!));
        game.Restart();
    }

    /// <summary>
    /// Uses Change merely to reach the server's state and alters nothing. The chests are compared
    /// by their sum, not by type.
    /// </summary>
    static void AssertBooksAgree(PlayedGame game) => game.Server.Setup.Change(game.Uid, call =>
    {
        var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
        Assert.Equal((call.Player.Coins, state.Level, state.Node, state.Material, state.Boxes.Sum()),
            (game.Coins, Trip.mNowLevel, Trip.mNowNode, Trip.mNodeMaterial, Trip.GetsNumberOfAllBoxes()));
    });
}
