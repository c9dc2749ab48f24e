/*
 * Decides when each hourly reward is ready, works out its sum and credits it to the profile.
 * Register ties Init to sign-up and UpdatemSliderValue to paid spins; Init must load the lists
 * first, because progress is clamped to their length. Progress is a single number: its whole part
 * picks the multiplier and its fraction fills the slider. Collecting coins raises a flag, and the
 * answer lowers it and sends the message on which the centre's parts redraw.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The hourly bonus centre: what is ready, what it pays, and the multiplier that paid spins raise until the day ends.
/// Timers and counters are the server's; only the multiplier's progress is kept here, and sent with each paid spin.
/// </summary>
public sealed class LobbyBottomAwardMgr
{
    public const string UpdatemSliderValueMsg = nameof(UpdatemSliderValueMsg),
        SuperCoinsMsg = "CollectLobbyBottomAwardSuperCoinsMsg", LuckyCoinsMsg = "CollectLobbyBottomAwardLuckyCoinsMsg",
        MegaWheelMsg = "CollectLobbyBottomAwardMegaWheelMsg";

    /// <summary>Super coins that lead to the mega wheel, and mega wheels that lead to the lottery.</summary>
    public const int CollectsForWheel = 5, WheelsForLottery = 3;

    const string Section = "BrixaBonus";
    const long Day = 86_400_000;

    /// <summary>
    /// Runs parallel to the list below: the same index gives a step's multiplier here and its
    /// weight there, and a greater weight takes more spins to fill.
    /// </summary>
    List<int> mMultiplierList = [];
    List<float> hRewardMultiplierMaximumProgressList = [];
    /// <summary>
    /// Milliseconds added to the server's next day, in whole days; GetNextDateTime drops them
    /// again.
    /// </summary>
    long nextDayOffset;

    LobbyBottomAwardMgr() { }

    public static LobbyBottomAwardMgr Instance => Singleton<LobbyBottomAwardMgr>.getInstance();

    static UserProfile Profile => UserProfile.Instance;

    public IReadOnlyList<int> Multipliers => mMultiplierList;

    /// <summary>The step before the point, its fill behind it.</summary>
    public float mMultiplierProgressValue { get; private set; }

    public bool IsSuperCoinsCollecting { get; set; }
    public bool IsLuckyCoinsCollecting { get; set; }

    /// <summary>
    /// With three multipliers, progress 1.4 gives index 1 and a slider of 0.4. Full progress, 3,
    /// would point past the end, so the index stays at 2 and the slider at 1. With no multipliers
    /// the index is -1, and mNowMultiplier falls back to 0.
    /// </summary>
    public int mNowMultiplierIndex => Math.Min(mMultiplierList.Count - 1, (int)mMultiplierProgressValue);
    public int mNowMultiplier => mMultiplierList.ElementAtOrDefault(mNowMultiplierIndex);
    public float mNowMultiplierSlider => Math.Min(1, mMultiplierProgressValue - mNowMultiplierIndex);
    public static float mRTPRate => Setting("RTPRate", 1);

    /// <summary>The multiplier with the league's bonus.</summary>
    public float LeaguesMultiplier => Neighbours.LeagueFactor() * mNowMultiplier;

    public static long mHourlySuperCoinsBase => Profile.timelyBonus.Times(Setting("superCoinsMultiplier", 1));
    public static long mHourlyLuckyCoinsBase => Profile.timelyBonus.Times(Setting("luckyCoinsMultiplier", 0.25f));

    public long NextDay => GroupConfig.SecondDay + nextDayOffset;

    [ModuleInitializer]
    internal static void Register()
    {
        // A module initializer runs before other code of the module, so the hooks exist early; the
        // lambdas reach for Instance only when they are called.
        GameHooks.SignedUp.Add(72, "hourly bonus", static _ => Instance.Init());
        SpinHooks.Paying.Add(10, "hourly multiplier", static spin => Instance.UpdatemSliderValue(spin.Para));
    }

    public void Init()
    {
        mMultiplierList = Listed("hRewardMultiplierList").ConvertAll(static v => Utilities.CastValueInt(v));
        hRewardMultiplierMaximumProgressList =
            Listed("hRewardMultiplierMaximumProgress").ConvertAll(static v => Utilities.CastValueFloat(v));
        // Must follow the multiplier list: before it is loaded its count is 0, and the clamp would
        // throw the saved progress away.
        SetmMultiplierProgressValue(GroupConfig.hourlyMultiplierProgress);

        static List<object?> Listed(string key) => QMConfig.Instant.GetListValue(Section, key) ?? [];
    }

    public bool HasMoreMultiplier() => mNowMultiplier > 1;

    /// <summary>
    /// Steps behind the current one show full and those ahead show empty; only the current one
    /// shows a part.
    /// </summary>
    public float GetMultiplierSliderVByIndex(int index) =>
        index > mNowMultiplierIndex ? 0 : index < mNowMultiplierIndex ? 1 : mNowMultiplierSlider;

    public void SetmMultiplierProgressValue(float value) =>
        mMultiplierProgressValue = Math.Clamp(value, 0, mMultiplierList.Count);

    /// <summary>A paid spin fills the step, and never more than that one.</summary>
    public void UpdatemSliderValue(Dict para)
    {
        // With no list loaded there is no step to fill, so the spin's parameters stay untouched
        // and no message goes out.
        if (mMultiplierList.Count == 0) return;
        var step = mNowMultiplierIndex;
        // Spins needed are the step's weight times the count for the bet: at rate 1, weight 2 and
        // 15 spins, each spin adds 1/30. A higher rate fills faster.
        var increment = mRTPRate / (hRewardMultiplierMaximumProgressList.ElementAtOrDefault(
            step) * GetSpinCountByCurrentBet());
        var full = mMultiplierProgressValue + increment >= step + 1;
        // Anything beyond the step's end is cut off: 1.99 plus 1/30 becomes exactly 2, and the
        // next spin starts the next step. At the end of the last step the value stays put, and the
        // message below then says full on every spin.
        mMultiplierProgressValue = full ? step + 1 : mMultiplierProgressValue + increment;
        para[GroupConfig.hMultiplierProgress] = (double)mMultiplierProgressValue;
        Stage.Current.Bus.Send(UpdatemSliderValueMsg, full);
    }

    public static int GetSpinCountByCurrentBet()
    {
        var (bets, services) = (BetConfig.GetInstance(), SlotServices.Current);
        // An ultra bet skips the bet's position altogether and uses one fixed count, 5 by default.
        if (services.UltraBet.CheckSpinIsUseUltraBet()) return (int)Setting("Int_C_0", 5);
        var top = bets.GetMaxIndexAtlevel(Profile.lv, false);
        // Outside a winner club's machine both tops are equal, so SpinsForBet can't enter its club
        // branch.
        var clubTop = services.WinnerClub is { IsWinnerClubMachine: true }
            ? bets.GetMaxIndexAtlevel(Profile.lv, true) : top;
        return SpinsForBet(bets.GetCurrentBetIndex(), bets.GetMiniIndexAtCurretLv(), top, clubTop);
    }

    /// <summary>
    /// Paid spins that fill a step of weight 1. Steps are added one by one in single precision: the counts depend on
    /// it.
    /// </summary>
    /// <param name="clubTop">The highest bet of a winner club's machine.</param>
    public static int SpinsForBet(int index, int mini, int top, int clubTop)
    {
        // The B settings are distances below the top bet and the C settings are spin counts.
        // Higher bets need fewer spins, so every branch below counts its steps downwards from a
        // high bet.
        var (b1, b2, b3) = ((int)Setting("Int_B_1", 1), (int)Setting("Int_B_2", 15), (int)Setting("Int_B_3", 100));
        var (c0, c1) = (Setting("Int_C_0", 5), Setting("Int_C_1", 15));
        var (c2, c3) = (Setting("Int_C_2", 200), Setting("Int_C_3", 2000));
        // A bet outside the allowed range gets the slowest count, 2000 by default.
        if (index < mini || index > Math.Max(top, clubTop)) return (int)c3;
        // Club bets above the normal top run between c0 and c1. With top 20 and clubTop 24 each
        // step is 2, so bet 24 needs 7 spins and bet 21 needs 13.
        if (index > top) return Climb(c0, (c1 - c0) / (clubTop - top + 1), clubTop - index + 1);
        // By default the top bet itself takes no steps and needs 15 spins, and the one below it 15
        // + 185/14, rounded up to 29. From 15 bets below the top the second slope starts at 200:
        // its first bet needs 200 + 1800/85, rounded up to 222.
        return top - index < b2
            ? Climb(c1, (c2 - c1) / (b2 - b1), top - index)
            : Climb(c2, (c3 - c2) / (b3 - b2), top - b2 - index + 1);

        static int Climb(float value, float step, int steps)
        {
            // With no steps to take, the start value is just rounded up. Replacing the loop by a
            // multiplication could shift a rounding and so change a count.
            for (; steps > 0; steps--) value += step;
            return (int)MathF.Ceiling(value);
        }
    }

    public long GetCurrentmHourlySuperCoins() => mHourlySuperCoinsBase.Times(LeaguesMultiplier);
    public long GetCurrentmHourlyLuckyCoins() => mHourlyLuckyCoinsBase.Times(LeaguesMultiplier);

    public static bool IsSuperCoinsCollcet() => ServerTime.Now > Profile.GetHourlyBonusTimer();
    public static bool IsLuckyCoinsCollcet() => ServerTime.Now > Profile.GetHourlyLuckyCoinsTimer();
    /// <summary>
    /// Needs the super coins' timer as well, so the trigger below has to test the dice before the
    /// plain coins, or the dice would never be named.
    /// </summary>
    public static bool IsSuperDiceCollect() => IsSuperCoinsCollcet() && Perks.Has(Perks.SuperDice);
    public static bool IsMegaWheelGameCollcet() => GroupConfig.hourlyCoinsNum >= CollectsForWheel;
    public static bool IsLotteryGameCollcet() => GroupConfig.hourlyWheelNum >= WheelsForLottery;

    /// <summary>The best reward that is ready; null when none is.</summary>
    public static string? GetLobbyBottomAwardCollectAniTrigger() =>
        IsLotteryGameCollcet() ? "LotteryGame" : IsMegaWheelGameCollcet() ? "MegaWheel" : IsSuperDiceCollect()
            ? "SuperDice"
        : IsSuperCoinsCollcet() ? "SuperCoins" : IsLuckyCoinsCollcet() ? "LuckyCoins" : null;

    /// <summary>The offset bridges the time until a reply brings the server's next day.</summary>
    public DateTime GetNextDateTime()
    {
        // Right after the switch the old date plus one day lies a day ahead. Once the server's new
        // date arrives, the sum would lie two days ahead; more than one day therefore means that
        // the offset is no longer needed.
        if (NextDay - TimeUtils.CurrentServerTimeMilliSeconds() > Day) nextDayOffset = 0;
        return TimeUtils.ToDateTimeFromMillTimeStamp(NextDay);
    }

    public void IncreaseNextDay() => nextDayOffset += Day;

    /// <summary>
    /// Progress starts again at 0, and the message makes listeners redraw even though no spin was
    /// made.
    /// </summary>
    public void OnSwitchDay()
    {
        SetmMultiplierProgressValue(0);
        Stage.Current.Bus.Send(UpdatemSliderValueMsg, true);
        IncreaseNextDay();
    }

    /// <summary>Pays super coins, as they are or as the die has raised them.</summary>
    /// <returns>False when they aren't ready, or are being collected.</returns>
    public bool CollectSuperCoins(long coins, Node from, Action? answered = null)
    {
        if (IsSuperCoinsCollecting || !IsSuperCoinsCollcet()) return false;
        // Raised before the balance changes, so a second tap is refused until the answer arrives.
        // The sum is paid as given: the caller has already applied multiplier, league or die.
        IsSuperCoinsCollecting = true;
        Collect(coins, from, Profile.GetHourlyBonusDelayTime(), "HourlyRewardCoins", "HourlySuperCoins", () =>
        {
            // Has to fall before the message, because booths that redraw on it read this flag to
            // decide whether they are ready.
            IsSuperCoinsCollecting = false;
            Stage.Current.Bus.Send(SuperCoinsMsg);
            answered?.Invoke();
            if (GroupConfig.hourlyCoinsAdStatus == 2) SlotEventPoint.OnAdSpeicalRewards(null);
        });
        return true;
    }

    public void CollectLuckyCoins(Node from)
    {
        if (IsLuckyCoinsCollecting || !IsLuckyCoinsCollcet()) return;
        IsLuckyCoinsCollecting = true;
        var delay = Profile.GetHourlyLuckyCoinsDelayTime();
        // The sum is fixed here at the tap, so a multiplier that changes before the answer doesn't
        // affect it.
        Collect(GetCurrentmHourlyLuckyCoins(), from, delay, "HourlyLuckyCoins", "HourlyLuckyCoins", () =>
        {
            IsLuckyCoinsCollecting = false;
            Stage.Current.Bus.Send(LuckyCoinsMsg);
            if (GroupConfig.luckyCoinsAdStatus == 2) SlotEventPoint.OnAdSpeicalRewards(null);
        });
    }

    /// <summary>Marks a game as the centre's own: the multiplier and the league raise its prize.</summary>
    public QMAction Mark(QMAction? action = null)
    {
        action ??= new();
        action.para["isHourly"] = true;
        // Only the centre's multiplier is written; the lottery looks up the league's factor itself
        // when it finds isHourly.
        action.para["rewardBonusMultiplier"] = (long)mNowMultiplier;
        action.para["rewardBonusMultiplierIndex"] = (long)mNowMultiplierIndex;
        return action;
    }

    public void OpenHourlyDialog(QMAction? action = null) =>
        HourlyWheelDialog.AddHourlyWheel(Mark(action), OnWheelStop,
            new() { OnComplete = static () => SlotEventPoint.OnCheckNewCardPackage() });

    /// <summary>
    /// Takes the wheel's final sum as it is and applies no further factor; MegaWheelMsg then makes
    /// the centre's parts redraw.
    /// </summary>
    public static void OnWheelStop(long finalCoins)
    {
        var para = new Dict { ["as"] = Profile.GetHourlyBonusDelayTime(), ["source"] = "HourlyRewardMegaWheel" };
        var told = new WebRequestQMEvent(static _ => Stage.Current.Bus.Send(MegaWheelMsg))
            .SetTringgerPoint("HourlyCoins");
        Profile.IncreaseBalance(finalCoins, AddCoinType.hourly, para, true, told);
    }

    /// <summary>
    /// The shared path of both kinds of coins: credits them, hands the caller's callback to the
    /// answer, and starts the flying coins without waiting for it.
    /// </summary>
    static void Collect(long coins, Node from, long delay, string source, string point, Action answered)
    {
        var para = new Dict { ["as"] = delay, ["source"] = source };
        Profile.IncreaseBalance(coins, AddCoinType.hourly, para, false, BonusViews.Answer(_ => answered(), point));
        BonusViews.FlyCoins(from, 10);
    }

    /// <summary>
    /// Every tuning value of the centre comes from one config section, with the caller's default
    /// beside its key.
    /// </summary>
    static float Setting(string key, float otherwise) => QMConfig.Instant.GetFloatValue(otherwise, Section, key);
}
