/*
 * Opens an offer shortly before a promotion ends, waits past the end with it still open, and buys.
 * What was on screen at the tap is kept in a local and compared with what the purchase brings or
 * names. Before places the seat three minutes ahead of a given midnight with the calendar's
 * promotions running, so that a wait of four minutes crosses it; the piggy story takes the end
 * from its challenge instead. Row gathers the texts of the goods that come with a package.
 */
using Game.Account;
using Game.Core;
using Game.Piggy;
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>An offer that stays open over midnight promises only what its package still brings.</summary>
public sealed class ChangedGoodsTests
{
    /// <summary>A few minutes before the end of a promotion that adds goods to each package.</summary>
    static Seat Before(string day, int level) => Seat.Seasoned with
    {
        Level = level, ByCalendar = true, Zone = TimeZoneInfo.Utc,
        Start = DateTime.SpecifyKind(DateTime.Parse(day), DateTimeKind.Utc).AddMinutes(-3),
    };

    /// <summary>
    /// The day is the first without the promotion: 2030-01-19 starts the game on the 18th at 23:57
    /// UTC.
    /// </summary>
    [Theory]
    [InlineData("2030-01-19", 60, "TopBar/Middle/BtnPiggy", "PiggyBankDialog", "Win Wheel")]
    [InlineData("2030-01-31", 60, "BuyPanel/BtnDeal", "OneTimeOfferDialog", "Mega")]
    public void An_offer_shows_no_goods_of_a_promotion_that_is_over(string midnight, int level, string door,
        string dialog, string goods) => PlayedGame.Run(Before(midnight, level), game =>
    {
        game.CloseDialogs();
        game.Click(door);
        game.Meet(dialog);
        game.Wait(6);
        // Makes sure that the goods were on show before midnight; without it, the later check
        // would pass for an offer that never had them.
        Assert.Contains(goods, Row(game), StringComparison.OrdinalIgnoreCase);
        game.Wait(4 * 60);
        // Taken after midnight but before any tap, as this is what the player goes by when buying.
        var shown = Row(game);
        var buy = game.Find(dialog).GetAllBelow<Engine.Controls.Button>(hidden: false)
            .First(static button => button.Node.Name == "BtnAccept").Node;
        // Where coins have changed too, the first tap shows them.
        for (var taps = 0; taps < 2 && !game.Shows("LocalStoreDialog"); taps++) game.Click(buy);
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        // The purchase has to be complete, so that the check on the goods is about an offer that
        // was really sold.
        game.Until(static () => GroupConfig.purchases > 0);
        game.Settle();
        Assert.DoesNotContain(goods, shown, StringComparison.OrdinalIgnoreCase);
    });

    [Fact]
    public void So_does_the_shop_when_another_promotion_takes_over() =>
        PlayedGame.Run(Before("2030-01-21", 60), static game =>
    {
        const string Booster = "Boosters2/ItemPanel/Pages/BoosterItem";
        game.CloseDialogs();
        game.Click("TopBar/Middle/BtnBoosters");
        game.Meet("ShopDialog");
        Assert.Contains("Gems", Icons());
        game.Wait(4 * 60);
        var shown = Icons();
        game.Click(Booster + "/BuyBtn");
        game.Settle();
        // If the tap opened the store, the cell must already have shown the new goods. If it
        // didn't, nothing was sold and the old picture did no harm.
        if (game.Shows("LocalStoreDialog")) Assert.DoesNotContain("Gems", shown);

        // Joins the names of the pictures in the cell, as its goods are told by icons and not by
        // text. It is a local function so that both moments are read in the same way.
        string Icons() => string.Join(' ', game.Find(Booster + "/ShowItemPanel")
            .GetAllBelow<Engine.Graphics.Image>(hidden: false).Select(static image => image.Picture));
    });

    /// <summary>For some days each package brings VIP points twice.</summary>
    [Fact]
    public void Packages_of_gems_show_the_points_that_they_bring() =>
        PlayedGame.Run(Before("2030-02-04", 60), static game =>
    {
        const string Points = "Gems6/ShowItemPanel/GoodsIconUI";
        game.CloseDialogs();
        game.Click("TopBar/Middle/Gems");
        game.Meet("ShopDialog");
        // The doubled points, shown before midnight. After it the number is read again, and that
        // second number is what the purchase must bring.
        Assert.Equal(200, game.Number(Points));
        game.Wait(4 * 60);
        var (shown, had) = (game.Number(Points), UserProfile.Instance.vipPoint);
        game.Pay("Gems6/BuyBtn");
        // Waits for the points to arrive, then compares the exact gain, so both an old doubled
        // display and an old doubled payment would be noticed.
        game.Until(() => UserProfile.Instance.vipPoint > had);
        Assert.Equal(shown, UserProfile.Instance.vipPoint - had);
    });

    [Fact]
    public void A_piggy_is_not_sold_with_a_challenge_that_is_over() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["PiggyChallenge"] }, static game =>
    {
        const string Piggy = "PiggyBankDialog/ContentPanel/NormalPanel/";
        // Two minutes before the challenge ends; the three minutes waited below lead past it with
        // the bank open.
        game.Skip(PiggyEvents.Challenge.Record.EndTime - ServerTime.Now - TimeSpan.FromMinutes(2));
        game.CloseDialogs();
        game.Click("TopBar/Middle/BtnPiggy");
        game.Meet("PiggyBankDialog");
        Assert.True(game.Shows("PiggyChallengePanel"));
        game.Wait(3 * 60);
        game.Click(Piggy + "BtnAccept");
        game.Settle();
        // Bought with the challenge in sight, it would have to pay the first target.
        Assert.False(game.Shows("LocalStoreDialog") && game.Shows("PiggyChallengePanel"));
        // The piggy itself must still be for sale once the challenge is gone, and the two taps may
        // make only one purchase.
        game.Pay(Piggy + "BtnAccept");
        game.Until(static () => GroupConfig.purchases == 1);
    });

    /// <summary>The dialog doesn't show what promotions add, and has been open since the evening.</summary>
    [Fact]
    public void The_thanks_name_no_goods_of_a_promotion_that_was_over_at_the_tap() =>
        PlayedGame.Run(Before("2030-01-31", 60), static game =>
    {
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = "LevelBlastSaleDialog" });
        game.Meet("LevelBlastSaleDialog");
        // From 23:57 to 00:01 with the dialog open, so the promotion is over when the package is
        // paid for.
        game.Wait(4 * 60);
        game.Pay("LevelBlastSaleDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        // Compares whole labels, so other goods that only contain these words wouldn't count.
        Assert.DoesNotContain(game.Find("PurchaseSuccessDialog").GetAllBelow<Engine.Graphics.Label>(hidden: false),
            static label => label.Text == "Mega Winner");
    });

    /// <summary>
    /// Joins the visible labels below PurchaseBenefits into one text, so that callers can look for
    /// goods without knowing which label names them.
    /// </summary>
    static string Row(PlayedGame game) => string.Join(" | ", game.Find("PurchaseBenefits")
        .GetAllBelow<Engine.Graphics.Label>(hidden: false).Select(static label => label.Text));
}
