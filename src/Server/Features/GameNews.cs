/*
 * Pays a gift once for as long as its flag is set, with coins multiplied by a factor that depends
 * on the count of days in a row. Collect raises that count and notes the time, from which OnNewDay
 * tells whether the row is broken.
 */
using System.Runtime.CompilerServices;
using Server.Economy;
using Server.Requests;

namespace Server.Features;

/// <summary>
/// The day's gift for looking at all events. It grows with each day in a row on which it is collected.
/// </summary>
public sealed class GameNews() : Feature("GameNews")
{
    private const string Collected = "gameNewsCollect", InARow = "gameNewsContinuous";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new GameNews());
        Reasons.Set(Collected, Collect);
    }

    public override void OnNewDay(Call call)
    {
        var yesterday = TimeMark.DayStart(call.Now) - TimeMark.Day;
        // Collecting at any time yesterday keeps the row; with the last time two days ago, or
        // none, it restarts at 0.
        if (DictionaryUtil.GetLongByKey(call.Player.Part(Key), "last") < yesterday) call.SetGroup(InARow, 0L);
    }

    private static Amount Collect(Call call)
    {
        if (call.GroupFlag(Collected)) return Amount.Nothing;
        var (config, days) = (call.World.Content.Section("GameNews"), call.Group(InARow));
        call.SetGroup(Collected, true);
        call.SetGroup(InARow, days + 1);
        call.Player.Part("GameNews")["last"] = call.Now;
        var coins = Awards.Coins(call, DictionaryUtil.GetListValue(config, "reward") ?? []);
        // Takes the count from before the raise: the first day asks for the factor of 0.
        return new Amount(coins.Times(GiftFactors.GameNews(config, (int)days)));
    }
}
