/*
 * Orders goods seconds before a promotion ends and lets the store answer after the end. Play does
 * the timing for all tests: it opens the dialog, waits for the last seconds, calls look, taps, and
 * lets the promotion pass while the store is open. The function look reads what is shown before
 * the tap and returns the check, which runs after delivery.
 */
using Game.Account;
using Game.Core;

namespace Events.Tests.Sales;

/// <summary>A promotion ends while the store asks: the order brings and tells what was shown at the tap.</summary>
public sealed class LastSecondOrderTests
{
    [Fact]
    public void Doubled_VIP_points_stay_doubled() => Play("2030-02-04", "TopBar/Middle/Gems", "ShopDialog",
        "Gems6/BuyBtn", static game =>
    {
        // Both values are captured before the tap, so the check measures only what this order
        // brought.
        var (shown, had) = (game.Number("Gems6/ShowItemPanel/GoodsIconUI"), UserProfile.Instance.vipPoint);
        return () => Assert.Equal(shown, UserProfile.Instance.vipPoint - had);
    });

    [Theory]
    [InlineData("2030-01-31", "Mega Winner")]
    [InlineData("2030-01-19", "Win Wheel")]
    [InlineData("2030-02-04", "1,000 | VIP Points")]
    [InlineData("2030-02-04", "X2 | Golden Stamp")]
    public void The_thanks_name_the_goods_that_were_sold(string midnight, string goods) => Play(midnight,
        "BuyPanel/BtnDeal", "OneTimeOfferDialog", "OneTimeOfferDialog/ContentPanel/BtnAccept", game =>
    {
        Assert.Contains(goods, Texts(game, "PurchaseBenefits"));
        return () => Assert.Contains(goods, Texts(game, "PurchaseSuccessDialog"));
    });

    /// <summary>
    /// Visible labels are joined in order, so "1,000 | VIP Points" matches an amount directly
    /// followed by its name.
    /// </summary>
    static string Texts(PlayedGame game, string path) => string.Join(" | ", game.Find(path)
        .GetAllBelow<Engine.Graphics.Label>(hidden: false).Select(static label => label.Text));

    static void Play(string midnight, string door, string dialog, string buy, Func<PlayedGame, Action> look)
    {
        var end = DateTime.SpecifyKind(DateTime.Parse(midnight), DateTimeKind.Utc);
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 60, ByCalendar = true, Zone = TimeZoneInfo.Utc, Start = end.AddMinutes(-3),
        }, game =>
        {
            game.CloseDialogs();
            game.Click(door);
            game.Meet(dialog);
            game.Wait(6);
            // The tap must come before the end, but so late that the wait in the store outlasts
            // the promotion.
            game.Until(() => end - ServerTime.Now < TimeSpan.FromSeconds(12), 300);
            var check = look(game);
            game.Click(buy);
            game.Until(() => game.Shows("LocalStoreDialog"));
            // At most 12 seconds were left, so after 20 the promotion is over before the player
            // accepts.
            game.Wait(20);
            game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            game.Until(() => game.Shows("PurchaseSuccessDialog"));
            game.Settle();
            game.Wait(2);
            check();
        });
    }
}
