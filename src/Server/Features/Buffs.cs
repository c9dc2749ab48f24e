using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>Timed advantages. Every reply carries the ones that changed; sign-up and a new day carry all.</summary>
public sealed class Buffs() : Feature("buff")
{
    internal const string Next = "Next", Rest = "Rest";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Buffs(), order: -10);

    public static bool Runs(Call call, string buff) => End(call, buff) >= call.Now;

    /// <summary>The end of a buff, which may be over; 0 for one that the player hasn't had lately.</summary>
    public static long End(Call call, string buff) =>
        DictionaryUtil.GetLongValue(call.Player.Part("buff"), 0L, buff, "EndTime");

    /// <summary>
    /// The "ExtraData" of a buff while it runs, to read and to change; that of the next one if it has just ended.
    /// </summary>
    public static Dict? Extra(Call call, string buff)
    {
        GoOn(call, buff);
        return Runs(call, buff) ? DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), buff, "ExtraData") : null;
    }

    /// <summary>
    /// A buff that has ended makes way for those in its "ExtraData", under <see cref="Next"/> in their order. Each is
    /// the "ExtraData" of its own time, and lasts <see cref="Rest"/> milliseconds longer than the ended one.
    /// </summary>
    internal static void GoOn(Call call, string buff)
    {
        if (call.Player.Part("buff").GetValueOrDefault(buff) is not Dict record || Runs(call, buff)) return;
        var ended = DictionaryUtil.GetLongByKey(record, "EndTime");
        var next = (DictionaryUtil.GetListValue(record, "ExtraData", Next) ?? []).OfType<Dict>()
            .SkipWhile(other => ended + DictionaryUtil.GetLongByKey(other, Rest) <= call.Now).ToList();
        if (next is not [var first, ..]) return;
        var time = DictionaryUtil.GetLongByKey(first, Rest);
        var extra = new Dict(first)
        {
            [Next] = next.Skip(1).Select(other => (object?)new Dict(other)
                { [Rest] = DictionaryUtil.GetLongByKey(other, Rest) - time }).ToList(),
        };
        extra.Remove(Rest);
        SettledBuff.Tell(call, buff, ended + time, extra);
    }

    /// <summary>The moment at which more of a buff would begin: now, or the end of the running one.</summary>
    public static long RunsUntil(Call call, string buff) => Math.Max(End(call, buff), call.Now);

    /// <summary>Starts a buff, or lets a running one run longer.</summary>
    public static void Extend(Call call, string buff, TimeSpan time)
    {
        var buffs = call.Player.Part("buff");
        if (!buffs.TryGetValue(buff, out var value) || value is not Dict record)
            record = new Dict { ["Type"] = buff, ["Count"] = 1.0, ["Weight"] = 0.0, ["ExtraData"] = new Dict() };
        record["EndTime"] = RunsUntil(call, buff) + (long)time.TotalMilliseconds;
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
        foreach (var buff in call.Player.Part("buff").Keys.ToList())
            if (End(call, buff) < call.Now - TimeMark.Day) call.Player.Part("buff").Remove(buff);
    }

    public override void OnStatus(Call call)
    {
        FeatureTable.Each(call, feature => feature.OnBuffsAsked(call));
        if (call.Text("buffName") is { Length: > 0 } buff) Send(call, buff);
        else SendAll(call);
    }

    public static void SendAll(Call call) => call.Reply["buff"] = call.Player.Part("buff");
}
