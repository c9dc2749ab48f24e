/*
 * Fills ConditionTable at module load with named tests on the player, payments, clock, version and
 * config. Register adds them in three groups: switches, figures that have to lie in a region, and
 * comparisons with a number or text from the condition's value. The lambdas read their sources
 * when a condition is checked, so registering needs no profile or config yet. Text and Bounds wrap
 * the tests that read the value in their own way.
 */
using System.Runtime.CompilerServices;
using Engine.Screens;
using Game.Actions.Activities;
using Game.Actions.Conditions;
using Game.Bonuses.Daily;
using Game.Dialogs;
using Game.Lobby;
using Game.Shop;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Startup;

/// <summary>
/// The conditions about the player, the calendar and the program: those that belong to no event and no machine.
/// </summary>
static class CommonConditions
{
    static UserProfile Profile => UserProfile.Instance;
    static NewMachineManager NewMachine => NewMachineManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        Switches();
        Regions();
        Values();
    }

    static void Switches()
    {
        ConditionTable.Switch("AdRewardEnable", static () => Ads.AdManager.GetInstance().RewardNoLimit());
        ConditionTable.Switch("NoAutomaticSpins", static () => !BetweenSpins.Automatic);
        ConditionTable.Switch("DoubleDailyBonusDay", static () => GroupConfig.GetInt("doubleDailyBonusDay", -1) > 0);
        // A daily bonus already granted uses up one day: a value of 1 holds before the grant and
        // fails after it, while 2 holds both times.
        ConditionTable.Switch("DoubleDailyBonusLeft", static () =>
            GroupConfig.GetInt("doubleDailyBonusDay", -1) > (GroupConfig.hasGrantDailyBonus ? 1 : 0));
        // A small level is told beside the reels, while the bonus that a big win has brought may still show.
        ConditionTable.Switch("GrandDaily", static () =>
            !GroupConfig.hasGrantDailyBonus && !DialogManager.IsOpen<DailyBonusDialog>());
        ConditionTable.Switch("GrandWelcome", static () => !GroupConfig.hasGrantWelcomeBonus);
        // Days is the whole days left, so 25 hours pass and 23 hours fail. Without a record it
        // fails too.
        ConditionTable.Switch("InComeBackDay", static () =>
            ActivityRecordManager.Instance.GetActivityRecordNodeByKey("Welcomeback") is { } record
                && (record.EndTime - ServerTime.Now).Days >= 1);
        ConditionTable.Switch("InLobby", static () => Scenes.Of(Stage.Current).Name == "Lobby");
        ConditionTable.Switch("NoPayed", static () => GroupConfig.purchases == 0);
        ConditionTable.Switch("Payed", static () => GroupConfig.purchases > 0);
        ConditionTable.Switch("PushOff", static () => !QMCross.NotificationsEnabled());

        ConditionTable.Test("BuyCoinPack", static () => !GroupConfig.hasBuyCoinPack);
        ConditionTable.Test("DeleteUIDSwitch", static () => GroupConfig.deleteUserTime() != -1);
        ConditionTable.Test("NoOneTime", static () => GroupConfig.hasOneTimeOfferValue <= 1);
        ConditionTable.Test("OneTime", static () => GroupConfig.hasOneTimeOfferValue > 1);
        ConditionTable.Test("NewMachineEarlyAccess", static () => NewMachine.IsHaveNewMachineOffer);
        ConditionTable.Test("NoNewMachineEarlyAccess", static () => !NewMachine.IsHaveNewMachineOffer);
        ConditionTable.Test("NewMachinePopupSwitch",
            static () => !NewMachine.isCurrentMachineOpened && !NewMachine.GetNewGameDialogOpenSatisfy());
    }

    static void Regions()
    {
        ConditionTable.Region("AveragePayment", static () => (float)GroupConfig.avgPayment);
        ConditionTable.Region("BackDay", static () => GroupConfig.welcomebackDay);
        ConditionTable.Region("Balance", static () => Profile.coin);
        // A bet of zero would be no divisor; with Max the ratio is then the whole balance.
        ConditionTable.Region("BalanceBetRatio", static () => Profile.coin / Math.Max(1, Profile.currentBetNumber));
        // The cast keeps the fraction: a bet of 50 where the level allows 200 gives 0.25.
        ConditionTable.Region("BetPersentage",
            static () => (float)Profile.currentBetNumber / BetConfig.GetInstance().MaximumBettingAtlevel(Profile.lv));
        ConditionTable.Region("BigWinRegion", static () => OneSessionStatistics.GetInstance().GetShowTime("BigWin"));
        ConditionTable.Region("Level", static () => Profile.lv);
        ConditionTable.Region("LoginDay", static () => Profile.loginDay);
        ConditionTable.Region("PayedSpin", static () => SpinState.GetInstance().GetStateSpinCount());
        ConditionTable.Region("Payment", static () => (float)GroupConfig.cumulativePayment);
        ConditionTable.Region("SpinCount", static () => Profile.spinCount);
        ConditionTable.Region("VIPLevel", static () => Profile.vipLevel);
        ConditionTable.Region("VIPPoint", static () => Profile.vipPoint);

        // The bounds themselves count as outside: with 10 and 20, levels 10 and 20 pass and 11 to
        // 19 fail.
        Bounds("LevelOutside", static (_, low, high) => Profile.lv <= low || Profile.lv >= high);
        // Unlike LevelOutside, the bounds count as inside: with 60 and 300, both of these fail,
        // while 59 and 301 seconds pass.
        Bounds("OutSessionPayTime", static (_, low, high) =>
            TimeUtils.CurrentTimeSeconds() - PaymentManager.lastPayTimeInSession is var since
                && (since < low || since > high));
        // The owner names the counter to read, and both bounds are within the range.
        Bounds("SessionRegion", static (owner, low, high) =>
            OneSessionStatistics.GetInstance().GetShowTime(owner) is var n && n >= low && n <= high);
        Bounds("VersionRegion", static (owner, low, high) => VersionStatistics.GetInstance().GetShowTime(owner) is var n
            && n >= low && n <= high);
    }

    static void Values()
    {
        ConditionTable.Number("BeginTime", long.MaxValue, static time => TimeUtils.CurrentTimeSeconds() >= time);
        ConditionTable.Number("EndTime", 0, static time => TimeUtils.CurrentTimeSeconds() <= time);
        ConditionTable.Number("NowVersionBuyCount", 0,
            static least => GroupConfig.GetLong("NowVersionBuyCount", 0) >= least);
        ConditionTable.Number("NowVersionContinue", 0,
            static least => GroupConfig.GetLong("NowVersionContinue", 0) >= least);
        Text("Buff", static name => BuffDataManager.Instance.CheckBuffExistByKey(name));
        // One name that has a dictionary is enough to fail. Names aren't trimmed, so a blank after
        // a comma belongs to the name.
        Text("DontContainsConfig",
            static names => names.Split(',').All(static name => QMConfig.Instant.GetDictionaryValue(name) == null));
        Text("InUserGroup", static names =>
            names.Split(',').Contains(QMConfig.Instant.GetStringValue("", "UserGroup")));
        // An empty value has to fail before Version.Parse, which would throw on it. Parts compare
        // as numbers, so 1.10 is above 1.9, but 1.2 isn't equal to 1.2.0, as a part left out ranks
        // below zero.
        Text("IsAppVersion", static version => version != ""
            && Version.Parse(Device.Current.Version) == Version.Parse(version));
        Text("SmallerThanVersion",
            static version => version != "" && Version.Parse(Device.Current.Version) < Version.Parse(version));
    }

    /// <summary>
    /// A value that is missing or isn't a string reaches the test as an empty one, so each test has
    /// to cope with that.
    /// </summary>
    static void Text(string key, Func<string, bool> test) =>
        ConditionTable.Add(key, value => new Switch(true, () => test(value as string ?? "")));

    static void Bounds(string key, Func<string, float, float, bool> test) =>
        ConditionTable.Add(key, value => new Bounded(value, test));

    /// <summary>Has its own use for the two bounds and the name of its owner.</summary>
    sealed class Bounded(object? value, Func<string, float, float, bool> test) : Region(value)
    {
        /// <summary>
        /// Replaces the check of Region but keeps its reading of the value: owner and region come
        /// from the base class.
        /// </summary>
        public override bool IsSatisfy() => test(owner, region[0], region[1]);
    }
}
