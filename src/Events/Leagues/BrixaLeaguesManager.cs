using Events.Contests;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Leagues;

/// <summary>The league: the season, what spins count, the division's bonuses and the prize pool.</summary>
public sealed partial class BrixaLeaguesManager() : ContestManager(Key), ILeagueScores
{
    public const string Key = "BrixaLeagues", NextSeasonMsg = "OnNextLeaguesStartMsg",
        SeasonEndMsg = "OnBrixgLeaguesEndMsg", UsersMsg = "OnRefreshSlotUsersMsg";

    const string Guide = "BrixaLeagueGuide";
    const long Week = 604_800_000;

    float mPrizePoolRandom;

    public static BrixaLeaguesManager Instance => Singleton<BrixaLeaguesManager>.getInstance();

    public BrixaLeagues? mBrixaLeagues { get; private set; }

    /// <summary>The points that the last reply has brought.</summary>
    public long mScore { get; private set; }

    /// <summary>The lowest first.</summary>
    public List<Division> mDivisions { get; private set; } = [];

    public List<BrixaLeaguesAward> mAwards { get; private set; } = [];

    public int PromoteRank => Number("PromoteRank");

    public int DemoteRank => Number("DemoteRank");

    public int Level => mBrixaLeagues?.lv ?? 1;

    public long MyScore => mBrixaLeagues?.points ?? 0;

    public bool PointEnter => MyScore >= LeagueScore.Qualifying;

    public bool IsMaxLevel => Level >= mDivisions.Count;

    public Division? Division => mDivisions.ElementAtOrDefault(Level - 1);

    public bool IsUnlockBrixaLeagues => IsUnlock && !CheckLimitLevel();

    public static BuffItem? Booster => BuffDataManager.Instance.GetBuffNodeByKey(LeagueScore.Booster);

    public long SpinScore => LeagueScore.Unit(
        UserProfile.Instance.currentBetNumber, BetConfig.GetInstance().GetMaxBetForCurrentLevel(), Booster != null);

    /// <summary>True once: on the first visit.</summary>
    public static bool TakeGuide()
    {
        if (SharedPrefs.GetInt(Guide) != 0) return false;
        SharedPrefs.SetInt(Guide, 1);
        return true;
    }

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        var least = DictionaryUtil.GetFloatByKey(template, "PrizePoolRandomMin");
        var most = DictionaryUtil.GetFloatByKey(template, "PrizePoolRandomMax");
        mPrizePoolRandom = most > least ? least + (most - least) * Stage.Current.Random.NextSingle() : least;
        mDivisions = Rows("Division").ConvertAll(Division.Read);
        mAwards = Rows("Reward").ConvertAll(BrixaLeaguesAward.Read);
    }

    public override DateTime GetExpireDateTime() =>
        mBrixaLeagues == null ? endDateTime : TimeUtils.ToDateTimeFromMillTimeStamp(mBrixaLeagues.endTime);

    /// <summary>Also while a season's end waits to be seen: the next one runs by then.</summary>
    public bool IsCanAddScore() => mBrixaLeagues != null && !CheckLimitLevel();

    /// <summary>A run of free spins counts as one win, at its end.</summary>
    public long GetSpinScore(MachineSpinState state) =>
        !IsCanAddScore() || (state as MachineGameState)?.machineController.machineData.IsMidRun == true
            ? 0
            : SpinScore
            * LeagueScore.Factor(state.isUltimateWin, state.isColossalWin, state.isMegawin || state.isBigwin);

    public float GetLeaguesStoreBonus() => IsUnlockBrixaLeagues ? (Division?.StoreBonus ?? 0) + 1 : 1;

    public float GetLeaguesMultiplier() => IsUnlockBrixaLeagues ? (Division?.RewardBonus ?? 0) + 1 : 1;

    /// <summary>What the pool grows by in a day.</summary>
    public long PrizePoolAward() => DailyPool(mBrixaLeagues);

    public long RealTimePrizePoolAward() => mBrixaLeagues is not { } season ? 0 : Math.Min(FinalPrizePoolAward(),
        LeagueScore.Pool(PrizePoolAward(),
            (long)(ServerTime.Now - TimeUtils.ToDateTimeFromMillTimeStamp(season.startTime)).TotalMilliseconds));

    public long FinalPrizePoolAward() => mBrixaLeagues is { } season ? FinalPool(season, _delay) : 0;

    long DailyPool(BrixaLeagues? season)
    {
        var rate = DictionaryUtil.GetListValue(Template, "PrizePoolRate")?.ElementAtOrDefault((season?.lv ?? 1) - 1);
        return (season?.maxBet ?? 0).Times(Utilities.CastValueInt(rate), mPrizePoolRandom);
    }

    /// <param name="delay">By how much the season's end was put off.</param>
    long FinalPool(BrixaLeagues season, long delay) =>
        LeagueScore.Pool(DailyPool(season), season.endTime - delay - season.startTime);

    public BrixaLeaguesAward? AwardOf(int rank) => mAwards.Find(band => band.MinRank <= rank && rank <= band.MaxRank);

    /// <summary>The offer; it gets dearer with each that is bought while the booster runs.</summary>
    public Dict? GetBooster() => Rows("Booster") is [_, ..] offers
        ? offers[Math.Min(offers.Count - 1, DictionaryUtil.GetIntByKey(Booster?.ExtraData, "index"))] : null;

    public void OpenDivisionDialog() => OpenDialog(nameof(BrixaLeaguesDivisionDialog), part: "Division");
}
