using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>Timed advantages. Every reply carries the ones that changed; sign-up and a new day carry all.</summary>
public sealed class Buffs() : Feature("buff")
{
    private const string Told = "ToldAt";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Buffs(), order: -10);

    public static bool Runs(Call call, string buff) => Lasts(call, buff, End(call.Player.Part("buff"), buff));

    /// <summary>
    /// Whether an end of a buff is still to come. One that was won while the clock was a year ahead would run for that
    /// year: so it also counts only as long before its beginning as after it.
    /// </summary>
    internal static bool Lasts(Call call, string buff, long end)
    {
        var told = ToldAt(call, buff);
        return end >= call.Now && Math.Abs(call.Now - told) <= end - told;
    }

    /// <summary>When a buff got its end; now for one that has no record.</summary>
    internal static long ToldAt(Call call, string buff) =>
        DictionaryUtil.GetLongValue(call.Player.Part("buff"), call.Now, buff, Told);

    /// <summary>The "ExtraData" of a buff while it runs, to read and to change.</summary>
    public static Dict? Extra(Call call, string buff) =>
        Runs(call, buff) ? DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), buff, "ExtraData") : null;

    /// <summary>The moment at which more of a buff would begin: now, or the end of the running one.</summary>
    public static long RunsUntil(Call call, string buff) =>
        Runs(call, buff) ? End(call.Player.Part("buff"), buff) : call.Now;

    /// <summary>Starts a buff, or lets a running one run longer.</summary>
    public static void Extend(Call call, string buff, TimeSpan time)
    {
        var record = DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), buff)?.Copy()
            ?? new Dict { ["Type"] = buff, ["Count"] = 1.0, ["Weight"] = 0.0, ["ExtraData"] = new Dict() };
        record["EndTime"] = RunsUntil(call, buff) + (long)time.TotalMilliseconds;
        Set(call, buff, record);
    }

    internal static void Set(Call call, string buff, Dict record)
    {
        var buffs = call.Player.Part("buff");
        record[Told] = DictionaryUtil.GetLongByKey(record, "EndTime") == End(buffs, buff) ? ToldAt(call, buff) : call.Now;
        buffs[buff] = record;
        Send(call, buff);
    }

    /// <summary>Puts a buff's record into the reply.</summary>
    public static void Send(Call call, string buff)
    {
        if (!call.Player.Part("buff").TryGetValue(buff, out var record)) return;
        if (!call.Reply.TryGetValue("buff", out var section)) call.Reply["buff"] = section = new Dict();
        ((Dict)section!)[buff] = record;
    }

    public override void OnSignup(Call call) => SendAll(call);

    public override void OnNewDay(Call call)
    {
        var buffs = call.Player.Part("buff");
        foreach (var ended in buffs.Keys.Where(buff => End(buffs, buff) < call.Now - TimeMark.Day).ToList())
            buffs.Remove(ended);
    }

    public override void OnStatus(Call call)
    {
        FeatureTable.Each(call, feature => feature.OnBuffsAsked(call));
        if (call.Text("buffName") is { Length: > 0 } buff) Send(call, buff);
        else SendAll(call);
    }

    /// <summary>Clients know ends alone, so they don't hear of what the clock's return has ended.</summary>
    public static void SendAll(Call call)
    {
        var buffs = call.Player.Part("buff");
        call.Reply["buff"] = new Dict(buffs.Where(buff => End(buffs, buff.Key) < call.Now || Runs(call, buff.Key)));
    }

    private static long End(Dict buffs, string buff) => DictionaryUtil.GetLongValue(buffs, 0L, buff, "EndTime");
}
