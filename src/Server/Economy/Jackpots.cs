using Server.Push;

namespace Server.Economy;

/// <summary>
/// The pools above the machines. A share of every bet flows into its machine's pools. A shared jackpot ("backend") is
/// won here, with a chance that gives back that same share on average at any bet; the others are drawn by the machine
/// itself. Bets of other players are imagined, so that shared pools grow and fall while nobody here plays.
/// </summary>
public sealed class Jackpots(World world)
{
    private const string Saved = "jackpots";

    private readonly Dict machines = world.Content.Section("Jackpot");
    private readonly Dict rules = world.Content.Rules("jackpots");
    private Dictionary<string, double[]>? pools;
    private long advanced;

    private double Share => DictionaryUtil.GetDoubleByKey(rules, "share", 0.01);

    /// <summary>Takes a paid spin's share and perhaps pays a jackpot.</summary>
    internal void Play(Call call, Spin spin)
    {
        if (Levels(spin.Machine) is not { } levels) return;
        var pool = Pools()[spin.Machine];
        Fill(levels, pool, spin.Cost);
        if (!IsShared(levels))
        {
            Restart(call, pool);
        }
        else if (Win(levels, pool, spin.Cost) is { } index)
        {
            var coins = Worth(levels[index], pool[index], spin.Cost);
            pool[index] = 0;
            call.Player.Coins += coins;
            call.Reply["JackpotWin"] = new Dict { [index.ToString()] = coins };
            var record = call.Player.Record;
            Tell(spin.Machine, index, coins, call.Player.Uid, DictionaryUtil.GetDictStringByKey(record, "name"),
                DictionaryUtil.GetDictStringByKey(record, "avatarFrame"));
        }
        Save();
    }

    /// <summary>For what costs nothing: free spins, respins and bonus games win jackpots too.</summary>
    internal void NoteWon(Call call)
    {
        if (!NamesOwn(call)) return;
        Restart(call, Pools()[call.Text("themeName")]);
        Save();
    }

    /// <summary>What the spin that is being booked has won of the jackpots that all players share.</summary>
    internal static long SharedWin(Call call) => DictionaryUtil.GetDictionaryValue(call.Reply, "JackpotWin")
        ?.Values.Sum(static won => Utilities.CastValueLong(won)) ?? 0;

    /// <summary>The request tells of a jackpot that its machine draws by itself.</summary>
    internal bool NamesOwn(Call call) =>
        call.Body.ContainsKey("JackpotID") && Levels(call.Text("themeName")) is { } levels && !IsShared(levels);

    // Won on the player's own machine: the pool starts again, unless the bet was too low to be paid it.
    private static void Restart(Call call, double[] pool)
    {
        var kept = DictionaryUtil.GetListValue(call.Body, "KeptPools") ?? [];
        foreach (var won in DictionaryUtil.GetListValue(call.Body, "JackpotID") ?? [])
            if (won is long known && known >= 0 && known < pool.Length && !kept.Contains(won)) pool[known] = 0;
    }

    /// <summary>
    /// Lets the imagined players bet for the time since the last call and sends the pools to everybody.
    /// </summary>
    internal void Push(PushChannel channel) => world.Database.Run(() =>
    {
        var now = world.Now;
        var seconds = advanced == 0 ? 0 : Math.Clamp((now - advanced) / 1000.0, 0, 60);
        advanced = now;
        foreach (var (machine, pool) in Pools())
        {
            var levels = Levels(machine)!;
            if (!IsShared(levels)) continue;
            var bets = (long)(seconds * DictionaryUtil.GetDoubleByKey(rules, "othersBetPerSecond"));
            Fill(levels, pool, bets);
            var bet = DictionaryUtil.GetLongByKey(rules, "othersBet", 10000);
            // Many bets, not one large one, whose jackpots would be as large. They win a full pool as often as a new
            // one, or it would grow for good.
            if (Win(levels, new double[pool.Length], bet, bets / (double)bet) is not { } index) continue;
            var coins = Worth(levels[index], pool[index], bet);
            pool[index] = 0;
            var names = DictionaryUtil.GetListValue(rules, "others") ?? ["Robin"];
            Tell(machine, index, coins, "other", (string)names[world.Random.Next(names.Count)]!, "");
        }
        Save();
        var payload = Payload();
        foreach (var uid in channel.Listeners) channel.Send(uid, payload);
        return true;
    });

    /// <summary>A machine shows its jackpot only after a push has named it, so a new listener hears at once.</summary>
    internal void PushTo(string uid) => world.Database.Run(() =>
    {
        world.Push?.Send(uid, Payload());
        return true;
    });

    private Dict Payload() => new()
    {
        ["tm"] = world.Now,
        ["jkptData"] = Json.Write(Pools()
            .ToDictionary(entry => entry.Key, entry => entry.Value.Select(pool => (long)pool).ToList())),
    };

    private void Tell(string machine, int index, long coins, string uid, string name, string frame)
    {
        var win = new Dict
        {
            ["user"] = uid, ["name"] = name, ["machine"] = machine, ["url"] = "", ["coin"] = coins,
            ["jackpotID"] = (long)index, ["facebookUrl"] = "", ["avatarFrame"] = frame,
        };
        var payload = new Dict { ["tm"] = world.Now, ["jkptWin"] = Json.Write(new List<object?> { win }) };
        foreach (var listener in world.Push?.Listeners ?? []) world.Push!.Send(listener, payload);
    }

    /// <summary>A jackpot that always pays the same takes nothing: its card would promise ever more.</summary>
    private void Fill(List<Dict> levels, double[] pool, long bets)
    {
        for (var i = 0; i < pool.Length; i++)
            pool[i] = DictionaryUtil.GetBoolByKey(levels[i], "Fixed") ? 0 : pool[i] + bets * Share / pool.Length;
    }

    private int? Win(List<Dict> levels, double[] pool, long bet, double times = 1)
    {
        for (var i = 0; i < levels.Count; i++)
        {
            if (bet < DictionaryUtil.GetLongByKey(levels[i], "MinBet")) continue;
            var chance = times * bet * Share / levels.Count / Worth(levels[i], pool[i], bet);
            if (world.Random.NextDouble() < chance) return i;
        }
        return null;
    }

    /// <summary>The same sum as on the client's signs.</summary>
    private static long Worth(Dict level, double pool, long bet) => Math.Max(1, (long)pool
        + DictionaryUtil.GetLongByKey(level, "baseBet") * DictionaryUtil.GetLongByKey(level, "resetMulti")
        + bet * DictionaryUtil.GetLongByKey(level, "betMulti"));

    private static bool IsShared(List<Dict> levels) => DictionaryUtil.GetBoolByKey(levels[0], "backend");

    private List<Dict>? Levels(string machine) =>
        DictionaryUtil.GetListValue(machines, machine)?.OfType<Dict>().ToList() is { Count: > 0 } levels
            ? levels : null;

    private Dictionary<string, double[]> Pools()
    {
        if (pools != null) return pools;
        var saved = Json.ParseDict(world.Database.Shared(Saved)) ?? [];
        pools = [];
        foreach (var machine in machines.Keys)
        {
            if (Levels(machine) is not { } levels) continue;
            var old = DictionaryUtil.GetListValue(saved, machine) ?? [];
            pools[machine] = [.. levels.Select((_, i) => i < old.Count ? Utilities.CastValueDouble(old[i]) : 0)];
        }
        return pools;
    }

    private void Save() => world.Database.SetShared(Saved, Json.Write(pools));
}
