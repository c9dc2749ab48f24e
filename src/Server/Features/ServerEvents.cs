using System.Runtime.CompilerServices;
using Game.Core;
using Server.Economy;
using Server.Requests;

namespace Server.Features;

/// <summary>
/// Events that the server sends to a player: gifts in the inbox, notices, offers. Each has an id and stays until it is
/// claimed or past its end; its awards are kept here and paid once.
/// </summary>
public sealed class ServerEvents() : Feature("reward")
{
    private const string Awarded = "awards";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new ServerEvents());
        Routes.Add("updateReward", Update);
    }

    /// <summary>Gives the player an event; an event of the same id is replaced.</summary>
    /// <param name="entry">As the client reads it: "Para", "Result", "TriggerPoint", "EndTime" and so on.</param>
    /// <param name="awards">What claiming it pays.</param>
    public static void Add(Call call, string id, Dict entry, List<object?>? awards = null)
    {
        entry["EventID"] = id;
        call.Player.Part("events")[id] = new Dict { ["entry"] = entry, [Awarded] = awards ?? [] };
        if (!call.Reply.TryGetValue("reward", out var list)) call.Reply["reward"] = list = new List<object?>();
        ((List<object?>)list!).Add(entry);
    }

    /// <summary>Pays the awards of the event that the request names, and ends it.</summary>
    public static Amount Claim(Call call)
    {
        var events = call.Player.Part("events");
        var id = call.Text("EventID");
        if (id == "" || !events.TryGetValue(id, out var value)) return Amount.Nothing;
        events.Remove(id);
        call.Reply["EventID"] = id;
        Awards.Give(call, DictionaryUtil.GetListValue((Dict)value!, Awarded) ?? []);
        return Amount.Nothing;
    }

    public override void OnSignup(Call call)
    {
        var events = call.Player.Part("events");
        foreach (var (id, value) in events.ToList())
            if (DictionaryUtil.GetLongValue(value as Dict, long.MaxValue, "entry", "EndTime") < call.Now) events.Remove(id);
        call.Reply["reward"] = events.Values.Select(value => DictionaryUtil.GetObject(value as Dict, "entry")).ToList();
    }

    /// <summary>Any balance update may end the event that led to it. Its own rule has paid by now.</summary>
    public override void OnDeal(Call call, string reason)
    {
        var id = call.Text("EventID");
        if (id != "" && call.Player.Part("events").Remove(id)) call.Reply["EventID"] = id;
    }

    private static void Update(Call call)
    {
        var known = call.Player.Part("events").ContainsKey(call.Text("EventID"));
        Claim(call);
        // Events from the configuration end on the client alone.
        call.Reply["status"] = 0L;
        if (known) call.SendPlayer();
    }
}
