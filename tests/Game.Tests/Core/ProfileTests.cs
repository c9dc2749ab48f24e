/*
 * Covers the balance and coins held back from it, the hourly bonus, values kept over a restart,
 * and group settings. The state lives in singletons, which the tests fetch anew through Instance
 * after a change or a Restart. Settings are merged into QMConfig as text, and buffs are handed
 * over as trees, in place of a server's replies.
 */
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Platform;
using Game.Startup;

namespace Game.Tests.Core;

public class ProfileTests : CoreFixture
{
    /// <summary>
    /// Single quotes stand for double ones to keep the JSON readable, so a text given here cannot
    /// contain an apostrophe.
    /// </summary>
    static void Configure(string text) => QMConfig.Instant.Merge(Json.ParseDict(text.Replace('\'', '"')));

    /// <summary>
    /// The end is a stamp in milliseconds, on the same scale as TimeUtils.CurrentTimeMilliSeconds.
    /// </summary>
    static Dict Buff(string name, long until) =>
        new() { ["buff"] = new Dict { [name] = new Dict { ["EndTime"] = until } } };

    [Fact]
    public void Balances_never_fall_below_zero_and_tell_what_they_show()
    {
        var shown = new List<long>();
        Stage.Bus.Listen<long>("OnBlanceChangeForDisPlay", shown.Add);
        var profile = UserProfile.Instance;
        profile.MachineTestModle = true;
        profile.SetBalance(300);
        profile.IncreaseBalanceLocalAndSendMessage(200);
        profile.IncreaseBalance(-600, AddCoinType.useGems);
        // 300 + 200 - 600 gives -100, which is reported as an error and stored as 0. Of the three
        // changes just the second one announces a balance to show, 500.
        Assert.Equal((0, "newBalance: -100"), (profile.coin, Assert.Single(TakeErrors())));
        Assert.Equal([500L], shown);
        Assert.Equal(0, BalanceOutbox.Instance.Count);
    }

    [Fact]
    public void Coins_of_a_level_up_are_paid_once_whatever_answers_come_between()
    {
        // Plays a server's reply: coin is the full balance, rev its revision, and unpaid the part
        // of coin that the player must not see yet.
        static void Answer(long coin, long rev, long unpaid = 0) =>
            AccountManager.Instance.TakePlayer(
                new Dict { ["player"] = Json.Write(new Player { coin = coin, rev = rev }) }, unpaid);

        Answer(1500, 2, unpaid: 500);
        Assert.Equal(1000, UserProfile.Instance.coin);
        // This reply names no unpaid coins, but the 500 from before are still held back, so 1600
        // shows as 1100.
        Answer(1600, 3);
        Assert.Equal(1100, UserProfile.Instance.coin);
        ComingCoins.Current.PayUnpaid();
        // Paying twice must not add the 500 twice.
        ComingCoins.Current.PayUnpaid();
        Assert.Equal(1600, UserProfile.Instance.coin);

        // The answer with the next one is overtaken.
        Answer(2700, 5);
        // Revision 4 comes after 5, so its balance of 2600 is ignored. Its 1000 unpaid coins still
        // count, and 2700 shows as 1700.
        Answer(2600, 4, unpaid: 1000);
        Assert.Equal(1700, UserProfile.Instance.coin);
        ComingCoins.Current.PayUnpaid();
        Assert.Equal(2700, UserProfile.Instance.coin);
    }

    [Fact]
    public void What_a_machine_still_owes_takes_no_progress_back_when_it_is_paid()
    {
        var outbox = BalanceOutbox.Instance;
        outbox.Foresee(500, 0, [], [new("meter", 3L)], ahead: true);
        outbox.Leave();
        Assert.Equal(3, SharedPrefs.GetLong("meter"));
        // Leave has stored the foreseen meter of 3. The player then gets to 9, and Take must hand
        // out the 500 coins without writing the 3 again.
        SharedPrefs.SetLong("meter", 9);
        Assert.Equal(500, outbox.Take()?.Coins);
        Assert.Equal(9, SharedPrefs.GetLong("meter"));
    }

