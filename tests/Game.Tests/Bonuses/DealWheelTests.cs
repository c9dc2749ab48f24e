/*
 * Plays the paid wheel that follows the free hourly one, and checks that its words before a spin
 * match what it then pays. The tests seat a newcomer at level 38, open the free wheel by its
 * action, and accept its spin and its settlement to reach the paid dialog. Wedge values come from
 * the wheel's own controller, so the checks compare wedges with each other or with shown text, not
 * with fixed sums.
 */
using Engine.Graphics;
using Game.UI.Wheels;
using static Game.Tests.Bonuses.HourlyStory;

namespace Game.Tests.Bonuses;

public sealed class DealWheelTests
{
    /// <summary>With this seed each first spin misses the top prize.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)] // as older games have counted on
    public void A_missed_spin_promises_another_top_prize_only_if_there_will_be_one(int round)
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38 });
        game.Server.Setup.Change(game.Uid, call => call.SetGroup("DealWheelRound", (long)round));
        game.Restart();
        game.CloseDialogs();
        var before = Spin();
        var promised = game.Text("DealWheelDialog/ContentPanel/Prize/Text").StartsWith("Next time");
        game.CloseDialogs();
        // Fails both ways: when a promise brings no further top wedge, and when one more comes
        // without a promise.
        Assert.Equal(promised, Spin() > before);

        // Buys and turns one paid wheel, and returns how many of its twelve wedges equal wedge 0.
        // That wedge counts itself, so the result is at least 1.
        int Spin()
        {
            game.Do("OpenMegaWheelGameDialog");
            game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
            game.Click("SettlementPanel/ContentPanel/BtnAccept");
            Buy(game, "DealWheelDialog/ContentPanel/BtnBuy");
            game.Click("DealWheelDialog/ContentPanel/BtnSpin");
            var wheel = game.Find("DealWheelDialog").GetBelow<WheelController_Long>()!;
            var tops = Enumerable.Range(0, 12).Count(wedge => wheel.GetWedgeValueByIndex(wedge)
                == wheel.GetWedgeValueByIndex(0));
            game.Click("SettlementPanel/ContentPanel/BtnAccept");
            game.Wait(0.5);
            return tops;
        }
    }

    [Fact]
    public void Who_collects_a_wheels_prize_while_it_counts_up_reads_the_whole_sum()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38 });
        game.Do("OpenMegaWheelGameDialog");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
        game.Click("SettlementPanel/ContentPanel/BtnAccept");
        // Short enough that the sum would still be counting up.
        game.Wait(0.2);
        var (won, sum) = (game.Find("HourlyWheelDialog").GetBelow<WheelController_Long>()!.GetTargetWedgeValue(),
            game.Find("SettlementPanel/ContentPanel/WInCoins"));
        Assert.Equal(($"{won:N0}", 1f), (sum.Get<Label>()!.Text, Group.AlphaOf(sum)));
    }

    /// <summary>The free wheel was turned in the booster's last minutes.</summary>
    [Fact]
    public void A_spin_is_worth_what_the_open_wheel_says_also_when_its_booster_has_ended()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 38 });
        game.Server.Setup.Give(game.Uid, "PowerWheel", 2);
        game.Restart();
        game.Do("OpenMegaWheelGameDialog");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
        game.Click("SettlementPanel/ContentPanel/BtnAccept");
        var wheel = game.Find("DealWheelDialog").GetBelow<WheelController_Long>()!;
        game.Wait(5);
        Assert.Equal("Every wedge is worth X40", game.Text("DealWheelDialog/ContentPanel/Prize/Text"));
        // Kept from while the two-minute booster runs; the skip of three minutes then passes its
        // end before the purchase.
        var top = wheel.GetWedgeValueByIndex(0);
        game.Skip(TimeSpan.FromMinutes(3));
        Buy(game, "DealWheelDialog/ContentPanel/BtnBuy");
        Assert.Equal(top, wheel.GetWedgeValueByIndex(0));
    }
}
