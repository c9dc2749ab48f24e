/*
 * Brings a newcomer to the last evening of the welcome week, opens an offer or a gift, and lets
 * time run past midnight. Late and OpenHomeOnTheLastDay set this up for the first two stories; the
 * third uses its own seat, as it is a VIP booster that ends there. In each, what the dialog shows
 * has to match what is paid, or the dialog has to give way to the notice that time is up.
 */
using Game.Account;
using Events.Tests.Sales;
using Game.Core;

namespace Events.Tests.Rounds;

/// <summary>The welcome week ends while its row of offers or its last gift is open.</summary>
public sealed class WelcomeOfferEndTests
{
    /// <summary>
    /// Starts ten minutes before midnight UTC. Whole days added later keep the hour, so the last
    /// day also begins at 23:50.
    /// </summary>
    static readonly Seat Late = Seat.Newcomer with
    {
        Greeted = true, Level = 45, Start = new(2026, 6, 2, 23, 50, 0, DateTimeKind.Utc),
    };

    [Theory]
    [InlineData(12)]
    [InlineData(2)]
    public void A_free_offer_pays_or_is_gone(int minutes) => PlayedGame.Run(Late, game =>
    {
        OpenHomeOnTheLastDay(game);
        game.Click("WelcomeHomeMainDialog/ContentPanel/BtnOffers");
        game.Meet("WelcomeHomeOfferDialog");
        game.Wait(minutes * 60);
        // Null when the dialog has closed. If it is open without a free offer, First throws, so
        // that case isn't taken for a closed dialog.
        var free = game.Dialogs.LastOrDefault(static dialog => dialog.Node.Name == "WelcomeHomeOfferDialog")?.Node
            .GetAllBelow<Game.Bonuses.Welcome.WelcomeHomeOfferFreeItem>(hidden: false).First();
        // Two minutes lead to 23:52 and the offer stays; twelve lead to 00:02 and it must be gone.
        Assert.Equal(minutes < 10, free != null);
        if (free == null)
        {
            game.Meet("TimeIsUpDialog");
            return;
        }
        var before = game.Coins;
        game.Click(free.Node.GetAllBelow<Engine.Controls.Button>(hidden: false)
            .First(static button => button.Node.Name == "BtnAccept").Node);
        game.Wait(5);
        Assert.True(game.Coins > before, $"{before} stay {game.Coins}");
    });

    /// <summary>The computer may sleep for longer than one night.</summary>
    [Theory]
    [InlineData(0.01)]
    [InlineData(2)]
    public void The_last_gift_pays_what_it_shows(double days) => PlayedGame.Run(Late, game =>
    {
        OpenHomeOnTheLastDay(game);
        game.Click("DailyReward/BtnAccept");
        game.Meet("WelcomeHomeDailyRewardDialog");
        // The shorter skip, 0.01 day or 14 minutes and 24 seconds, already leads past midnight;
        // the longer one passes it by two days.
        game.Skip(days);
        var gems = UserProfile.Instance.gems;
        game.Click("WelcomeHomeDailyRewardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        Assert.Equal(gems + 30, UserProfile.Instance.gems);
    });

    /// <summary>It lends a VIP level, and with it larger packages.</summary>
    [Fact]
    public void An_offer_shows_what_it_pays_when_the_VIP_booster_has_ended() => PlayedGame.Run(
        Seat.Newcomer with { Greeted = true, Level = 45, Events = ["VIPBooster"] }, static game =>
    {
        const string Offer = "WelcomeHomeOfferDialog/ContentPanel/Items/Item1/Doing/";
        game.CloseDialogs();
        // Together with the 0.02 skipped below this makes 3.01 days, so the booster ends while the
        // offers are open.
        game.Restart(days: 2.99);
        game.CloseDialogs();
        game.Do("OpenWelcomeHomeOfferDialog");
        game.Click("WelcomeHomeOfferDialog/ContentPanel/Items/Item0/Doing/BtnAccept");
        game.Wait(3);
        // The coins shown while the lent VIP level still counts. They are the upper bound for what
        // may be shown afterwards.
        var lent = game.Number(Offer + "CoinsText");
        game.Skip(days: 0.02);
        // The first tap after the booster's end must not reach the store. It only brings the lower
        // number, and the second tap, in Pay, buys at exactly that number.
        game.Click(Offer + "BtnAccept");
        game.Wait(1);
        Assert.False(game.Shows("LocalStoreDialog"));
        Assert.InRange(game.Number(Offer + "CoinsText"), 1, lent - 1);
        var (shown, before) = (game.Number(Offer + "CoinsText"), game.Booked());
        game.Pay(Offer + "BtnAccept");
        Assert.Equal(before + shown, game.Booked());
    });

    /// <summary>
    /// Leaves WelcomeHomeMainDialog open six days after the seat's start, and both callers rely on
    /// that. The dialogs of each start are closed first, as they would cover the pendant.
    /// </summary>
    static void OpenHomeOnTheLastDay(PlayedGame game)
    {
        game.CloseDialogs();
        game.Restart(days: 6);
        game.CloseDialogs();
        game.Click("WelcomeHomePendantItem");
        game.Meet("WelcomeHomeMainDialog");
    }
}
