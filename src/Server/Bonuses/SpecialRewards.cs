/*
 * Keeps one record a day of videos watched, spins left and gifts collected, and pays out from it.
 * The hooks and Collect all reach the record through Today, which opens it at the required level
 * and replaces it once its resetTime has passed. OnDeal adds videos and spins, Collect uses the
 * spins up and marks gifts as collected. Gifts that were earned but not collected move to Unpaid
 * when the day changes, where a late Collect can still take them.
 */
using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>The day's spins for videos, and the gifts for the videos watched in all.</summary>
public sealed class SpecialRewards() : Feature("SpecialRewards")
{
    private const string Record = "AdSpecialReward", Chance = "spinChance", Another = "anotherChance",
        LastChance = "lastChance", Day = "day";

    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new SpecialRewards();
        FeatureTable.Add(feature);
        Reasons.Set("AdSpecialRewards", feature.Collect);
    }

    public override void OnSignup(Call call) => Today(call);

    public override void OnNewDay(Call call) => Today(call);

    public override void OnSpin(Call call, Spin spin)
    {
        // Reaching the required level in the middle of a day opens the record at once.
        if (spin.LevelUps > 0) Today(call);
    }

    public override void OnDeal(Call call, string reason)
    {
        if (reason != "awardvideo" || Today(call) is not { } data) return;
        // Any awarded video counts towards the gifts, whatever its source; only those of this
        // feature go on to bring a spin.
        data["dailyAdCount"] = Math.Min(Setting(call, "dailyMaxAdCount"),
            DictionaryUtil.GetLongByKey(data, "dailyAdCount") + 1);
        if (call.Text("source") != Key
            || DictionaryUtil.GetLongByKey(data, "dailySpinCount") >= Setting(call, "maxDailySpinCount"))
            return;
        // The day's free spin has come while the video ran.
        if (DictionaryUtil.GetBoolByKey(data, Chance)) data[Another] = true;
        data[Chance] = true;
    }

    private long Setting(Call call, string key) => DictionaryUtil.GetLongByKey(call.World.Content.Section(Key), key);

    private List<object?> Rows(Call call, string key) =>
        DictionaryUtil.GetListValue(call.World.Content.Section(Key), key) ?? [];

    /// <summary>Today's record, which the reply then carries; null below the level.</summary>
    private Dict? Today(Call call)
    {
        if (call.Player.Level < Setting(call, "levelLimit")) return null;
        var reset = TimeMark.DayStart(call.Now) + TimeMark.Day;
        if (ActivityRecords.Data(call, Record) is not { } data
            || DictionaryUtil.GetLongByKey(data, "resetTime") <= call.Now)
        {
            // Must be read before the new record is set below, as the gifts left over, the day's
            // number and the unused spin come from it.
            var last = ActivityRecords.Data(call, Record);
            if (last != null && Due(call, last) is { Count: > 0 } left)
                Unpaid.Keep(call, Key, left.ConvertAll(static gift => gift["Reward"]), "Your gifts for videos");
            // The day's number rises by one with each new record, not with the calendar: after a
            // week away, 4 is followed by 5.
            data = new Dict
            {
                ["dailySpinCount"] = 0L, ["dailyAdCount"] = 0L, ["lastOpenDailyAdCount"] = 0L, [Chance] = true,
                ["collectedReward"] = new List<object?>(), ["resetTime"] = reset,
                [Day] = DictionaryUtil.GetLongByKey(last, Day) + 1,
                [LastChance] = DictionaryUtil.GetBoolByKey(last, Chance),
            };
        }
        // The time given here lies a day past resetTime, since the first call of the next day
        // still needs this record.
        ActivityRecords.Set(call, Record, 0, reset + TimeMark.Day, data);
        return data;
    }

    /// <summary>The gifts that a day's videos have earned and nobody has collected.</summary>
    private List<Dict> Due(Call call, Dict data) => Rows(call, "AdRewardList").OfType<Dict>().Where(gift =>
        DictionaryUtil.GetLongByKey(gift, "AdCount") <= DictionaryUtil.GetLongByKey(data, "dailyAdCount")
        && !((List<object?>)data["collectedReward"]!).Contains(gift["AdCount"])).ToList();

    /// <summary>Uses up a spin of the day on which it was played; false when that has none left.</summary>
    private static bool TakeSpin(Call call, Dict data)
    {
        var today = DictionaryUtil.GetLongByKey(data, Day);
        // A spin shown on day 4 but sent on day 5 uses what was left of day 4 and leaves today's
        // spins and their count alone. Without a "spinDay" it counts as today's.
        if (DictionaryUtil.GetLongByKey(call.Body, "spinDay", today) < today) return Take(LastChance);
        // The extra spin goes first, and Chance is touched only if there was none, so a player
        // with both can spin twice.
        if (!Take(Another) && !Take(Chance)) return false;
        data["dailySpinCount"] = DictionaryUtil.GetLongByKey(data, "dailySpinCount") + 1;
        return true;

        // Clears the spin as it reads it, so the same one can't be used again.
        bool Take(string spin)
        {
            var has = DictionaryUtil.GetBoolByKey(data, spin);
            data[spin] = false;
            return has;
        }
    }

    private Amount Collect(Call call)
    {
        if (Today(call) is not { } data) return Amount.Nothing;
        if (call.Flag("adSpecialRewardsOpen")) data["lastOpenDailyAdCount"] = data["dailyAdCount"];
        // The shape of the body is checked first, so a request without exactly one reward costs no
        // spin. What is paid is the table's own entry, not the one sent.
        if (DictionaryUtil.GetListValue(call.Body, "spinReward") is [Dict won] && TakeSpin(call, data))
            Awards.Give(call, [Prizes.Find(Rows(call, "RandomRewardList"), won)]);
        var (asked, collected) = (DictionaryUtil.GetListValue(call.Body, "specialRewardIndex") ?? [],
            (List<object?>)data["collectedReward"]!);
        // Gifts are asked for by their AdCount, not by their place in the list. Due leaves out
        // those not yet earned or already collected, so asking for 3 and 5 after four videos finds
        // only 3.
        var due = Due(call, data).FindAll(gift => asked.Contains(gift["AdCount"]));
        foreach (var gift in due)
        {
            collected.Add(gift["AdCount"]);
            Awards.Give(call, [gift["Reward"]]);
        }
        // They were shown before midnight.
        if (asked.Count > due.Count) Awards.Give(call, Unpaid.Take(call, Key) ?? []);
        // All prizes have been given directly above, so the reason itself adds no amount.
        return Amount.Nothing;
    }
}
