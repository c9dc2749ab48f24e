/*
 * Buys the three piggy banks of the challenge through the screen, then follows what becomes of the
 * free break that they earn. One test uses it five days later and finds a price on the next pot;
 * the other uses it at once and checks that the banner stays away. Both start from BuyAll, which
 * leaves no dialog open, and reach the pot through OpenPiggy.
 */
using Game.Piggy;

namespace Events.Tests.Purchases;

/// <summary>Three piggy banks are bought in the challenge. The next one is free, and wins nothing more.</summary>
public sealed class PiggyChallengeTests
{
    const string Break = "NormalPanel/BtnAccept", Banner = "PiggyChallengeBanner";

    static readonly Seat Buyer = Seat.Seasoned with { Level = 95, Events = ["PiggyChallenge"] };

    /// <summary>Most wait with the free one until the new piggy is full.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_break_is_free_also_after_the_challenge(bool isOpen) => PlayedGame.Run(Buyer, game =>
    {
        BuyAll(game);
        Assert.Contains("PiggyChallengeAward2Dialog", game.Met);
        // The free break has to survive both ways of letting the days pass: with the piggy dialog
        // already open, and with a new start before it is opened.
        if (isOpen)
        {
            OpenPiggy(game);
            game.Skip(days: 5);
        }
        else
        {
            game.Restart(days: 5);
            OpenPiggy(game);
        }
        Assert.Equal("FREE BREAK", game.Text(Break));
        var (coins, holds) = (game.Coins, game.Number("NormalPanel/CoinsText"));
        game.Click(Break);
        game.Until(() => game.Shows("DonePanel/BtnCollect"));
        // The pot's coins must have arrived on the screen's side and on the server alike, even
        // before the prize is collected.
        Assert.Equal((coins + holds, coins + holds), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        game.CloseDialogs();
        game.Restart();
        OpenPiggy(game);
        // The free break is used up, so the button names a price again.
        Assert.StartsWith("BREAK $", game.Text(Break));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_won_all_prizes_is_invited_no_more(bool restarts) => PlayedGame.Run(Buyer, game =>
    {
        BuyAll(game);
        // The banner must have been seen once, or its absence at the end would prove nothing.
        game.Until(() => game.Shows(Banner));
        OpenPiggy(game);
        game.Click(Break);
        game.Click("DonePanel/BtnCollect");
        game.CloseDialogs();
        if (restarts) game.Restart();
        game.CloseDialogs();
        Assert.False(game.Within(40, () => game.Shows(Banner)));
    });

    static void BuyAll(PlayedGame game)
    {
        for (var breaks = 0; breaks < 3; breaks++)
        {
            OpenPiggy(game);
            game.Pay(Break);
            game.Click("DonePanel/BtnCollect");
        }
        game.CloseDialogs();
    }

    static void OpenPiggy(PlayedGame game)
    {
        // Whatever still lies over the lobby would keep the tap from the pig.
        game.CloseDialogs();
        game.Click("BtnPiggy/Pig");
        game.Meet<PiggyBankDialog>();
    }
}
