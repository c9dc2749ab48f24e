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
        Payout.Book(1_000_000, reason, (Dict)Json.Parse(para)!, _ => answered = true);
        game.Until(() => answered);
        Assert.Equal(before, game.Server.Setup.Read(game.Uid).Coins);
        game.Errors.Forgive("hr refused");
        game.Errors.Forgive("SlotUpdataAsset");
    }

    [Fact]
    public void AmountsAreCutToTheCoin()
    {
        Assert.Equal(4_950_500, PackageAmounts.PiggySaleCoins(1, 1_000_000, 0.1f, 3, 500, 1.5f));
        Assert.Equal(135_802_480, PackageAmounts.WithCoupon(123_456_789, 0.1f));
        Assert.Equal(700_000, PackageAmounts.Share(1_000_000, 0.7f));
        Assert.Equal(20_000, PackageAmounts.StampPrize(null, diamond: false, 1_000_000, 0));
    }
}
