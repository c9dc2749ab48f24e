/*
 * Walks one player through the piggy bank while sale, challenge and wheel all run. It opens each
 * promotion's notice, fills the pot with a spin, and buys three pots through BuyWithWheel, which
 * checks the wheel's multiplier against the coins booked. BreakFor then takes the free break that
 * the challenge has earned and, five days later, a pot at its plain price. The order matters,
 * since the expected percentages, prizes and prices depend on the purchases made before.
 */
using Game.Piggy;

namespace Events.Tests.Purchases;

/// <summary>
/// Fills and breaks the pot under sale, coupon and wheel, finishes the challenge, and breaks a plain one later.
/// </summary>
public sealed class PiggyStory : StoryTest
{
    const string Break = "NormalPanel/BtnAccept", Pig = "BtnPiggy/Pig";

    protected override Seat Seat =>
        Seat.Seasoned with { Level = 40, Events = ["PiggySale", "PiggyChallenge", "PiggyWheel"] };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("PiggyChallengeAward3Dialog", "OpenPiggyChallengeAwardDialog",
            "{'DialogName':'PiggyChallengeAward3Dialog','reward':[{'Type':'Coins','Count':1500000}]}"),
    ];

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        // Each action must bring up a single notice, and the button on that notice must lead to
        // the piggy bank.
        foreach (var action in new[] { "OpenPiggyBankActivityDialog", "OpenPiggyWheelActivityDialog",
            "OpenPiggyChallengeActivityDialog" })
        {
            game.Do(action);
            game.Until(() => game.Dialogs is [PiggyNoticeDialog]);
            game.Meet(game.Dialogs[0].Node.Name);
            game.Click("ContentPanel/BtnAccept");
            game.Meet<PiggyBankDialog>();
            game.CloseDialogs();
        }
        // Leaves the pot one short of its top, so that a single spin fills it, and hands the
        // player the running wheel's event as his coupon. Single throws unless exactly one
        // PiggyWheel event is there.
        game.Server.Setup.Change(game.Uid, call =>
        {
            call.Player.Part("piggy")["Bottom"] = (long)call.Player.Part("piggy")["Top"]! - 1;
            call.Player.Group["PigCouponID"] =
                call.Player.Part("events").Keys.Single(id => id.StartsWith("PiggyWheel"));
        });
        // The change was made on the server, and the new start lets the game load it.
        game.Restart();
        game.Enter();
        game.Spin();
        game.Until(() => game.Shows("FullTip/Animation/BtnAccept"));
        game.Wait(0.5);
        game.Picture("the pot is full");
        game.GoToLobby();
        game.Until(() => game.Shows("FullTip/Animation/BtnAccept"));
        game.Picture("in the lobby");

        Assert.Equal("80%", BuyWithWheel(game));
        game.Do("OpenPiggyChallengeActivityDialog");
        game.Meet<PiggyChallengeActivityDialog>();
        // One purchase has been made: the first prize is done and the second is next in line, but
        // not yet won.
        Assert.True(game.Shows("Item1/Done") && game.Shows("Item2/Glow") && !game.Shows("Item2/Done"));
        game.Click("ContentPanel/BtnAccept");
        game.Meet<PiggyBankDialog>();
        game.Click("PiggyChallengePanel/Bg");
        game.Wait(0.5);
        game.Picture("the prizes");
        game.CloseDialogs();
        Assert.Equal("50%", BuyWithWheel(game));
        BuyWithWheel(game);
        // Of the three purchases two bring the first award dialog and one the second, after which
        // the challenge is complete.
        Assert.Equal(2, game.Met.Count(name => name == "PiggyChallengeAward1Dialog"));
        Assert.Contains("PiggyChallengeAward2Dialog", game.Met);

        BreakFor(game, "FREE BREAK", () => game.Click(Break));
        game.Restart(days: 5);
        BreakFor(game, "BREAK $9.99", () => game.Pay(Break));
    }

    /// <summary>
    /// Buys the pot while the wheel promotion runs, and returns the percentage that the dialog
    /// showed before the purchase, so that the caller can check which offer applied.
    /// </summary>
    static string BuyWithWheel(PlayedGame game)
    {
        game.Click(Pig);
        game.Meet<PiggyBankDialog>();
        // All three are read before paying, because the purchase changes the balance and replaces
        // the panel.
        var (before, shown, more) = (game.Booked(), game.Number("NormalPanel/CoinsText"), game.Text("MoreBg/MoreText"));
        game.Pay(Break);
        var wheel = (PiggyWheelMainDialog)game.Above(nameof(PiggyWheelMainDialog));
        // Booked before the wheel turns.
        var paid = game.Booked() - before;
        // The cast drops any fraction: a pot of 1,001 at a multiplier of 1.5 makes 1501.5 and pays
        // 1501.
        Assert.Equal((long)(shown * (decimal)wheel.Multiplier), paid);
        game.Click("PiggyWheelMainDialog/ContentPanel/BtnAccept");
        game.Wait(6.2);
        if (more == "80%") game.Picture("the wedge");
        game.Until(() => game.Shows("DonePanel/CoinsText"), 20);
        Assert.Equal(paid, game.Number("DonePanel/CoinsText"));
        if (more == "80%")
        {
            // Only the first purchase shows 80%, so the counter must stand at one of three here.
            game.Until(() => game.Text("DonePanel/Challenge").EndsWith("1/3"), 3);
            game.Wait(0.5);
            game.Picture("counted");
        }
        game.CloseDialogs();
        return more;
    }

    /// <summary>
    /// Breaks a pot without the wheel: the balance must grow by exactly the coins shown. The caller
    /// passes the tap, because a free break is a mere click while a priced one goes through a
    /// payment.
    /// </summary>
    static void BreakFor(PlayedGame game, string price, Action tap)
    {
        game.CloseDialogs();
        game.Click(Pig);
        game.Meet<PiggyBankDialog>();
        var (before, shown) = (game.Booked(), game.Number("NormalPanel/CoinsText"));
        Assert.Equal(price, game.Text(Break));
        tap();
        game.Until(() => game.Shows("DonePanel/CoinsText"));
        game.Wait(1);
        game.Picture("broken");
        Assert.Equal(before + shown, game.Booked());
        game.Click("DonePanel/BtnCollect");
        game.CloseDialogs();
        // Holds after both breaks: the free one has used up the mark, and the paid one must not
        // set it again.
        Assert.False(PiggyEvents.Challenge.Record.GetBoolValueFromExtraData("freePiggy"));
    }
}
