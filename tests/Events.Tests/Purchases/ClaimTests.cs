/*
 * Sends the server claims for prizes the player hasn't earned and checks that its coins stay put,
 * then checks the amount formulas against whole numbers worked out beforehand. The claims run
 * through a full game with the events switched on, while the amounts are plain calls without one.
 */
using Game.Account;
using Game.Data;
using Game.Features.Kit;
using Game.Rules;
using Game.Shop;

namespace Events.Tests.Purchases;

public sealed class ClaimTests
{
    [Theory]
    [InlineData(AddCoinType.PiggyChallenge, "{}")]
    [InlineData(AddCoinType.NewStampItCollect, """{"wedge":0}""")]
    [InlineData(AddCoinType.RepeatWin, """{"EventID":"RepeatWin1"}""")]
    [InlineData(AddCoinType.BrixaLotto, """{"rewardIndex":[4]}""")] // never drawn
    [InlineData(AddCoinType.BrixaLotto, """{"rewardIndex":[9]}""")]
    public void WhatWasNotEarnedPaysNothing(AddCoinType reason, string para)
    {
        using var game = new PlayedGame(
            Seat.Seasoned with { Events = ["PiggyChallenge", "Stamps", "RepeatWin", "Lotto"] });
        var (before, answered) = (game.Booked(), false);
        // Asks for a million coins each time. The callback ignores what the answer says and only
        // marks that it came, so the balance is compared after the server has decided.
        Payout.Book(1_000_000, reason, (Dict)Json.Parse(para)!, _ => answered = true);
        game.Until(() => answered);
        Assert.Equal(before, game.Server.Setup.Read(game.Uid).Coins);
        // The refusal is logged as an error, and here it is the expected outcome.
        game.Errors.Forgive("hr refused");
        game.Errors.Forgive("SlotUpdataAsset");
    }

    /// <summary>Single precision would miss each of these.</summary>
    [Fact]
    public void AmountsAreExactToTheCoin() => Assert.Equal(
    [
        2_250_000_000, 1_134_000_000, 108_900_000_000, 2_772, 4_950_500, 135_802_467, 920_000_000, 2_250_000_000,
        700_000, 570_000,
    ],
    [
        PackageAmounts.FinalCoins(2.5f, 900_000_000, 0, 1, 1, 1),
        PackageAmounts.FinalCoins(1.2f, 900_000_000, 0.05f, 1, 1, 1),
        PackageAmounts.DefaultCoins(900_000_000, 0.1f, 1.1f, 1, 100),
        PackageAmounts.FinalGems(1.1f, 2_100, 0.2f),
        PackageAmounts.PiggySaleCoins(1, 1_000_000, 0.1f, 3, 500, 1.5f),
        PackageAmounts.WithCoupon(123_456_789, 0.1f),
        PackageAmounts.StampPrize(null, diamond: true, 1_200_000_000, 1_000_000_000),
        PackageAmounts.Raised(900_000_000, 1.5f),
        1_000_000L.Times(0.7f),
        (long)CoinAwards.Coins("HCoins", 0.57, null, new Unit(1_000_000)),
    ]);

    /// <summary>
    /// Supplies just the hourly bonus, the unit behind "HCoins": 0.57 of 1,000,000 must come to
    /// 570,000. No package has a price here.
    /// </summary>
    sealed record Unit(long HourlyBonus) : CoinAwards.IUnits
    {
        public long AverageBet => 0;
        public long? Package(string sku) => null;
        public IReadOnlyList<string> Packages => [];
    }
}
