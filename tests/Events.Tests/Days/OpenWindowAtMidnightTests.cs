/*
 * Checks what dialogs show and pay when the day changes around them. PlayLate starts at 23:50;
 * OpenDailyBonus and OpenPiggy open a dialog, note the coins it shows and then skip 11 minutes, so
 * the test goes on at about 00:01 with the dialog still open. The daily bonus has to keep its
 * promise, while the piggy bank has to show its new offer before it sells. The later tests use the
 * same dialogs and the lobby's news to check how doubled days are announced around their first and
 * last day.
 */
using System.Globalization;
using Events.LuckyVault;
using Game.Account;
using Game.Lobby.News;

namespace Events.Tests.Days;

/// <summary>A dialog that has stayed open over midnight keeps what it shows, or says what holds now.</summary>
public sealed class OpenWindowAtMidnightTests
{
    const string Piggy = "PiggyBankDialog/ContentPanel/NormalPanel/";

    /// <summary>The last day before the doubled bonuses, and the last with them.</summary>
    [Theory]
    [InlineData("2027-01-01")]
    [InlineData("2027-01-03")]
    public void The_daily_bonus_pays_what_it_showed(string day) => PlayLate(day, static game =>
    {
        var shown = OpenDailyBonus(game);
        var before = game.Coins;
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        // The coins arrive some time after the tap, so the difference is taken only once they have
        // risen.
        game.Until(() => game.Coins > before);
        Assert.Equal(shown, game.Coins - before);
    });

    [Fact]
    public void Its_silver_key_counts_once() => PlayLate("2027-01-03", static game =>
    {
        OpenDailyBonus(game);
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.Meet("LuckyVaultGameSilverKeyDialog");
        // The key is collected after midnight from a dialog of the day before; both the text and
        // the manager must count one, not one for each day.
        Assert.Equal("1/7", game.Text("LuckyVaultGameSilverKeyDialog/ContentPanel/SilverKeyText"));
        Assert.Equal(1, LuckyVaultGameManager.Instance.NowSilverKeyCount);
    });

    [Fact]
    public void A_piggy_whose_sale_has_ended_shows_its_new_coins_before_it_sells() => PlayLate("2026-12-31",
        static game =>
    {
        var promoted = OpenPiggy(game);
        // The first tap after midnight only brings the dialog up to date: no store opens, and the
        // title and coins change. Only the second tap, in Pay, buys.
        game.Click(Piggy + "BtnAccept");
        game.Settle();
        Assert.False(game.Shows("LocalStoreDialog"));
        Assert.Equal("PIGGY BANK", game.Text("PiggyBankDialog/ContentPanel/Title"));
        var (shown, before) = (game.Number(Piggy + "CoinsText"), game.Coins);
        // Without the sale the piggy must hold less than it showed before midnight, but not
        // nothing.
        Assert.InRange(shown, 1, promoted - 1);
        game.Pay(Piggy + "BtnAccept");
        game.Until(() => game.Coins > before);
        Assert.Equal(shown, game.Coins - before);
    });

    [Fact]
    public void Nor_does_it_sell_a_wheel_that_has_ended() => PlayLate("2027-01-07", static game =>
    {
        OpenPiggy(game);
        // Midnight alone doesn't take the wheel away; it is the tap that finds it ended and
        // removes it instead of selling.
        Assert.True(game.Shows(Piggy + "Wheel"));
        game.Click(Piggy + "BtnAccept");
        game.Settle();
        Assert.False(game.Shows("LocalStoreDialog"));
        Assert.False(game.Shows(Piggy + "Wheel"));
    });

    [Fact]
    public void A_vip_level_that_the_years_end_has_brought_is_told() => PlayLate("2026-12-31", static game =>
    {
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        Assert.Equal(0, UserProfile.Instance.vipLevel);
        // Goes on day by day until the dialog comes. Met isn't cleared on the way, so the order of
        // the dialogs can be read from it afterwards.
        while (!game.Met.Contains("KickOffVIPPointActivityDialog"))
        {
            game.Restart(1);
            game.CloseDialogs();
        }
        Assert.Equal(1, UserProfile.Instance.vipLevel);
        // The new level has to be told directly after the kick-off, with no other dialog between
        // them.
        Assert.Equal("VipLevelUpDialog", game.Met[game.Met.IndexOf("KickOffVIPPointActivityDialog") + 1]);
    });

