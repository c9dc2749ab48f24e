/*
 * Gives a player two million VIP points before the game starts, which puts him on the highest
 * level, and checks that the texts of the booster and of the kick-off leave out the words that
 * promise a better one.
 */
using Server.Economy;

namespace Events.Tests.Sales;

public sealed class TopVipTests
{
    /// <summary>Neither a higher one nor, for some days, his own.</summary>
    [Fact]
    public void The_highest_level_is_promised_no_level() => PlayedGame.Run(Seat.Seasoned with
    {
        Events = ["VIPBooster", "KickOffVIPPoint"],
        Prepare = static (server, uid) => server.Setup.Change(uid, static call => VipPoints.Add(call, 2_000_000)),
    }, static game =>
    {
        game.CloseDialogs();
        game.Click("TopBar/Left/BtnVip");
        game.Meet("KickOffVIPPointRuleDialog");
        Assert.DoesNotContain("Higher levels", game.Text("KickOffVIPPointRuleDialog/ContentPanel/Bottom"));
        game.Click("KickOffVIPPointRuleDialog/ContentPanel/BtnOK");
        Assert.DoesNotContain("Royal", game.Text("VIPBoosterTimePanel/time"));
        game.CloseDialogs();
        // The dialog is opened by name, so the check doesn't wait for the event to show it.
        game.Do("OpenDialog", new() { ["DialogName"] = "KickOffVIPPointActivityDialog" });
        Assert.DoesNotContain("better", game.Text("KickOffVIPPointActivityDialog/ContentPanel/BottomText"));
    });
}
