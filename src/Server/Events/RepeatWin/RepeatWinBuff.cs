/*
 * Pays again a share of a purchase, measured by the player's wins against a target. Give starts a
 * run or queues it in "buffList"; wins go through Add, and Settle closes the run and posts a
 * server event with its coins. Collect answers that event, pays, and starts the next run. An empty
 * state means no run; "nowStatus" is 0 while wins count and 1 once the run is settled.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.RepeatWin;

/// <summary>
/// A run: win a sum in time, and a share of the purchase is paid again. One that is out of time pays as far as it has
/// come. Further runs wait until the one before is collected.
/// </summary>
public sealed class RepeatWinBuff() : SettledBuff("RepeatWin")
{
    /// <summary>The target, in bets that are usual for the player's level.</summary>
    private const int TargetBets = 100;

    private const string End = "buffEndTime";

    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new RepeatWinBuff();
        FeatureTable.Add(feature);
        Reasons.Set(feature.Key, feature.Collect);
    }

    private long Number(Call call, string key) => DictionaryUtil.GetLongByKey(State(call), key);
    /// <summary>
    /// With no list stored this returns a new one, and anything added to it is lost. Start stores a
    /// list with each run, so Give can add to it.
    /// </summary>
    private List<object?> Waiting(Call call) => DictionaryUtil.GetListValue(State(call), "buffList") ?? [];

    protected override void Give(Call call, double minutes, Dict award)
    {
        var bought = call.Text("reason") == "buy" ? Bought(call) : 0;
        // The default coins of "Shop_0_99" are the floor. For 1,000,000 coins and no ratio in the
        // award, the run is worth 200,000.
        var coins = Math.Max(bought, call.World.Products.DefaultCoins(call, "Shop_0_99"));
        var run = new Dict
        {
            ["awardCoins"] = (long)(coins * DictionaryUtil.GetDoubleValue(award, 0.2, "ExtraData", "Ratio")),
            ["time"] = (long)(minutes * 60_000),
        };
        // A queued run holds only its length. Start sets its end, so waiting costs it no time.
        if (State(call).Count == 0) Start(call, run, []);
        else Waiting(call).Add(run);
        Tell(call);
    }

    /// <summary>A package without coins, such as one of gems, counts as the shop's coins for its price.</summary>
    private static long Bought(Call call)
    {
        var (products, paid) = (call.World.Products, Purchases.BookedPrice(call));
        return Purchases.BookedCoins(call) is > 0 and var coins ? coins : products.DefaultCoins(call,
            products.InShop.FirstOrDefault(sku => products.Find(sku) is { } pack && pack.Price <= paid) ?? "");
    }

    private void Start(Call call, Dict run, List<object?> waiting)
    {
        call.Player.State[Key] = new Dict
        {
            ["currentCoins"] = 0L, ["targetCoins"] = TargetBets * Bets.Usual(call), ["awardCoins"] = run["awardCoins"],
            ["nowStatus"] = 0L, ["buffList"] = waiting, [End] = call.Now + DictionaryUtil.GetLongByKey(run, "time"),
        };
    }

    protected override void Count(Call call, Spin spin) => Add(call, spin.Win);

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is not { } won || !Begun(call)) return;
        // Settling first closes a run whose time is up, so that Add ignores this win.
        Settle(call);
        Add(call, won.Win);
    }

    private void Add(Call call, long win)
    {
        if (win <= 0 || Number(call, "nowStatus") == 1) return;
        State(call)["currentCoins"] = Math.Min(Number(call, "targetCoins"), Number(call, "currentCoins") + win);
        Tell(call);
        Settle(call);
    }

    protected override void Settle(Call call)
    {
        var reached = (double)Number(call, "currentCoins") / Number(call, "targetCoins");
        if (Number(call, "nowStatus") == 1 || reached < 1 && Number(call, End) > call.Now) return;
        // The award shrinks with the share reached, but not below a tenth: of 200,000 coins, 40%
        // pays 80,000 and 3% pays 20,000.
        var (id, coins) = ($"{Key}{call.NextNumber()}", (long)(Number(call, "awardCoins") * Math.Max(0.1, reached)));
        (State(call)["nowStatus"], State(call)["due"], State(call)["event"]) = (1L, coins, id);
        Tell(call);
        ServerEvents.Add(call, id, new()
        {
            ["Result"] = reached < 1 ? "OpenRepeatWinTimesUpDialog" : "OpenRepeatWinRewardDialog",
            ["TriggerPoint"] = Due,
            ["Para"] = new Dict { ["Reward"] = new List<object?> { Awards.Of("Coins", coins) } },
        });
    }

    private Amount Collect(Call call)
    {
        if (!Equals(State(call).GetValueOrDefault("event"), call.Text("EventID"))) return Amount.Nothing;
        // Must be read before Start or Clear drops it, together with the event id that would let
        // the same request pay twice.
        var coins = Number(call, "due");
        if (Waiting(call) is [Dict next, .. var rest]) Start(call, next, rest);
        else State(call).Clear();
        Tell(call);
        return new(coins);
    }

    /// <summary>
    /// A settled run stays listed for sixty days past its end, so that it can still be collected.
    /// </summary>
    protected override void Tell(Call call) =>
        Tell(call, Key, State(call).Count == 0 ? call.Now - 1000 : Number(call, End) + 60 * TimeMark.Day,
            State(call).Copy());
}
