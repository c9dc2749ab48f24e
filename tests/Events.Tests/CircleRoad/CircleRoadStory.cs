/*
 * Plays the dice road from the first invitation to the round after next, as one continuous game.
 * The steps in Play run in order and share the same player: Earn opens the board, and the later
 * steps expect it open and at rest. Most steps write a chosen position, stock or set of sites to
 * the server through Change, roll with the real button, and then wait in Rest, which also checks
 * that screen, manager and server agree.
 */
using Events.CircleRoad;
using Game.Account;
using Server.Events.CircleRoad;
using Server.Features;
using Server.Requests;
using static Events.Tests.BoardGames;

namespace Events.Tests.CircleRoad;

/// <summary>
/// Laps, hammers and boosters through all five towns, and a prize that is left lying when the event ends.
/// </summary>
public sealed class CircleRoadStory : StoryTest
{
    const string Board = nameof(CircleRoadGameMainPanelDialog);

    /// <summary>Places in the rules' table of sites.</summary>
    const int SmallHammer = 0, GreatHammer = 2, Coins = 4, Gems = 5, Dice = 6, Addition = 7, Empty = -1;

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["CircleRoad"] };

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;
    /// <summary>
    /// Prizes are expressed as multiples of this bonus, read afresh at each use.
    /// </summary>
    static long Hourly => UserProfile.Instance.timelyBonus;

    protected override void Play(PlayedGame game)
    {
        Earn(game);
        LookAround(game);
        StopOnEverything(game);
        Boost(game);
        FinishTheDash(game);
        BuildAllTowns(game);
        ComeBackLater(game);
    }

    static void Earn(PlayedGame game)
    {
        game.EarnDice("CircleRoadGame", () => Change(game, state => state.Score = 24.95));
        Open(game);
    }

    static void LookAround(PlayedGame game)
    {
        game.Until(() => game.Shows("SwitchPanel/BtnOut"));
        game.Wait(0.5);
        game.Click("Levels/Level3");
        game.Wait(0.5);
        game.Picture("the drawer");
        game.Until(() => game.Shows("SwitchPanel/BtnIn"));
        game.Wait(0.5);
        game.Click("SwitchPanel/BtnIn");
        game.Wait(1);
        Assert.True(game.Shows("SwitchPanel/BtnOut"));
        game.Click("Top/BtnInfo");
        game.Meet("CircleRoadGameInfoDialog");
        Assert.True(game.Shows("SwitchPanel/BtnIn"));
        game.Meet(Board);

        game.Click("Ledge/DiceBooster");
        Above(game, "CircleRoadGameBuffDialog");
        game.Click("CircleRoadGameBuffDialog/ContentPanel/BtnClose");
        game.Until(() => game.Dialogs.Count == 1);

        game.Click("Ledge/BtnRoll");
        // The car starts from site 0, so the number on the panel is also the site where it must
        // stop.
        var sum = int.Parse(game.Text("RollPanel/Text"));
        game.Wait(0.3);
        game.Picture("two dice");
        Rest(game);
        Assert.Equal(sum, Town.mNowSite);

        // The server is ahead: the road follows it, and the die isn't lost.
        var dice = Town.Score;
        // Written without telling the client, unlike Change, so the next roll finds the two out of
        // step.
        game.Server.Setup.Change(game.Uid, call => State(call).Site = 17);
        game.Click("Ledge/BtnRoll");
        game.Until(() => Town.mNowSite == 17);
        Rest(game);
        Assert.Equal(dice, Town.Score);
    }

    static void StopOnEverything(PlayedGame game)
    {
        Change(game, state => (state.Building, state.Work, state.Addition, state.Score) = (1, 0, 0, 20));
        Roll(game, Dice, picture: "CircleRoadCoins", after: 0.3);
        // 20 dice, less one for the roll, plus two from the site.
        Assert.Equal(21, Town.Score);
        Roll(game, Addition);
        // The first town's prize is 2 hourly bonuses. With the 5% addition it is 2 × 1.05 = 2.1,
        // written as 21 / 10 to stay in whole numbers.
        Assert.Equal(("5%", 21 * Hourly / 10),
            (game.Text("Addition/Thing/Text"), game.Number("Prize/AwardPanel/CoinsText")));
        Roll(game, SmallHammer, picture: "ContentPanel/Smoke");
        Assert.Equal("33%", game.Text("Building/Slider/Text"));
        // The small hammer did a third of the building; the great one completes the rest, and the
        // title moves on to building 2.
        Roll(game, GreatHammer);
        Assert.Equal("BUILDING 2 OF 3", game.Text("Building/Title"));
    }

    static void Boost(PlayedGame game)
    {
        // With no dice left, the roll button opens the booster offer instead of rolling. The list
        // has 24 sites, one with gems and 23 empty.
        Change(game, state => (state.Score, state.Site, state.Sites) = (0, 0, [Gems, .. Enumerable.Repeat(Empty, 23)]));
        game.Click("Ledge/BtnRoll");
        // The first booster is bought from the offer that the roll opened, the second from its own
        // button on the ledge.
        foreach (var booster in new[] { "CoinBooster", "LuckyBooster" })
        {
            Above(game, "CircleRoadGameBuffDialog");
            game.Pay($"Offers/{booster}/ContentPanel/BtnAccept");
            Above(game, "PurchaseSuccessDialog");
            Rest(game);
            game.Wait(3);
            Rest(game);
            if (booster == "CoinBooster") game.Click("Ledge/LuckyBooster");
        }
        game.Picture("both boosters");
        Assert.True(game.Shows("Award_1/Thing/Double") && game.Shows("Award_9/Thing/Double"));

        var coins = game.Coins;
        Roll(game, Coins);
        // The coins grow with the distance: site 7 pays 1.6 + 0.02 × 6 = 1.72 hourly bonuses while
        // boosted. Twelve coins either way are allowed for rounding.
        Assert.InRange(game.Coins - coins - (1.6 + 0.02 * (Town.mNowSite - 1)) * Hourly, -12, 12);

        // The boosters run out while the car drives.
        Lay(game, Coins);
        game.Click("Ledge/BtnRoll");
        game.Until(() => game.Shows("RollPanel"));
        Assert.True(game.Shows("Award_20/Thing/Double"));
        game.Skip(TimeSpan.FromMinutes(61));
        Rest(game);
        Assert.False(game.Shows("Award_20/Thing/Double"));
    }

    static void FinishTheDash(PlayedGame game)
    {
        while (Town.Dash.Task!.IsTaskDoing())
        {
            // From site 23 of 24 any roll completes a lap, which moves the daily task on. Building
            // and work are reset so that no town gets finished on the way.
            Change(game, state => (state.Site, state.Building, state.Work) = (23, 1, 0));
            game.Click("Ledge/BtnRoll");
            Rest(game);
        }
        Assert.Contains("CircleRoadGameDashAwardDialog", game.Met);
        Assert.Equal("DONE FOR TODAY", game.Text("Dash/Title"));
    }

    static void BuildAllTowns(PlayedGame game)
    {
        for (var level = 1; level <= 5; level++)
        {
            // Taken from the client's board first, to be compared with the server's rules for the
            // same level inside the callback.
            var (sites, buildings) = (Town.Board!.mEndNode, game.Find("Buildings").Children.Count);
            game.Server.Setup.Change(game.Uid, call =>
            {
                var rules = FeatureTable.Get<CircleRoadEvent>().Rules(call).Levels[level - 1];
                // Sets the last building with three units of work to go, which one great hammer
                // must cover, and an addition of 50%.
                Assert.Equal((rules.Sites, rules.Buildings), (sites, buildings));
                (State(call).Building, State(call).Work, State(call).Addition) = (buildings, rules.Work - 3, 0.5);
            });
            // Changes nothing; it makes the client fetch what was just written directly to the
            // server.
            Change(game, _ => { });
            game.Wait(2);
            game.Picture($"town {level}");
            Lay(game, GreatHammer);
            game.Click("Ledge/BtnRoll");
            if (level == 2)
            {
                // The prize outlasts a game that is killed in the middle of the roll.
                game.Wait(1);
                game.Restart(killed: true);
                Open(game);
            }
            game.Until(() => game.Shows("ContentPanel/Finish"));
            game.Wait(1);
            if (level == 1) game.Picture("a town is complete");
            // The factor 1.5 is the 50% addition: town 1 pays 1.5 × 2 = 3 hourly bonuses, town 5
            // pays 1.5 × 16 = 24. The final award of 45 comes on top, in a dialog of its own.
            Collect(game, nameof(CircleRoadGameLevelAwardDialog), 1.5 * new[] { 2, 4, 7, 11, 16 }[level - 1]);
            if (level == 5) Collect(game, nameof(CircleRoadGameFinalAwardDialog), 45);
            Rest(game);
            // After town 5 the road begins again at level 1, since 5 % 5 + 1 = 1.
            Assert.Equal((level % 5 + 1, 0), (Town.mNowLevel, Town.mNowSite));
        }
    }

    /// <summary>
    /// Accepts an award that opens above the board and checks the exact gain. The product is cut to
    /// whole coins, not rounded.
    /// </summary>
    static void Collect(PlayedGame game, string dialog, double hourlies)
    {
        Above(game, dialog);
        var coins = game.Coins;
        game.Click(dialog + "/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows(dialog));
        Assert.Equal((long)(hourlies * Hourly), game.Coins - coins);
    }

    static void ComeBackLater(PlayedGame game)
    {
        game.Server.Setup.Change(game.Uid, call => State(call).Building = 4);
        // The event has ended by now, and the unfinished town pays 2 hourly bonuses as a left
        // award.
        game.Restart(days: 20);
        game.Meet("CircleRoadGameLeftAwardDialog");
        Collect(game, "CircleRoadGameLeftAwardDialog", 2);
        // A new round is running: the building is back at 1, and the 8 dice of a fresh start are
        // added to the 53 left over.
        game.Restart(days: 8);
        Open(game);
        Rest(game);
        // Dice that were bought and not rolled have stayed.
        Assert.Equal((1, 8 + 53), (Town.mNowNode, Town.Score));
    }

    /// <summary>Puts one reward on all sites that a roll can reach.</summary>
    static void Lay(PlayedGame game, int reward)
    {
        // Returning to site 0 makes the roll's sum the site reached. The number of sites stays as
        // it was, with the rest emptied.
        Change(game, state =>
            (state.Site, state.Sites) = (0, [.. state.Sites.Select((_, i) => i < 12 ? reward : Empty)]));
        game.Wait(1);
    }

    static void Roll(PlayedGame game, int onto, string? picture = null, double after = 1)
    {
        Lay(game, onto);
        game.Click("Ledge/BtnRoll");
        if (picture != null)
        {
            game.Until(() => game.Shows(picture));
            game.Wait(after);
            game.Picture(picture.Split('/')[^1]);
        }
        Rest(game);
    }

    /// <summary>
    /// Expects to be in the lobby, or on its way there after a restart.
    /// </summary>
    static void Open(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyCircleRoadGameButton");
        game.Meet(Board);
    }

    /// <summary>Until the next roll can be made; then road, manager and server must agree.</summary>
    static void Rest(PlayedGame game)
    {
        // BoardGames.Until answers dialogs above the board while waiting, so awards that a roll
        // brings don't hold it up.
        Until(game, () => !Town.IsRequesting && game.Dialogs.Count == 1 && !game.Shows("Ledge/Block"));
        game.Wait(0.3);
        // Change is used here just to read the state. Dice are compared as whole numbers because
        // the server's score can have a fraction, such as 24.95.
        game.Server.Setup.Change(game.Uid, call => Assert.Equal(
            (call.Player.Coins, (int)State(call).Score, State(call).Site, State(call).Building),
            (game.Coins, (int)game.Number("Ledge/BtnRoll/Count/Text"), Town.Board!.nowNodeIndex, Town.mNowNode)));
    }

    static CircleRoadState State(Call call) => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!;

    /// <summary>
    /// Order matters: the server is written first, then the client fetches the state and settles.
    /// Without the fetch, the next roll would meet a server that is ahead.
    /// </summary>
    static void Change(PlayedGame game, Action<CircleRoadState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(State(call)));
        Town.UpdateStatus();
        game.Settle();
    }
}
