using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// The hourly centre's timers and counters. The client draws wheels, dice and balls, so amounts are taken as reported;
/// whether anything is due is decided here.
/// </summary>
public sealed class HourlyBonus() : Feature("HourlyBonus")
{
    private const string Collects = "hourlyCoinsNum", Wheels = "hourlyWheelNum", Quick = "hourly",
    LottoDays = "lotterySignUp",
        Progress = "hMultiplierProgress";

    private const int CollectsForWheel = 5, WheelsForLottery = 3, DaysForLottery = 3;

    /// <summary>A bonus was due and has paid; takes its kind.</summary>
    public static event Action<Call, string>? Collected;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new HourlyBonus());
        Reasons.Set("hourly", static call => Noted(call, Collect(call),
            call.Text("source") == "HourlyRewardMegaWheel" ? "Wheel" : "HourlyBonus"));
        Reasons.Set("LotteryBonus", static call => Noted(call, Lottery(call), "Lottery"));
        Reasons.Set("sc", static call => Noted(call, ShopBonus(call), "StoreBonus"));
        Awards.Add("PowerWheel", static (call, minutes, _) =>
        {
            Buffs.Extend(call, "PowerWheel", TimeSpan.FromMinutes(minutes));
            DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), "PowerWheel", "ExtraData")!["Multiplier"] =
                DictionaryUtil.GetDoubleByKey(Config(call), "PowerWheelMultiplier", 1);
        });
    }

    public override void OnNewDay(Call call)
    {
        call.SetGroup(Progress, 0.0);
        call.SetGroup(LottoDays, Math.Min(DaysForLottery, call.Group(LottoDays) + 1));
        if (call.Group(Quick) == 0) call.SetGroup(Quick, 1L);
    }

    /// <summary>The progress is only kept for the next sign-up: the client counts on by itself.</summary>
    public override void OnSpin(Call call, Spin spin)
    {
        if (call.Body.GetValueOrDefault(Progress) is double or long) call.Player.Group[Progress] = call.Body[Progress];
    }

    /// <summary>A video ends every second wait.</summary>
    public override void OnDeal(Call call, string reason)
    {
        if (reason != "awardvideo" || Timer(call.Text("source")) is not var (start, status) || call.Group(status) != 0)
            return;
        call.SetGroup(start, 0L);
        call.SetGroup(status, 1L);
    }

    private static Amount Noted(Call call, Amount paid, string kind)
    {
        if (paid.Coins > 0) Collected?.Invoke(call, kind);
        return paid;
    }

    private static Dict Config(Call call) => call.World.Content.Section("HourlyBonus");

    private static (string Start, string AdStatus)? Timer(string source) => source switch
    {
        "HourlyRewardCoins" => ("hs", "hourlyCoinsAdStatus"),
        "HourlyLuckyCoins" => ("luckycs", "luckyCoinsAdStatus"),
        _ => null,
    };

    private static Amount Collect(Call call)
    {
        var source = call.Text("source");
        if (Timer(source) is var (start, status))
        {
            var lucky = source == "HourlyLuckyCoins";
            if (!Due(call, start, lucky ? DictionaryUtil.GetIntByKey(Config(call), "luckyCoinsCD", 900) : Pause(call)))
                return Amount.Nothing;
            call.SetGroup(status, call.Group(status) == 1 ? 2L : 0L);
            if (!lucky) call.SetGroup(Collects, Math.Min(CollectsForWheel, call.Group(Collects) + 1));
        }
        else if (source == "HourlyRewardMegaWheel" && call.Group(Collects) >= CollectsForWheel)
        {
            call.SetGroup(Collects, 0L);
            call.SetGroup(Wheels, Math.Min(WheelsForLottery, call.Group(Wheels) + 1));
        }
        else if (call.Body.ContainsKey("as") || source != "")
        {
            // The machine's quick bonus; its wheel comes by the centre's name.
            if (source != "" && call.Group(Quick) % CollectsForWheel != 0 || !Due(call, "hs", Pause(call)))
                return Amount.Nothing;
            call.SetGroup(Quick, call.Group(Quick) + 1);
        }
        else
        {
            // The thanks for a report.
            return Days.Count(call, "report") == 1
                ? new(call.World.Levels.Amount(call.Player.Level, "hcoin")) : Amount.Nothing;
        }
        return Reasons.Drawn(call);
    }

    /// <summary>Both free lotteries say "isSignUp", and start their own counter again.</summary>
    private static Amount Lottery(Call call)
    {
        if (Greetings.IsGranted(call)) return Reasons.Drawn(call);
        if (!call.Flag("isSignUp")) return Unpaid.Reported(call, PaidRounds.Lottery);
        var (counter, full) = call.Flag("isForDays") ? (LottoDays, DaysForLottery) : (Wheels, WheelsForLottery);
        if (call.Group(counter) < full) return Amount.Nothing;
        call.SetGroup(counter, 0L);
        return Reasons.Drawn(call);
    }

    private static Amount ShopBonus(Call call)
    {
        var minutes = DictionaryUtil.GetIntByKey(call.World.Content.Section("ShopBonus"), "cooltime", 1);
        if (!Due(call, "sc", minutes * 60)) return Amount.Nothing;
        var store = (int)call.World.Vip.Perk(call.Player.VipLevel, "StoreBonus");
        return new(call.World.Levels.Amount(call.Player.Level, "shopcoin").Times(Booster(call), store));
    }

    /// <summary>What the winner club's booster makes of the shop's gift and of lotteries.</summary>
    internal static float Booster(Call call) =>
        DictionaryUtil.GetFloatByKey(Buffs.Extra(call, "DailyRewardBooster"), "Multiplier", 1);

    private static long Pause(Call call)
    {
        var (start, pause) = (call.Group("hs"), DictionaryUtil.GetIntByKey(Config(call), "cooltime", 3600) * 1000L);
        return (HourlyWait.Due(start, pause, HourlyWait.Buffs.Select(buff => Buffs.End(call, buff))) - start) / 1000;
    }

    /// <summary>Whether a pause since the last collect is over; if so, the next one begins now.</summary>
    private static bool Due(Call call, string key, long pauseSeconds)
    {
        if (call.Group(key) + pauseSeconds * 1000 > call.Now) return false;
        call.SetGroup(key, call.Now);
        return true;
    }
}
