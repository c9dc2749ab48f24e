/*
 * Takes one player through a whole round by setting up the server's state before the stretches
 * that would take too long to play. Change writes that state and makes the game fetch it, and
 * AssertBooksAgree compares both sides after a stretch. The card is played through a few helpers
 * on top of each other: PlayUntil answers what opens above the card, Rest uses it to wait for the
 * play button, and Call rests, taps and waits for the reply. Above waits for one dialog in the
 * same way. The steps in Play depend on their order, since levels, balls and dialogs met carry
 * over.
 */
using Engine.Input;
using Events.Bingo;
using Game.Account;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using Server.Events.Bingo;
using Server.Features;

namespace Events.Tests.Bingo;

/// <summary>One round from its first ball to its settlement: open, earn, play, win, end, and join the next.</summary>
public sealed class BingoStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Bingo"] };

    protected override IEnumerable<Opening> Dialogs => [new("BingoGameActivityDialog", "OpenBingoGameActivityDialog")];

    /// <summary>
    /// Asked for at each use, so that no manager is held across the restarts in this story.
    /// </summary>
    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        FillTheBag(game);
        LookAround(game);
        FinishFirstLevel(game);
        OpenEveryKindOfChest(game);
        FinishTheRoundAfterARestart(game);
        CollectTheRankWeeksLater(game);
    }

    static void FillTheBag(PlayedGame game)
    {
        // A tenth of a ball short of 40, so few spins are enough to fill the bag. Afterwards the
        // score is exactly 40: what is earned beyond that is dropped.
        Change(game, state => state.Score = 39.9);
        game.Enter();
        game.SpinUntil(() => game.Met.Contains("BingoGameBallCallOverSpinCountDialog"));
        game.GoToLobby();
        Assert.Equal(40, Bingo.Score);
    }

    static void LookAround(PlayedGame game)
    {
        // Needs the lobby, where FillTheBag has just gone.
        OpenTheCard(game, level: 1);
        game.Click("Ledge/BtnLines/Text");
        game.Meet("BingoGameAwardLineDialog");
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("Top/BtnInfo");
        game.Meet("BingoGameInfoDialog");
        game.Click("ButtonPanel/BtnNext");
        game.Wait(0.5);
        game.Picture("more rules");
        game.Meet<BingoGameMainPanelDialog>();
    }

    static void FinishFirstLevel(PlayedGame game)
    {
        game.Click("Ledge/BtnPlay");
        game.Wait(0.5);
        game.Picture("a call");
        // One call from the full bag: 40 - 1 = 39.
        Assert.Equal(39, game.Number("Top/Balls/Text"));

        // Held, the button goes on by itself.
        Rest(game);
        game.Input.Press(game.Find("Ledge/BtnPlay"));
        // Ends at three marked numbers, or earlier if a dialog opens over the card, and then the
        // button is let go.
        PlayUntil(game, () => Bingo.GetCollectedNumList().Count == 3 || game.Dialogs.Count > 1);
        game.Input.Release();

        while (!Bingo.mSwitchCard) Call(game, until: () => Bingo.mSwitchCard);
        // The card is known to be finished before the banner appears, so the picture has to wait
        // for it.
        PlayUntil(game, () => game.Shows("Banner/Text"));
        game.Wait(0.5);
        game.Picture("bingo");
        var shown = ShownCoins(Above<BingoGameLevelSwitchDialog>(game));
        // The prize follows the player's bonus: at a bonus of 1,000 anything from 2,000 to 4,000
        // passes, both ends included.
        Assert.InRange(shown, 2 * UserProfile.Instance.timelyBonus, 4 * UserProfile.Instance.timelyBonus);
        Above<BingoGameLevelAwardDialog>(game);
        game.Click("Level_2/CommonPanel_1/BtnPlay");
        game.Meet<BingoGameMainPanelDialog>();
        // The second level has two cards, and the first of them is open.
        Assert.Equal("BINGO CARD 1/2", game.Text("Card/Plate/Text"));
        AssertBooksAgree(game);
    }

    static void OpenEveryKindOfChest(PlayedGame game)
    {
        game.Server.Setup.Give(game.Uid, "BingoChestBooster", 60);
        // Enough balls to keep calling until each kind of chest has been opened.
        Change(game, state => state.Score = 200);
        // The loop below calls until all three names are among the dialogs met, and until at least
        // seven numbers are marked.
        string[] kinds = ["BingoGameCoinsAwardDialog", "BingoGameBallAwardDialog", "BingoGameAdditionAwardDialog"];
        // The booster was given on the server only; the restart brings it into the game.
        game.Restart();
        OpenTheCard(game, level: 2);
        while (kinds.Except(game.Met).Any() || Bingo.GetCollectedNumList().Count < 7) Call(game);
        Rest(game);
        game.Picture("with the chest booster");
        AssertBooksAgree(game);
    }

    /// <summary>The last card of the last level lacks one number, and a wild ball marks it.</summary>
    static void FinishTheRoundAfterARestart(PlayedGame game)
    {
        // Numbers[..4] marks cells 0 to 3, so cell 4 alone completes the top row. Chests are
        // removed so that none opens between the mark and the prizes. Level 8, card 10 is the last
        // of the round.
        Change(game, state =>
        {
            (state.Level, state.CardOfLevel, state.Points, state.Addition) = (8, 10, 38, 0.5);
            (state.Card.Called, state.Card.Chests) = (state.Card.Numbers[..4], []);
        });
        game.Restart(days: 1);
        OpenTheCard(game, level: 8);
        game.Click("WildPanel/Animation/BtnStart");
        game.Wait(1);
        game.Picture("a wild ball is armed");
        // Cell 3 is marked already, so the armed ball doesn't offer it.
        Assert.False(game.Shows("Cell_3/Animation/Button"));

        var coins = game.Coins;
        game.Click("Cell_4/Animation/Button");
        // Both sums are taken from the dialogs as they open. With a bonus of 1,000 the level shows
        // 45,000, and at first the balance has grown by just that.
        var level = ShownCoins(Above<BingoGameLevelSwitchDialog>(game));
        var round = ShownCoins(Above<BingoGameRoundSwitchDialog>(game));
        // The round's prize counts when it is collected.
        Assert.Equal((45 * UserProfile.Instance.timelyBonus, level), (level, game.Coins - coins));
        Above<BingoGameLevelAwardDialog>(game);
        // Once the list of levels is reached the round's prize has been added too.
        Assert.Equal(level + round, game.Coins - coins);
        // The next round starts over at level 1, and the addition of 0.5 set above is gone.
        Assert.Equal((1, 0), (Bingo.LevelIndex, Bingo.addition));
        game.CloseDialogs();
        AssertBooksAgree(game);
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
    }

    static void CollectTheRankWeeksLater(PlayedGame game)
    {
        // Eight weeks on, the prize for the rank still waits and is offered at the start.
        game.Restart(days: 56);
        var prize = ShownCoins(game.Meet("BingoGameRankAwardDialog"));
        var coins = game.Coins;
        game.Click("BingoGameRankAwardDialog/ContentPanel/BtnAccept");
        Assert.Equal(coins + prize, game.Coins);
        game.CloseDialogs();

        // Forgets the first offer, so a name found after the restart would be a second one.
        game.Met.Clear();
        game.Restart();
        game.CloseDialogs();
        Assert.DoesNotContain("BingoGameRankAwardDialog", game.Met);
        // The player has joined a new round by now, with twelve balls and an empty card.
        Assert.Equal((12, 0), (Bingo.Score, Bingo.GetCollectedNumList().Count));
    }

    /// <summary>
    /// Expects the lobby. Ends with the card of the given level on top, which must be unlocked.
    /// </summary>
    static void OpenTheCard(PlayedGame game, int level)
    {
        game.CloseDialogs();
        game.Click("LobbyBingoGameButton");
        game.Meet<BingoGameLevelAwardDialog>();
        game.Click($"Level_{level}/CommonPanel_1/BtnPlay");
        game.Wait(2.5);
        game.Meet<BingoGameMainPanelDialog>();
    }

    /// <summary>
    /// Plays one ball. The optional condition ends it early, for callers whose last ball leads away
    /// from the card.
    /// </summary>
    static void Call(PlayedGame game, Func<bool>? until = null)
    {
        Rest(game);
        // Checked again after resting, since the condition can come true while the previous ball
        // is still being shown, and a tap would then be one too many.
        if (until?.Invoke() == true) return;
        game.Click("Ledge/BtnPlay");
        PlayUntil(game, () => !Bingo.IsRequesting || until?.Invoke() == true);
    }

    /// <summary>Until the button can be pressed again.</summary>
    static void Rest(PlayedGame game) => PlayUntil(game, () => !Bingo.IsRequesting && game.Dialogs.Count == 1
        && game.Find("Ledge/BtnPlay")
            .Get<BingoGamePlayButtonStart>()!.state == BingoGamePlayButtonStart.SpinButtonState.NORMAL);

    /// <summary>Answers whatever opens above the card meanwhile.</summary>
    static void PlayUntil(PlayedGame game, Func<bool> condition) => game.Until(() =>
    {
        // One answer for each look, and the condition is checked in the same turn. A single open
        // dialog is the card itself and is left alone.
        if (game.Dialogs.Count > 1) game.Answer();
        return condition();
    });

    /// <summary>Meets a dialog without leaving the card.</summary>
    static T Above<T>(PlayedGame game) where T : UIDialog
    {
        PlayUntil(game, () => game.Dialogs[^1] is T);
        return game.Meet<T>();
    }

    /// <summary>
    /// Reads the award that was handed to the dialog, not its text, so a label that is still
    /// counting up doesn't matter. Single fails unless there is exactly one award of coins.
    /// </summary>
    static long ShownCoins(UIDialog dialog) => AwardNodeManager
        .RewardObjectListToAwardNode((List<object?>)dialog.qmAction!.para["reward"]!).Single(Rewards.IsCoins)
        .GetCountInLongType();

    /// <summary>Changes the player's state on the server, and has the game fetch it.</summary>
    static void Change(PlayedGame game, Action<BingoState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<BingoEvent>().StateOf(call)!));
        Bingo.UpdateStatus();
        game.Settle();
    }

    /// <summary>
    /// Only reads, though it goes through Change to get at the server's state. The score is cut to
    /// whole balls as the game shows them, 39.9 being 39, and the called numbers must agree in
    /// their order as well.
    /// </summary>
    static void AssertBooksAgree(PlayedGame game) => game.Server.Setup.Change(game.Uid, call =>
    {
        var state = FeatureTable.Get<BingoEvent>().StateOf(call)!;
        Assert.Equal((call.Player.Coins, (int)state.Score, state.WildBalls, state.Addition),
            (game.Coins, Bingo.GetGameCardCount(), Bingo.GetWildBall(), Bingo.addition));
        Assert.Equal(state.Card.Called, Bingo.GetCollectedNumList());
    });
}