    static long OpenDailyBonus(PlayedGame game)
    {
        game.Click("BtnDailyBonus");
        game.Meet("DailyBonusDialog");
        // Read before the clock moves, so this is the promise made on the old day.
        var shown = game.Number("DailyItem1/Coins");
        game.Skip(TimeSpan.FromMinutes(11));
        return shown;
    }

    static long OpenPiggy(PlayedGame game)
    {
        game.Enter();
        game.Spin(3);
        game.GoToLobby();
        game.Click("BtnPiggy/Pig");
        game.Meet("PiggyBankDialog");
        var shown = game.Number(Piggy + "CoinsText");
        game.Skip(TimeSpan.FromMinutes(11));
        return shown;
    }

    /// <summary>
    /// The day is written as year-month-day and read with the invariant culture, so the computer's
    /// own settings don't matter.
    /// </summary>
    static void PlayLate(string day, Action<PlayedGame> play) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 60, ByCalendar = true,
        Start = DateTime.SpecifyKind(DateTime.Parse(day + " 23:50", CultureInfo.InvariantCulture), DateTimeKind.Utc),
    }, game =>
    {
        game.CloseDialogs();
        play(game);
    });

    /// <summary>After the last doubled bonus nobody is told any more to come back for one.</summary>
    [Theory]
    [InlineData("2030-01-26", true)]
    [InlineData("2030-01-27", false)]
    public void Double_days_are_announced_while_one_is_left(string day, bool left) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 60, ByCalendar = true,
        Start = DateTime.SpecifyKind(DateTime.Parse(day + " 10:00", CultureInfo.InvariantCulture), DateTimeKind.Utc),
    }, game =>
    {
        game.CloseDialogs();
        // On both dates the news stands until the bonus is collected. On the 26th another doubled
        // day follows, so it stays; on the 27th the last one has just been taken, so it goes.
        Assert.Contains("DOUBLE DAYS", News());
        game.Click("BtnDailyBonus");
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.Settle();
        game.CloseDialogs();
        Assert.Equal(left, News().Contains("DOUBLE DAYS"));

        static List<string> News() =>
            EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
    });

    /// <summary>On the last of the double days, the week shows for tomorrow what tomorrow pays.</summary>
    [Fact]
    public void Days_after_the_double_ones_are_not_promised_double() => PlayedGame.Run(
        Seat.Newcomer with { Start = new(2030, 3, 24, 12, 0, 0, DateTimeKind.Utc) }, static game =>
    {
        // The second item of the week is read on both days: on the 24th it lies ahead, on the 25th
        // it is that day's own gift. If the doubling of the 24th were applied to it, the first
        // number would be too high.
        var promised = Tomorrow();
        game.Click("DailyBonusDialog/Ledge/BtnAccept");
        game.CloseDialogs();
        game.Restart(days: 1);
        Assert.Equal(promised, Tomorrow());

        long Tomorrow()
        {
            // The dialog may have come up by itself on arrival; the button is needed only if it
            // hasn't.
            if (!game.Shows("DailyBonusDialog")) game.Click("BtnDailyBonus");
            game.Meet("DailyBonusDialog");
            return game.Number("DailyBonusDialog/ContentPanel/DailyItem2/Coins");
        }
    });

    [Fact]
    public void The_day_before_the_double_ones_is_not_marked_as_one() => PlayedGame.Run(
        Seat.Newcomer with { Start = new(2030, 3, 22, 12, 0, 0, DateTimeKind.Utc) }, static game =>
    {
        const string Dialog = "DailyBonusDialog/";
        game.Click("BtnDailyBonus");
        game.Click(Dialog + "Ledge/BtnAccept");
        game.CloseDialogs();
        game.Restart(days: 1);
        if (!game.Shows(Dialog)) game.Click("BtnDailyBonus");
        game.Meet("DailyBonusDialog");
        // On the 23rd the first item stands for the 22nd, already collected and not doubled, and
        // the second for the 23rd, the first doubled day.
        Assert.Equal((false, true), (game.Shows(Dialog + "ContentPanel/DailyItem1/Double"),
            game.Shows(Dialog + "ContentPanel/DailyItem2/Double")));
    });
}
