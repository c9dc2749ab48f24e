/*
 * Checks that boosters bought in the shop pay out in full and stay visible while they run. One
 * test hands wins straight to the server's buff and counts the coins paid after its time. The
 * other starts on a promotion's calendar day, buys its packs and looks for the pendant in a
 * machine, past midnight and after a restart.
 */
using Game.Account;
using Server.Economy;
using Server.Events.WinPromotions;
using Server.Features;

namespace Events.Tests.WinPromotions;

/// <summary>Each pack's booster pays what it was sold for, and shows until it is over.</summary>
public sealed class BoughtBoosterTests
{
    /// <summary>Each pack sells "your best win of the next hour is paid again, up to the pack's limit".</summary>
    [Fact]
    public void Two_packs_pay_again_twice() => PlayedGame.Run(Seat.Seasoned with
    {
        Events = ["WinAgain"],
    }, static game =>
    {
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        Win(game, 2_000_000);
        // Bought between the two wins, so that each pack has a win of its own to repeat.
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        Win(game, 1_000_000);
        // Read after both wins and before the payout, so the difference holds nothing but what is
        // paid later.
        var coins = game.Server.Setup.Read(game.Uid).Coins;
        // 0.1 days are 2.4 hours, longer than two packs of an hour one after the other.
        game.Restart(days: 0.1);
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        Assert.Equal(3_000_000, game.Server.Setup.Read(game.Uid).Coins - coins);
    });

    static void Win(PlayedGame game, long coins) => game.Server.Setup.Change(game.Uid, call =>
        FeatureTable.Get<WinAgainBuff>().OnSpin(call, new Spin("OrchardRiot", 150_000, 150_000, coins)));

    [Theory]
    [InlineData("2030-03-05", "JackpotWins", "JackpotWinPanel")]
    [InlineData("2030-03-12", "WinAgain", "WinAgainPanel")]
    [InlineData("2030-03-14", "UltimateWinner", "UltimateWinnerSlotRightPendant")]
    [InlineData("2030-03-27", "MegaWinner", "MegaWinner")]
    [InlineData("2030-03-24", "CashBack", "CashbackPanel")]
    public void What_a_pack_has_brought_shows_until_it_is_over(string day, string buff, string pendant)
    {
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 150, ByCalendar = true,
            Start = DateTime.SpecifyKind(DateTime.Parse(day + " 23:00"), DateTimeKind.Utc),
        });
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        game.Buy("Shop_9_99");
        game.Enter();
        Assert.True(Shows());
        // 1.1 hours are 66 minutes, which take the clock from 23:00 past midnight into another
        // calendar day.
        game.Skip(1.1 / 24);
        game.GoToLobby();
        game.Enter();
        Assert.True(Shows(), "the game was open over midnight");
        game.Restart();
        game.Enter();
        Assert.NotNull(BuffDataManager.Instance.GetBuffNodeByKey(buff));
        Assert.True(Shows(), "after a restart");

        // Waits for the pendant instead of looking once, since it may appear a little after the
        // machine has opened.
        bool Shows() => game.Within(5, () => game.Shows(pendant));
    }
}
