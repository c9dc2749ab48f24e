using Game.Account;
using Game.Core;
using Game.Bonuses.Asking;
using Game.Bonuses.Hourly;

namespace Game.Tests.Bonuses;

public sealed class BonusRulesTests
{
    [Fact]
    public void Higher_bets_fill_the_multiplier_in_fewer_spins()
    {
        using var game = new PlayedGame();
        Assert.Equal([8, 10, 13, 15, 29, 187, 200, 222, 328, 2000],
            new[] { 23, 22, 21, 20, 19, 7, 6, 5, 0, 24 }.Select(bet => LobbyBottomAwardMgr.SpinsForBet(bet, 0, 20, 23)));
        Assert.Equal(64_999, LotteryGameDialog.BaseCoins());

        var centre = LobbyBottomAwardMgr.Instance;
        centre.SetmMultiplierProgressValue(2.9999f);
        centre.UpdatemSliderValue([]);
        Assert.Equal(3, centre.mMultiplierProgressValue);
        game.Skip(days: 0.6);
        Assert.Equal(0, centre.mMultiplierProgressValue);
    }

    [Fact]
    public void The_server_pays_no_wheel_or_lottery_that_is_not_due()
    {
        using var game = new PlayedGame();
        foreach (var (reason, key, value) in new (AddCoinType, string, object)[]
        {
            (AddCoinType.hourly, "source", "HourlyRewardMegaWheel"), (AddCoinType.LotteryBonus, "isSignUp", true),
            (AddCoinType.MegaWheelGame, "EventID", "none"), (AddCoinType.luckytimes, "", ""), (AddCoinType.emailReward, "", ""),
        })
            Assert.Equal(0, HourlyStory.Gain(game, () => UserProfile.Instance.IncreaseBalance(1000, reason, new() { [key] = value })));
    }

    [Fact]
    public void The_quick_bonus_counts_to_its_own_wheel_and_lottery()
    {
        using var game = new PlayedGame();
        game.Enter();
        game.Click("TopBar/BtnMenu");
        for (var collects = 0; collects < 4; collects++)
        {
            Assert.Equal(UserProfile.Instance.timelyBonus, HourlyStory.Gain(game, () => game.Click("QuickBonus/BtnAccept")));
            game.Skip(TimeSpan.FromMinutes(61));
        }
        game.Click("QuickBonus/BtnAccept");
        game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
        Assert.True(HourlyStory.Gain(game, () => game.Find("WInCoins")) > 0);
        Assert.False(MidShufflePanel.isCollect);
    }

    [Theory]
    [InlineData("ann.lee+slots@mail.example.com", true)]
    [InlineData("\"ann lee\"@[10.0.0.1]", true)]
    [InlineData("ann..lee@example.com", false)]
    [InlineData("ann.@example.com", false)]
    [InlineData("ann@example.c", false)]
    [InlineData("ann@aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.aaaaaaaaaaaa.!", false)]
    public void Addresses_are_checked(string text, bool valid) => Assert.Equal(valid, EmailDialog.IsAddress(text));
}
