using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>Timed advantages. Every reply carries the ones that changed; sign-up and a new day carry all.</summary>
public sealed class Buffs() : Feature("buff")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Buffs(), order: -10);

    public static bool Runs(Call call, string buff) => End(call.Player.Part("buff"), buff) >= call.Now;

    /// <summary>The "ExtraData" of a buff while it runs, to read and to change.</summary>
    public static Dict? Extra(Call call, string buff) =>
        Runs(call, buff) ? DictionaryUtil.GetDictionaryValue(call.Player.Part("buff"), buff, "ExtraData") : null;

    /// <summary>The moment at which more of a buff would begin: now, or the end of the running one.</summary>
    public static long RunsUntil(Call call, string buff) => Math.Max(End(call.Player.Part("buff"), buff), call.Now);

    /// <summary>Starts a buff, or lets a running one run longer.</summary>
    public static void Extend(Call call, string buff, TimeSpan time)
    {
        var buffs = call.Player.Part("buff");
        Lifetimes.FollowOn(call, "buff", buff);
        if (!buffs.TryGetValue(buff, out var value) || value is not Dict record)
            record = new Dict { ["Type"] = buff, ["Count"] = 1.0, ["Weight"] = 0.0, ["ExtraData"] = new Dict() };
        Lifetimes.Set(call, record, RunsUntil(call, buff) + (long)time.TotalMilliseconds);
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

    public override void OnNewDay(Call call) => Lifetimes.Sweep(call, "buff", call.Now - TimeMark.Day);

    public override void OnStatus(Call call)
    {
        FeatureTable.Each(call, feature => feature.OnBuffsAsked(call));
        if (call.Text("buffName") is { Length: > 0 } buff) Send(call, buff);
        else SendAll(call);
    }

    public static void SendAll(Call call) => call.Reply["buff"] = call.Player.Part("buff");

    private static long End(Dict buffs, string buff) => DictionaryUtil.GetLongValue(buffs, 0L, buff, "EndTime");
}
