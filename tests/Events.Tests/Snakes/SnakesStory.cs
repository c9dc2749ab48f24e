/*
 * Plays one round of the board game from the first dice to the prize left over weeks later, on a
 * single game and server. The stages in Play run in a fixed order, because dice, gems, helmets,
 * the map and the piece's site pass from one to the next. Most stages set up their board with
 * Change, which alters the server's state and lets the game fetch it; some change the server
 * alone, to make the two disagree or because a restart follows. AssertBooksAgree then compares
 * both sides.
 */
using Events.Snakes;
using Game.Account;
using Server.Events.Snakes;
using Server.Features;

namespace Events.Tests.Snakes;

/// <summary>
/// One round: earn dice, meet everything that a board holds, finish the temples, and see the time run out.
/// </summary>
public sealed class SnakesStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["SnakeLadderGame"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("SnakeLadderGameActivityDialog", "OpenSnakeLadderGameDialog", """{"type": "Activity"}""")];

    static SnakeLadderGameManager Temple => SnakeLadderGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        FillTheBag(game);
        ClimbTheFirstTemple(game);
        MeetLadderAndSnakes(game);
        RollFromTheWrongSite(game);
        LoseARoll(game);
        RideABalloon(game);
        FlyToTheGrandPrize(game);
        RunOutOfDiceAndTime(game);
    }

    static void FillTheBag(PlayedGame game)
    {
        game.Server.Setup.Give(game.Uid, SnakeLadderGameManager.DiceBooster, 30);
        // The score keeps fractions of a die while spinning earns them. From 24.95 a little
        // spinning is enough to bring the dialog.
        Change(game, state => state.Score = 24.95);
        game.Restart();
        game.Enter();
        game.Picture("with the dice booster");
        game.SpinUntil(() => game.Met.Contains("SnakeLadderGameDiceOverSpinCountDialog"));
        game.GoToLobby();
        Assert.Equal(26, Temple.Score);
    }

    static void ClimbTheFirstTemple(PlayedGame game)
    {
        // The loop below rolls ordinary dice until the temple is finished, so the supply has to
        // outlast an unlucky climb.
        Change(game, state => state.Score = 99);
        game.Click("SnakeLadderButton");
        game.Meet<SnakeLadderGameLevelDialog>();
        game.Click("Level1/BtnAccept");
        game.Meet<SnakeLadderGamePanelDialog>();
        game.Click("Top/BtnInfo");
        var rules = (Game.Features.Kit.EventRulesDialog)game.Meet("SnakeLadderGameInfoDialog");
        game.Drag("TablePanel/Viewport", new(-200, 0));
        game.Wait(0.5);
        game.Picture("the rules' second page");
        Assert.Equal(1, rules.currentTableIndex);
        game.Meet<SnakeLadderGamePanelDialog>();
        // Where the piece lands is left to chance, so each roll may bring a helmet offer, a full
        // dash, both or neither. An open offer or an uncollected dash has to be dealt with before
        // the next roll.
        while (!Temple.mShowLevelAward)
        {
            Roll(game);
            if (game.Dialogs[^1] is SnakeLadderGameHelmetDialog)
                game.Click("SnakeLadderGameHelmetDialog/ContentPanel/BtnClose");
            if (Temple.Dash.Task!.IsTaskCollect()) PickABox(game);
        }
        Collect<SnakeLadderGameLevelAwardDialog>(game);
        game.Click("Level2/BtnAccept");
        game.Meet<SnakeLadderGamePanelDialog>();
        Assert.Equal((2, 0, 60), (Temple.mNowLevel, Temple.mNowSite, Temple.mLevelSiteCount));
        AssertBooksAgree(game);
    }

    static void PickABox(PlayedGame game)
    {
        // Coins and task are noted before the box is picked, because collecting puts the next
        // task, with a target of 50, in their place.
        var (coins, task) = (game.Coins, Temple.Dash.Task!);
        game.Click("ContentPanel/Box2");
        game.Wait(3);
        game.Picture("the dash's boxes");
        var share = game.Number("Box2/Share/Text") / 100.0;
        Collect<SnakeLadderGameDashAwardDialog>(game);
        // The box adds its share to the dash's own prize: a prize of 1000 and a share of 25% make
        // 1250. The tolerance of one coin allows for rounding.
        Assert.Equal(task.GetFirstAwardNode()!.GetCount() * (1 + share), game.Coins - coins, 1.0);
        Assert.Equal((50, 0), (Temple.Dash.Task!.targetNum, Temple.Dash.Task.curNum));
    }

    /// <summary>With super dice every roll is a six.</summary>
    static void MeetLadderAndSnakes(PlayedGame game)
    {
        // Three sixes from site 0: 6 is a ladder to 27, then 33 is a snake's head where the one
        // helmet holds the piece, then 39 is a snake that takes it down to 18.
        Change(game, state =>
        {
            (state.Site, state.SuperDice, state.Shields) = (0, 3, 1);
            state.Map = [new() { Pos = 6, End = 27 }, new() { Pos = 33, End = 12 }, new() { Pos = 39, End = 18 }];
        });
        Roll(game);
        Assert.Equal(27, Piece(game));
        Roll(game);
        Assert.Equal((33, false), (Piece(game), game.Shows("Body/Helmet")));
        game.Meet<SnakeLadderGameHelmetDialog>();
        var gems = UserProfile.Instance.gems;
        // The server sells the helmets but its reply is lost. Until the request is sent again, the
        // game must show neither the gems as spent nor the helmets as owned.
        game.Offline("receiveReward", Server.Fault.LoseReply,
            () => game.Click("SnakeLadderGameHelmetDialog/ContentPanel/BtnAccept"),
            () => Assert.Equal((gems, 0), (UserProfile.Instance.gems, Temple.mShieldCount)));
        game.Until(() => game.Dialogs.Count == 1);
        // Sent twice, paid once: a second charge would make it 40 gems.
        Assert.Equal((gems - 20, 2), (UserProfile.Instance.gems, Temple.mShieldCount));
        // The helmets just bought would hold the piece on 39, and the slide to 18 would not be
        // seen.
        Change(game, state => state.Shields = 0);
        Roll(game);
        Assert.Equal(18, Piece(game));
        AssertBooksAgree(game);
    }

    static void RollFromTheWrongSite(PlayedGame game)
    {
        var dice = Temple.Score;
        // Changes the server without telling the game, which still has the piece on 18. Change
        // would fetch the new site and there would be no disagreement to test.
        game.Server.Setup.Change(game.Uid, call => State(call).Site = 20);
        Roll(game);
        game.Settle();
        // The roll is refused: the piece moves to the server's site and no die is spent.
        Assert.Equal((20, dice), (Piece(game), Temple.Score));
    }

    /// <summary>The answer is lost; sent again, the roll is shown and counts once.</summary>
    static void LoseARoll(PlayedGame game)
    {
        Change(game, state => state.SuperDice = 1);
        var dice = Temple.Score;
        // While the reply is missing, the die is not yet taken off and the panel is not left
        // blocked.
        game.Offline("receiveReward", Server.Fault.LoseReply, () => game.Click("Ledge/BtnRoll"),
            () => Assert.Equal((dice, false), (Temple.Score, game.Shows("SnakeLadderGamePanelDialog/Blocker"))));
        // The stage before left the piece on 20, and a six leads to 26, where the current map
        // holds nothing.
        game.Until(() => Piece(game) == 26 && !Temple.IsRequesting);
        Assert.Equal(dice - 1, Temple.Score);
    }

    /// <summary>It would come down on a snake's head, and so flies one site further.</summary>
    static void RideABalloon(PlayedGame game)
    {
        // What the box holds is left to chance. A piece that is still on 6 got no balloon, so the
        // board is set up again and the roll repeated.
        do
        {
            Change(game, state => (state.Site, state.SuperDice, state.Map) =
                (0, 1, [new() { Pos = 6, Box = SnakesBoard.HighBox }, new() { Pos = 30, End = 12 }]));
            game.Click("Ledge/BtnRoll");
            // The balloon may never come, so the end of the request has to end this wait too.
            game.Until(() => !Temple.IsRequesting || game.Shows("Player/Balloon"));
            if (game.Shows("Player/Balloon")) game.Picture("by balloon");
            game.Until(() => !Temple.IsRequesting);
            game.Wait(0.5);
            game.Meet<SnakeLadderGamePanelDialog>();
        } while (Piece(game) == 6);
        // The box is on 6 and the balloon would land on 30, where the snake begins; 31 is the next
        // site.
        Assert.Equal(31, Piece(game));
        AssertBooksAgree(game);
    }

    static void FlyToTheGrandPrize(PlayedGame game)
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            var state = State(call);
            // Levels counts from zero, so index 5 is the sixth and last temple. The fixed seed
            // deals the same board each time.
            state.Map = SnakesBoard.Deal(new(5), FeatureTable.Get<SnakesEvent>().Rules(call).Levels[5]);
            (state.Level, state.SuperDice, state.Addition) = (6, 1, 0.5);
            // Six sites before the plane, so that the one super die lands on it.
            state.Site = state.Map.Single(spot => spot.Box == SnakesBoard.Plane).Pos - 6;
        });
        game.Restart(days: 1);
        game.CloseDialogs();
        game.Click("SnakeLadderButton");
        game.Meet<SnakeLadderGamePanelDialog>();
        game.Picture("the last temple");
        game.Click("Ledge/BtnBack");
        game.Wait(2);
        game.Picture("the last level");
        game.Click("Level6/BtnAccept");
        game.Meet("SnakeLadderGameBuffDialog");
        game.Meet<SnakeLadderGamePanelDialog>();
        game.Click("Ledge/BtnRoll");
        Assert.False(game.Shows("SnakeLadderGamePanelDialog/Top/BtnClose"), "a roll is seen to its end");
        game.Wait(2.9);
        game.Picture("on the way");
        game.Until(() => game.Shows("SettlementPanel/SnakesPlaneBox/Award"));
        game.Wait(0.6);
        game.Picture("a box opens");
        Assert.True(game.Shows("BtnRoll/Die/Cube/Level"), "a super die shows six pips");
        // The piece's index alone doesn't tell that the flight is over: the plane must be gone and
        // the top site in view before the picture is taken.
        game.Until(() => Piece(game) == 180 && !game.Shows("Player/Plane") && game.Shows("PosNode_180"));
        game.Wait(1);
        game.Picture("on top");
        Assert.Equal(SnakesBoard.Plane, Temple.GetCurrentSiteAward()!.Type);
        var coins = game.Coins;
        Collect<SnakeLadderGameLevelAwardDialog>(game);
        Collect<SnakeLadderGameFinalAwardDialog>(game);
        // The two dialogs pay 42 and 80, together 122 times the player's timelyBonus.
        Assert.Equal((42 + 80) * UserProfile.Instance.timelyBonus, game.Coins - coins);
        game.Click("Level1/BtnAccept");
        game.Meet<SnakeLadderGamePanelDialog>();
    }

    static void RunOutOfDiceAndTime(PlayedGame game)
    {
        // One die, so that the roll empties the bag, and one snake, so that the offer has
        // something to remove.
        Change(game, state => (state.Score, state.SuperDice, state.Map) = (1, 1, [new() { Pos = 33, End = 12 }]));
        Assert.NotEmpty(Snakes(game));
        // How far the dash has come depends on the boxes; here it mustn't get in the way.
        game.Server.Setup.Change(game.Uid, new Server.Live.TaskList("SnakeLadderGameTask").Clear);
        Roll(game);
        game.Wait(0.3);
        game.Picture("no die left");
        // The same panel is looked at again after the purchase, to see that the die has come back
        // without the board being reopened.
        var die = game.Find("Ledge/BtnRoll").Get<SnakeLadderRollPanel>()!;
        Assert.Equal("hide", die.currentAniTrigger);
        game.Meet("SnakeLadderGameBuffDialog");
        game.Pay("Offers/SnakeRemover/ContentPanel/BtnAccept");
        game.Until(() => Temple.HasGameCard());
        game.Meet<SnakeLadderGamePanelDialog>();
        Assert.Empty(Snakes(game));
        Assert.NotEqual("hide", die.currentAniTrigger);
        AssertBooksAgree(game);

        // Twenty gems buy two helmets, as they did from the helmet dialog. They are the 2 in the
        // count that must survive into the next round.
        Temple.UseGemsForHelmet(20, static () => { });
        game.Settle();
        // The time runs out with the first temple's prize uncollected.
        game.Server.Setup.Change(game.Uid, call => (State(call).Site, State(call).Addition) = (40, 0.5));
        // The time runs out while the game is open, so the player is told at once; the prize is
        // only offered after the restart in the next round.
        game.Skip(days: 4);
        game.Meet<SnakeLadderGameExpireDialog>();
        game.CloseDialogs();
        game.Restart(days: 23);
        game.Meet("SnakeLadderGameLeftAwardDialog");
        var coins = game.Coins;
        game.Click("SnakeLadderGameLeftAwardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        Assert.Equal(4.5 * UserProfile.Instance.timelyBonus, game.Coins - coins);
        game.Restart();
        // Dice and helmets that were bought and not used have stayed.
        Assert.Equal((8 + 5 + 22, 1 + 2), (Temple.Score, Temple.mShieldCount));
        // Unlike dice and helmets, progress is lost: the new round starts at the foot of the first
        // temple.
        Assert.Equal((1, 0), (Temple.mNowLevel, Temple.mNowSite));
        // The last round ended on the board; this one begins with the list of its levels.
        game.CloseDialogs();
        game.Click("SnakeLadderButton");
        game.Meet("SnakeLadderGameLevelDialog");
    }

    /// <summary>
    /// Only active paths count, so a snake that is merely hidden on the board is taken as gone.
    /// </summary>
    static IEnumerable<string> Snakes(PlayedGame game) => game.Find("Board/PathPanel").Children
        .Where(static path => path.ActiveSelf && path.Name.StartsWith("Snake_")).Select(static path => path.Name);

    /// <summary>
    /// The site that the board shows, which may differ from the server's Site until a roll or an
    /// update has been answered.
    /// </summary>
    static int Piece(PlayedGame game) => game.Find("ContentPanel/Map").Get<SnakeLadderMapPanel>()!.nowNodeIndex;

    /// <summary>
    /// Needs the board open with nothing over it. It returns when the request is over, but a dialog
    /// that the roll has brought may be open by then.
    /// </summary>
    static void Roll(PlayedGame game)
    {
        game.Click("Ledge/BtnRoll");
        game.Until(() => !Temple.IsRequesting);
        game.Wait(0.1);
    }

    /// <summary>
    /// Waits until T is the topmost dialog, whose node bears the name of its type. Waiting for its
    /// destruction keeps the next step from running into a window that is still closing.
    /// </summary>
    static void Collect<T>(PlayedGame game) where T : Game.Dialogs.UIDialog
    {
        game.Until(() => game.Dialogs is [.., T]);
        var dialog = game.Meet<T>();
        game.Click($"{typeof(T).Name}/ContentPanel/BtnAccept");
        game.Until(() => dialog.Destroyed);
    }

    static SnakesState State(Server.Requests.Call call) => FeatureTable.Get<SnakesEvent>().StateOf(call)!;

    /// <summary>
    /// The order matters: the server's state is changed first, then fetched by the game, and Settle
    /// lets the fetch finish before anything is clicked.
    /// </summary>
    static void Change(PlayedGame game, Action<SnakesState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(State(call)));
        Temple.UpdateStatus();
        game.Settle();
    }

    /// <summary>
    /// The cast drops the fraction of a die that the server keeps, since the game counts whole dice
    /// only.
    /// </summary>
    static void AssertBooksAgree(PlayedGame game) => game.Server.Setup.Change(game.Uid, call => Assert.Equal(
        (call.Player.Coins, call.Player.Gems, (int)State(call).Score, State(call).Site),
        (game.Coins, UserProfile.Instance.gems, Temple.GetGameCardCount(), Piece(game))));
}
