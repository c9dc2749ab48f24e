namespace Game.Core;

/// <summary>
/// Values that the server chooses for this player. Nothing is cached: a merge counts at the next read. Moments are Unix
/// milliseconds, durations seconds.
/// </summary>
public sealed class GroupConfig
{
    public const string GROUP_CONFIG = "GroupConfig";
    public const string hMultiplierProgress = "hMultiplierProgress";

    LevelData _levelData = new();
    long _nextDayOffset;

    GroupConfig() { }

    static GroupConfig Own => Singleton<GroupConfig>.getInstance(needClear: false);

    /// <summary>Of the player's present level; defaults until the server has sent any.</summary>
    public static LevelData levelData { get => Own._levelData; set => Own._levelData = value; }

    /// <summary>Takes the level data that a reply holds as JSON text, if it does.</summary>
    public static void TakeLevelData(Dict? reply)
    {
        if (DictionaryUtil.GetDictStringByKey(reply, "lvData") is not "" and var text)
            levelData = Json.ToObject<LevelData>(text) ?? new LevelData();
    }

    /// <summary>Start of the next day, moved on by <see cref="IncreaseNextDay"/>.</summary>
    public static long NextDay => SecondDay + Own._nextDayOffset;

    /// <summary>Start of the next day as the server sent it.</summary>
    public static long SecondDay => GetLong("NextDay", 1);

    /// <summary>A countdown has passed the next day.</summary>
    public static void IncreaseNextDay() => Own._nextDayOffset += 86_400_000;

    public static int GetInt(string name, int defaultValue) =>
        QMConfig.Instant.GetIntValue(defaultValue, GROUP_CONFIG, name);
    public static long GetLong(string name, long defaultValue) =>
        QMConfig.Instant.GetLongValue(defaultValue, GROUP_CONFIG, name);
    public static float GetFloat(string name, float defaultValue) =>
        QMConfig.Instant.GetFloatValue(defaultValue, GROUP_CONFIG, name);
    public static double GetDouble(string name, double defaultValue) =>
        QMConfig.Instant.GetDoubleValue(defaultValue, GROUP_CONFIG, name);
    public static bool GetBool(string name, bool defaultValue) =>
        QMConfig.Instant.GetBoolValue(defaultValue, GROUP_CONFIG, name);
    public static string GetString(string name, string defaultValue) =>
        QMConfig.Instant.GetStringValue(defaultValue, GROUP_CONFIG, name);
    public static Dict? GetDictionary(string name) => QMConfig.Instant.GetDictionaryValue(GROUP_CONFIG, name);
    public static List<object?>? GetList(string name) => QMConfig.Instant.GetListValue(GROUP_CONFIG, name);

    /// <summary>The only way in which a value leaves the configuration.</summary>
    public static void Delete(string name) => QMConfig.Instant.GetDictionaryValue(GROUP_CONFIG)?.Remove(name);

    /// <summary>Another player begins. The server doesn't send what it hasn't chosen for him yet.</summary>
    public static void Forget() => QMConfig.Instant.Data?.Remove(GROUP_CONFIG);

    public static long fBindBonus => GetLong("fBindBonus", 10000);
    public static int eBindBonus => GetInt("eBindBonus", 10000);

    /// <summary>Days since the last visit.</summary>
    public static int welcomebackDay => AccountManager.Instance.player.backday;
    public static int welcomebackCoins => GetInt("welbackBase", 3000);
    public static int hourlyCoolTime => QMConfig.Instant.GetIntValue(3600, "HourlyBonus", "cooltime");
    public static int hourlyLuckyCoinsTime => QMConfig.Instant.GetIntValue(900, "HourlyBonus", "luckyCoinsCD");
    public static int hourlyCollectTime => GetInt("hourly", 0);
    public static int hourlyCoinsNum => GetInt("hourlyCoinsNum", 0);
    public static int hourlyWheelNum => GetInt("hourlyWheelNum", 0);

    /// <summary>Moment at which the hourly bonus began to fill.</summary>
    public static long hourlyStartTime => GetLong("hs", 0);
    public static float hourlyMultiplierProgress => GetFloat(hMultiplierProgress, 0);
    public static long hourlyLuckyCoinsStartTime => GetLong("luckycs", 0);
    public static int hourlyCoinsAdStatus => GetInt("hourlyCoinsAdStatus", 0);
    public static int luckyCoinsAdStatus => GetInt("luckyCoinsAdStatus", 0);
    public static string pricacyurl => GetString("pricacyurl", "");
    public static bool hasGrantWelcomeBonus => GetBool("welcome", false);
    public static string name => GetString("name", "");
    public static float hasOneTimeOfferValue => GetFloat("oneTimeOffer", 1);
    public static bool hasBuyCoinPack => GetBool("coinPack", false);
    /// <summary>The bonus for signing in is due.</summary>
    public static bool IsNewAccount
    {
        get => GetBool("isNewAccount", false);
        set => QMConfig.Instant.GetDictionaryValue(GROUP_CONFIG)?["isNewAccount"] = value;
    }
    public static bool hasGrantDailyBonus => GetBool("daily", false);
    public static int purchases => GetInt("purchases", 0);
    public static int firstBoosterBundle => GetInt("BoosterBundle", 0);
    public static double cumulativePayment => GetDouble("cumulativePayment", 0);
    public static double avgPayment => GetDouble("avgPayment", 0);
    public static int rateBonus => GetInt("rateBonus", 10000);
    public static int luckyPay => GetInt("luckyPay", 10000);
    public static int lotterySignUp => GetInt("lotterySignUp", 1);

    /// <summary>Minutes.</summary>
    public static int shopCoinCoolTime => QMConfig.Instant.GetIntValue(1, "ShopBonus", "cooltime");
    public static long shopCoinStartTime => GetLong("sc", 0);
    public static float GetJackpotMaping(string name) =>
        QMConfig.Instant.GetFloatValue(0.5f, GROUP_CONFIG, "JackpotMaping", name);

    /// <summary>When the account is to be deleted; -1 for never.</summary>
    public static long deleteUserTime() => GetLong("deleteTime", -1);

    /// <summary>Day of the welcome-home event; -1 without one.</summary>
    public static int welcomeHomeDays() => GetInt("welcomeHomeDays", -1);
    public static long avgBet() => GetLong("avgBetOfLimitSpinTime", 0);
}
