/*
 * Opens a screen that sells a promotion, moves the clock past the promotion's end and checks what
 * is still shown. The rules and the shop buttons must vanish without a tap, while a run bought
 * just before the end keeps its rules readable, only without the accept button. Each test plays
 * its own game, with the promotion named in its seat's Events.
 */
namespace Events.Tests.Purchases;

/// <summary>A promotion ends while its screens are open: nobody is sent to buy what no pack brings any more.</summary>
public sealed class EndedPromotionTests
{
    [Fact]
    public void The_rules_of_repeat_win_go_with_it() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["RepeatWin"] }, static game =>
    {
        game.Enter();
        game.Click("RepeatWinPendantItem");
        game.Meet("RepeatWinRuleDialog");
        game.Skip(8);
        game.Wait(3);
        Assert.False(game.Shows("RepeatWinRuleDialog"));
    });

    /// <summary>A run lasts for two hours from the purchase.</summary>
    [Fact]
    public void Who_still_has_a_run_can_read_them() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["RepeatWin"] }, static game =>
    {
        game.Enter();
        var end = game.Server.Setup.RoundOf("RepeatWin")!.Value.End;
        // Stops five minutes before the end, so that the purchase still starts a run. The six
        // minutes skipped afterwards lead one minute past the end, with almost two hours of the
        // run left.
        game.Skip(TimeSpan.FromMilliseconds(end - game.Now) - TimeSpan.FromMinutes(5));
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        game.Skip(TimeSpan.FromMinutes(6));
        game.CloseDialogs();
        game.Click("RepeatWinPendantItem");
        game.Click("RepeatWinSpinDialog/ContentPanel/BtnInfo");
        game.Wait(3);
        Assert.True(game.Shows("RepeatWinRuleDialog"));
        Assert.False(game.Shows("RepeatWinRuleDialog/ContentPanel/BtnAccept"));
    });

    [Theory]
    [InlineData("DoubleLuckyWheel", "DoubleLuckyWheelShopButton")]
    [InlineData("BrixaLotto", "BrixaLottoShopButton")]
    public void Its_button_in_the_shop_goes_with_it(string promotion, string button) => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = [promotion] }, game =>
    {
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Until(() => game.Shows(button));
        game.Skip(40);
        game.Wait(3);
        // The shop itself must still be open, or the missing button would prove nothing.
        Assert.True(game.Shows("ShopDialog"));
        Assert.False(game.Shows(button));
    });
}
