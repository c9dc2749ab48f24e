/*
 * Spins until the bonus wheel appears, buys one or two of its spins, and checks that the news of a
 * VIP level and of hats is told by the time all dialogs are closed. The property Met, which
 * collects the names of dialogs that were shown, carries the result, so it has to be cleared
 * between the wheel's appearance and the purchase.
 */
using Engine.Controls;

namespace Events.Tests.Sales;

/// <summary>A bought spin of the bonus wheel is a purchase like any other: what it brings besides is told after it.</summary>
public sealed class BonusWheelSequelTests
{
    const string Wheel = "BonusWheelMainDialog", Collect = Wheel + "/SettlementPanel";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void New_VIP_level_and_new_hats_are_told_after_the_bonus_wheel(bool plus) => PlayedGame.Run(
        Seat.Seasoned with { Level = 110, Coins = 3_000_000_000, Events = ["BonusWheel", "HatCarnival"] }, game =>
    {
        game.Server.Setup.Change(game.Uid, static call => Server.Economy.VipPoints.Add(call, 990));
        game.Restart();
        game.Enter();
        game.Click("BottomBar/BtnMaxBet");
        game.SpinUntil(() => game.Met.Contains(Wheel));
        game.Meet(Wheel);
        // Without this, a dialog from before the purchase could satisfy the assertions at the end.
        game.Met.Clear();
        // With plus, a second spin is bought from the same wheel after the first has been
        // collected.
        for (var spins = 0; spins < (plus ? 2 : 1); spins++)
        {
            game.Pay(Wheel + "/ContentPanel/BtnAccept");
            game.Click(game.Find(Collect).GetAllBelow<Button>(hidden: false)[0].Node);
            game.Wait(2);
        }
        game.CloseDialogs();
        Assert.True(game.Server.Setup.Read(game.Uid).GrantedVipLevel > 0);
        Assert.Contains("VipLevelUpDialog", game.Met);
        Assert.Contains("HatCarnivalScoreDialog", game.Met);
    });
}
