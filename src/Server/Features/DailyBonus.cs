using System.Runtime.CompilerServices;
using Server.Bonuses;

namespace Server.Features;

/// <summary>A gift for each day: a week of days in a row, and boxes for the days collected in all.</summary>
public sealed class DailyBonus() : Feature("DailyBonus")
{
    private const string Box = "dailyAward", Row = "continueDay";

    private const long Forever = 100 * 365 * TimeMark.Day;

    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new DailyBonus();
        FeatureTable.Add(feature);
        Reasons.Set("daily", feature.CollectDay);
        Reasons.Set(Box, CollectBox);
    }

    /// <summary>
    /// Both counters include today before the player sees them. A day that wasn't collected is offered again; one
    /// without a visit breaks the week.
    /// </summary>
    public override void OnNewDay(Call call)
    {
        var today = TimeMark.DayStart(call.Now);
        var (day, total, collected) = (1L, 1L, today - TimeMark.Day);
        if (ActivityRecords.Data(call, Key) is { } data)
        {
            collected = DictionaryUtil.GetLongByKey(data, "collected");
            total = DictionaryUtil.GetLongByKey(data, "dailyBonusDay");
            var (shown, week) = (DictionaryUtil.GetLongByKey(data, "shown"), DictionaryUtil.GetLongByKey(data, Row));
            var login = DictionaryUtil.GetLongByKey(call.Player.Record, "lastLoginTime");
            // An older game's midnight may fall into his waking hours: then his own days count too.
            if (shown >= today - TimeMark.Day
                || call.World.HomeDay(call.Now) - call.World.HomeDay(login) <= TimeMark.Day)
                // An invitation to a machine may have led past the last gift: then it is today's.
                day = collected < shown ? week : week % Rows(call, "ContinueRewards").Count + 1;
            if (collected == shown)
                total = total % Rows(call, "CumulativeRewards")
                    .Max(row => DictionaryUtil.GetLongByKey(row, "nDay")) + 1;
        }
        ActivityRecords.Set(call, Key, 0, call.Now + Forever, new Dict
        {
            [Row] = day, ["dailyBonusDay"] = total, ["shown"] = today, ["collected"] = collected,
        });
        TellDoubled(call);
    }

    public override void OnSignup(Call call) => TellDoubled(call);

    /// <summary>The moment for which the last bonus counts: it may have been collected after its day.</summary>
    internal static long CountsAt(Call call) => call.Now - TimeMark.DayStart(call.Now)
        + DictionaryUtil.GetLongByKey(ActivityRecords.Data(call, "DailyBonus"), "collected");

    /// <summary>Tells how many days are doubled, from today on.</summary>
    private static void TellDoubled(Call call) => call.TellGroup("doubleDailyBonusDay",
        Doubled(call, call.Now) is { } round
            ? (round.End - TimeMark.DayStart(call.Now) + TimeMark.Day - 1) / TimeMark.Day : -1L);

    private static Round? Doubled(Call call, long time) =>
        call.World.Calendar.RoundOf("DoubleDailyBonusRewards", time);

    private Amount CollectDay(Call call)
    {
        if (call.GroupFlag("daily") || ActivityRecords.Data(call, Key) is not { } data) return Amount.Nothing;
        call.SetGroup("daily", true);
        // It may have been shown before midnight.
        data["collected"] = DictionaryUtil.GetLongByKey(data, "shown");
        var row = Rows(call, "ContinueRewards")
            .ElementAtOrDefault((int)DictionaryUtil.GetLongByKey(data, Row, 1) - 1);
        var factor = Math.Max(1, call.World.Vip.Perk(call.Player.VipLevel, "DailyBonusAddition"));
        data["paid"] = Give(call, row, Doubled(call, CountsAt(call)) != null ? factor * 2 : factor);
        var days = DictionaryUtil.GetLongByKey(data, "dailyBonusDay");
        if (Rows(call, "CumulativeRewards").Find(box => DictionaryUtil.GetLongByKey(box, "nDay") == days) is { } chest)
            Unpaid.Keep(call, Box, DictionaryUtil.GetListValue(chest.Copy(), "reward") ?? [],
                $"Your chest for {days} daily bonuses");
        return Amount.Nothing;
    }

    private static Amount CollectBox(Call call)
    {
        Awards.Give(call, Unpaid.Take(call, Box) ?? []);
        return Amount.Nothing;
    }

    /// <summary>The coins of a day grow with the VIP level, as the client shows them.</summary>
    /// <returns>The coins.</returns>
    private static long Give(Call call, Dict? row, float factor)
    {
        var coins = 0L;
        foreach (var award in (DictionaryUtil.GetListValue(row, "reward") ?? []).OfType<Dict>())
        {
            var given = new Dict(award);
            if (DictionaryUtil.GetDictStringByKey(award, "Type").Contains("HCoins", StringComparison.Ordinal))
                given["Count"] = CoinAwards.Raise(DictionaryUtil.GetDoubleByKey(award, "Count"), factor);
            Awards.Give(call, [given]);
            coins += Awards.Coins(call, [given]);
        }
        return coins;
    }

    private List<Dict> Rows(Call call, string list) =>
        DictionaryUtil.GetListValue(call.World.Content.Section(Key), list)?.OfType<Dict>().ToList() ?? [];
}
