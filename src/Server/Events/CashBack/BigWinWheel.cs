using System.Runtime.CompilerServices;

namespace Server.Events.CashBack;

/// <summary>
/// While its buff runs, it adds up what each paid spin wins with its free spins and bonus games, and draws a share of
/// each big win. The share is kept as an event until it is collected. A big win whose wheel was never asked for gets it
/// with the next paid spin or sign-up, or with what was still to be played when the game ended.
/// </summary>
public sealed class BigWinWheel() : Feature(Name)
{
    private const string Name = "BigWinWheel";

    /// <summary>Shown as one win, these may be a big one though none of them is.</summary>
    private const string FreeSpins = "free", Respins = "respins";

    /// <summary>The big wins that have had no wheel yet.</summary>
    private const string Due = "due";

    /// <summary>A win of so many bets is a big one.</summary>
    private const int BigBets = 10;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new BigWinWheel());
        Awards.Add(Name, Give);
        Claims.AddReward(Name, Ask);
    }

    /// <summary>The highest share for a win; none when no range holds it.</summary>
    /// <param name="caps">By ranges of bets, such as "10-50": above 10 and up to 50.</param>
    public static float Cap(Dict? caps, long win, long bet) => Utilities.CastValueFloat(caps?.FirstOrDefault(range =>
            Utilities.StringToListInt(range.Key, '-') is [var a, var b, ..]
            && win > (Int128)bet * a && win <= (Int128)bet * b).Value)
        is > 0 and var cap ? cap : float.MaxValue;

    public override void OnSignup(Call call)
    {
        if (!call.Flag("playsOut")) Settle(call);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        if (spin.Cost > 0)
        {
            Settle(call);
            call.Player.State.Remove(Name);
        }
        Count(call, spin, spin.InFreeSpins ? FreeSpins : call.Flag("isRespinSum") ? Respins : "");
    }

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is { Bet: > 0 } won)
            Count(call, won, won.InFreeSpins ? FreeSpins : "");
        if (reason == nameof(AddCoinType.playedOut)) Settle(call);
    }

    private static Dict? Run(Call call) => call.Player.State.GetValueOrDefault(Name) as Dict;

    private static void Count(Call call, Spin spin, string together)
    {
        if (spin.Win == 0 && spin.Tier < 1 || Buffs.Extra(call, Name) is not { } buff) return;
        var run = call.Player.Part(Name);
        (run["Tap"], run["bet"]) = (DictionaryUtil.GetLongByKey(buff, "Tap"), spin.Bet);
        run["won"] = DictionaryUtil.GetLongByKey(run, "won") + spin.Win;
        var win = spin.Win;
        if (together != Respins) run.Remove(Respins);
        if (together != "") run[together] = win += DictionaryUtil.GetLongByKey(run, together);
        if (win == 0 || spin.Tier < 1 && win / spin.Bet < BigBets) return;
        var due = DictionaryUtil.GetDictionaryValue(run, Due) ?? (Dict)(run[Due] = new Dict())!;
        due[together != "" ? together : $"{due.Count}"] = win;
    }

    /// <summary>The client names the win. No more counts than was booked and has had no wheel.</summary>
    private static void Ask(Call call)
    {
        if (Run(call) is not { } run) return;
        var win = Math.Min(call.Number("bigWinCoin"), DictionaryUtil.GetLongByKey(run, "won"));
        if (win > 0 && (run.ContainsKey(Due) || win / DictionaryUtil.GetLongByKey(run, "bet") >= BigBets))
            call.Reply[Name] = Draw(call, run, win, "EnterApp");
    }

    private static void Settle(Call call)
    {
        if (Run(call) is not { } run || DictionaryUtil.GetDictionaryValue(run, Due) is not { } due) return;
        foreach (var win in due.Values) Draw(call, run, Utilities.CastValueLong(win), SettledBuff.Due);
    }

    /// <returns>What the wheel shows; null when the buff names no table.</returns>
    private static Dict? Draw(Call call, Dict run, long win, string point)
    {
        run["won"] = DictionaryUtil.GetLongByKey(run, "won") - win;
        foreach (var part in (ReadOnlySpan<string>)[Due, FreeSpins, Respins]) run.Remove(part);
        var config = call.World.Content.Section("CashBackBigWinWheel");
        if (DictionaryUtil.GetListValue(config, "CashBackBigWinWheelData", $"WheelData{run["Tap"]}")
            is not { Count: > 0 } wedges)
            return null;
        var cap = Cap(DictionaryUtil.GetDictionaryValue(config, "Condition"), win,
            DictionaryUtil.GetLongByKey(run, "bet"));
        var wedge = Rewards.DrawPlace(call, wedges, place => Share(place) <= cap);
        var (id, coins) = ($"{Name}{call.NextNumber()}", win.Times(Share(wedge)));
        var result = new Dict
        {
            ["EventID"] = id, ["Tap"] = run["Tap"], ["wedge"] = (long)wedge, ["bigWinCoin"] = win, ["coins"] = coins,
        };
        Rewards.Offer(call, id, "OpenCashBackBigWinWheelMainDialog", point, [Awards.Of("Coins", coins)],
            new() { [Name] = result });
        return result;

        float Share(int place) => DictionaryUtil.GetFloatByKey(wedges[place] as Dict, "Value");
    }

    /// <summary>The time adds up, and the better of two wheels stays.</summary>
    private static void Give(Call call, double minutes, Dict award)
    {
        var held = Buffs.Runs(call, Name)
            ? DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), Name, "ExtraData") : null;
        var given = DictionaryUtil.GetDictionaryValue(award, "ExtraData")
            ?? new Dict { ["Tap"] = 1L, ["Multipler"] = 0.25 };
        Buffs.Extend(call, Name, TimeSpan.FromMinutes(minutes));
        if (DictionaryUtil.GetIntByKey(given, "Tap") > DictionaryUtil.GetIntByKey(held, "Tap"))
            DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), Name)!["ExtraData"] = given.Copy();
    }
}