    [Fact]
    public void The_hourly_bonus_fills_faster_with_buffs()
    {
        var until = TimeUtils.CurrentTimeMilliSeconds() + 60_000;
        Configure("{'HourlyBonus': {'cooltime': 3601}}");
        Assert.Equal(3601, UserProfile.Instance.GetHourlyBonusDelayTime());
        BuffDataManager.Instance.RefreshBuff(Buff("Turbo", until));
        // Half of 3601 is 1800.5, and the fraction is dropped; the second buff brings the wait
        // down to a quarter, 900.
        Assert.Equal(1800, UserProfile.Instance.GetHourlyBonusDelayTime());
        BuffDataManager.Instance.RefreshBuff(Buff("OneHRSpeedy", until));
        Assert.Equal(900, UserProfile.Instance.GetHourlyBonusDelayTime());
        // Two minutes pass the end of both buffs, which lapse without another refresh.
        Stage.Clock.Skip(TimeSpan.FromMinutes(2));
        Assert.Equal(3601, UserProfile.Instance.GetHourlyBonusDelayTime());
    }

    [Fact]
    public void What_the_device_keeps_survives_a_restart_if_the_game_rested()
    {
        Assert.True(LaunchInfoManager.Instant.IsFirstLaunch());
        var segment = LaunchInfoManager.Instant.segementId;
        UserProfile.Instance.spinCount = 7;
        UserProfile.Instance.currentBetNumber = 5000;
        AppStatistics.GetInstance().AddShowTime("ShopDialog");
        OneDayStatistics.GetInstance().AddShowTime("BonusWheelMainDialog");
        VersionStatistics.GetInstance().AddShowTime("OpenRate");
        // Pausing is what writes the values; the restart that follows finds what was stored here.
        QuillmoreSdkObject.Instance.OnApplicationPause(true);

        Restart("1.1.0", TimeSpan.FromDays(1));
        Assert.Equal((false, true, segment), (LaunchInfoManager.Instant.IsFirstLaunch(),
            LaunchInfoManager.Instant.VersionChanged(), LaunchInfoManager.Instant.segementId));
        Assert.Equal((7, 5000), (UserProfile.Instance.spinCount, UserProfile.Instance.currentBetNumber));
        // The restart comes a day later and with a new version, so the daily and the version
        // counts start again at 0 while the lasting one stays 1.
        Assert.Equal((1, 0, 0), (AppStatistics.GetInstance().GetShowTime("ShopDialog"),
            OneDayStatistics.GetInstance().GetShowTime("BonusWheelMainDialog"),
            VersionStatistics.GetInstance().GetShowTime("OpenRate")));
        // The bet must not be readable as plain digits in the stored file.
        Assert.DoesNotContain("5000", File.ReadAllText(Path.Combine(Folder, "preferences.json")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Group_values_have_defaults_and_can_be_taken_once()
    {
        Assert.Equal((3600, 1, -1L, 0.5f), (GroupConfig.hourlyCoolTime, GroupConfig.shopCoinCoolTime,
            GroupConfig.deleteUserTime(), GroupConfig.GetJackpotMaping("x")));
        Configure("{'GroupConfig': {'NextDay': 1000, 'Rtp': {'id': 1}}}");
        // A day of 86,400,000 ms is added to NextDay, and the former value of 1000 moves to
        // SecondDay.
        GroupConfig.IncreaseNextDay();
        Assert.Equal((86_401_000, 1000), (GroupConfig.NextDay, GroupConfig.SecondDay));
        Assert.NotNull(GroupConfig.GetDictionary("Rtp"));
        // Reading leaves the entry in place; it is gone after Delete.
        GroupConfig.Delete("Rtp");
        Assert.Null(GroupConfig.GetDictionary("Rtp"));
    }
}
