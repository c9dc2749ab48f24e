/*
 * Plays one newcomer's account from the first welcome through several days of gifts and tasks, a
 * long absence and the return. Play is a single sequence: each part relies on the level, coins,
 * tasks and day that the part before has left, so its steps can't be reordered. CollectDaily,
 * GoToTasks and PlayHome do the parts with many clicks. Gain runs an action and gives the coins it
 * brought, which are compared with what the game shows or promises.
 */
using Engine.Input;
using Engine.Objects;
using Game.Account;
using Game.Core;
using Game.Bonuses.Welcome;
using static Game.Tests.Bonuses.HourlyStory;

namespace Game.Tests.Bonuses;

/// <summary>
/// A newcomer is welcomed, led to a first spin, and comes back day after day; then stays away for long.
/// </summary>
public sealed class WelcomeStory : StoryTest
{
    const string Home = "WelcomeHomeMainDialog/ContentPanel/";

    protected override Seat Seat => Seat.Newcomer with { Greeted = true };

    protected override IEnumerable<Opening> Dialogs => [new("WelcomeHomeRuleDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Meet<WelcomeDialog>();
        Assert.Equal(2_000_000, Gain(game, () => game.Click("WelcomeDialog/ContentPanel/BtnAccept")));
        game.Wait(2.6);
        game.Picture("first machine");
        game.Input.Tap(Key.Enter);
        game.Find("Welcome3");
        game.Wait(1);
        game.Picture("first spin");
        game.Input.Tap(Key.Space);
        // The spin has to be counted before the machine is looked at, as the key press alone
        // proves nothing.
        game.Until(() => UserProfile.Instance.spinCount == 1);
        game.Wait(0.5);
        // The first spin is seen in full light, and wins.
        Assert.Empty(game.Dialogs);
        Assert.Equal(5000, game.Machine.currentBetNumber);
        // With a bet of 5000 the win must be at least 25,000 coins.
        Assert.InRange(game.Machine.onceSpinWinCoins / game.Machine.currentBetNumber, 5, 8);
        game.FinishSpin();
        // Who plays on and on has the gift of the day with his fifth level.
        game.SpinUntil(() => game.Shows("DailyBonusDialog"));
        // The gift grows with each day in a row: 2, 3 and then 4 times timelyBonus in the three
        // calls of this story.
        CollectDaily(game, hourlyBonuses: 2);
        game.SpinUntil(() => WelcomeHomeManager.Instance.GetTasksOfDay(0).TrueForAll(task => task.IsTaskCollect()));
        game.GoToLobby();
        game.Picture("lobby");
        PlayHome(game);

        game.Restart(days: 1);
        CollectDaily(game, hourlyBonuses: 3);
        GoToTasks(game);
        game.Restart(days: 1);
        CollectDaily(game, hourlyBonuses: 4);
        game.Find("DailyBonusAwardDialog");
        // The third day brings a second award on top of the daily gift, 5 times timelyBonus, in a
        // dialog of its own.
        Assert.Equal(5 * UserProfile.Instance.timelyBonus,
            Gain(game, () => game.Click("DailyBonusAwardDialog/ContentPanel/BtnAccept")));
        game.CloseDialogs();
        game.Click("BtnDailyBonus");
        game.Meet("DailyBonusDialog");
        // The gift of this day is already taken, so the dialog may open again but must offer no
        // button to collect it.
        Assert.False(game.Shows("DailyBonusDialog/Ledge/BtnAccept"));

        // No sale invites him yet.
        game.Server.Setup.SetLevel(game.Uid, 4);
        game.Restart(days: 20);
        game.Meet<WelcomeBackDialog>();
        Assert.Equal(5 * UserProfile.Instance.timelyBonus,
            Gain(game, () => game.Click("WelcomeBackDialog/ContentPanel/BtnAccept")));
        // After twenty days away the welcome tasks don't go on from where they were: day and score
        // both read 0.
        Assert.Equal((0, 0), (WelcomeHomeManager.Instance.GetWelcomeHomeDay(),
            WelcomeHomeManager.GetWelcomeHomeScore()));
        game.CloseDialogs();

        // The fifth day of play brings a free game and the first share of what was promised; each has its turn.
        game.Met.Clear();
        // Met was emptied just before, so the names found below come from this start on and not
        // from earlier days.
        game.Restart(days: 1);
        // CloseDialogs is itself the measured action, because awards are paid while the dialogs
        // are being closed.
        Assert.True(Gain(game, game.CloseDialogs) > 0);
        Assert.Contains("WealthWheelGameAwardDialog", game.Met);
        // The gift may have to wait behind other dialogs, so up to four trips to a machine and
        // back give it a chance to show; the loop ends as soon as it has.
        for (var way = 0; way < 4 && !game.Met.Contains("ComebackGiftDialog"); way++)
        {
            game.Enter();
            game.GoToLobby();
        }
        Assert.Contains("ComebackGiftDialog", game.Met);
        // Nothing comes twice: the gift of the week was there two days ago.
        game.Met.Clear();
        // No days are added here, so this start falls on the same day as the awards above.
        game.Restart();
        game.CloseDialogs();
        Assert.DoesNotContain(game.Met, static name => name is "ComebackGiftDialog" or "WealthWheelGameDialog");
    }

    static void CollectDaily(PlayedGame game, int hourlyBonuses)
    {
        game.Meet("DailyBonusDialog");
        // The expected sum is worked out before the click, since arguments are evaluated from left
        // to right; a bonus that changes with the claim would not disturb it.
        Assert.Equal(hourlyBonuses * UserProfile.Instance.timelyBonus,
            Gain(game, () => game.Click("DailyBonusDialog/Ledge/BtnAccept")));
    }

    /// <summary>Spins, wins and free spins: each "go" leads to the reels.</summary>
    static void GoToTasks(PlayedGame game)
    {
        // Needs a day whose first three tasks are still open, as only those have a "Doing" button.
        // Going to the reels closes the dialog, so it is opened again from the lobby for each
        // task.
        for (var task = 0; task < 3; task++)
        {
            game.CloseDialogs();
            game.Click("WelcomeHomePendantItem");
            game.Meet<WelcomeHomeMainDialog>();
            game.Click(game.Find(Home + "Tasks").Children[task].Find("Doing")!);
            game.Until(() => game.Scene != "Lobby" && game.Dialogs.Count == 0);
            game.GoToLobby();
        }
    }

    /// <summary>
    /// Expects the lobby and a day whose tasks are all done, otherwise the "Collect" buttons can't
    /// be claimed. The tasks come first because their rewards make up the score of 50 that is
    /// checked before the first box is opened.
    /// </summary>
    static void PlayHome(PlayedGame game)
    {
        game.Click("WelcomeHomePendantItem");
        game.Meet<WelcomeHomeMainDialog>();
        foreach (var task in game.Find(Home + "Tasks").Children)
            Claim(task.Find("Collect")!, "WelcomeHomeTaskRewardDialog");
        Assert.Equal(50, WelcomeHomeManager.GetWelcomeHomeScore());
        Claim(game.Find(Home + "Boxes").Children[0], "WelcomeHomeBoxRewardDialog");
        Claim(game.Find(Home + "DailyReward/BtnAccept"), "WelcomeHomeDailyRewardDialog");
        game.Click(game.Find(Home + "Boxes").Children[4]);
        game.Wait(1);
        game.Picture("all collected");

        game.Click(Home + "BtnOffers");
        // The first offer is taken with a plain click, while the second goes through Buy. In both
        // the promised number is read before the click, while the row still shows it.
        Assert.Equal(game.Number("Item0/Doing/CoinsText"), Gain(game, () => game.Click("Item0/Doing/BtnAccept")));
        game.Wait(2);
        game.Picture("second offer");
        Assert.Equal(game.Number("Item1/Doing/CoinsText"), Gain(game, () => Buy(game, "Item1/Doing/BtnAccept")));
        game.CloseDialogs();
        Assert.Equal(2, WelcomeHomeManager.GetWelcomeHomeOfferRound());

        // Presses a button, accepts the reward and demands that it paid something. It then waits
        // until the home dialog is the only one left, so that the next claim isn't made beneath a
        // closing reward.
        void Claim(Node button, string dialog)
        {
            game.Click(button);
            Assert.True(Gain(game, () => game.Click(dialog + "/ContentPanel/BtnAccept")) > 0);
            game.Until(() => game.Dialogs.Count == 1);
        }
    }
}
