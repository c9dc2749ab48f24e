using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// The machine that its event announces as new stands in nobody's lobby before: it comes with the first round that a
/// player meets, and stays open from then on, whatever his level. Later rounds have nothing new for him.
/// </summary>
public sealed class NewMachines() : Feature("NewMachine")
{
    /// <summary>
    /// When it came; 0 while the player waits for it. Who played before it was held back has no mark.
    /// </summary>
    private const string Since = "since";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new NewMachines());

    /// <summary>Whether the player's lobby has something new just now.</summary>
    private bool IsOn(Call call) => call.World.Calendar.RoundOf(Key, call.Now) is { } round
        && DictionaryUtil.GetLongByKey(call.Player.Part(Key), Since) == round.Start;

    /// <summary>Machines to which a quest or task may lead the player: not one that still waits for its event.</summary>
    internal static IEnumerable<string> OpenTo(Call call)
    {
        var feature = FeatureTable.Get<NewMachines>();
        var coming = call.Player.Part(feature.Key).GetValueOrDefault(Since) is 0L
            && call.World.Content.Events.TryGetValue(feature.Key, out var file)
            ? DictionaryUtil.GetStringValue(file.Running, "", feature.Key, "MachineName") : "";
        return call.World.Content.Machines.OpenAt(call.Player.Level).Where(name => name != coming);
    }

    public override void OnSignup(Call call)
    {
        if (!call.World.Content.Events.TryGetValue(Key, out var file)) return;
        var (state, round) = (call.Player.Part(Key), call.World.Calendar.RoundOf(Key, call.Now));
        if (DictionaryUtil.GetLongByKey(call.Player.Record, "registTime") == call.Now) state.TryAdd(Since, 0L);
        if (round != null && call.Player.Level >= file.Calendar.Level && state.GetValueOrDefault(Since) is 0L)
            state[Since] = round.Value.Start;
        if (round != null && !IsOn(call)) call.Config[Key] = null;
        if (state.GetValueOrDefault(Since) is not long since) return;
        var machine = DictionaryUtil.GetStringValue(file.Running, "", Key, "MachineName");
        DictionaryUtil.MergeDictionary(call.Config,
            call.World.Content.Machines.LobbyWith(machine, listed: since > 0, first: IsOn(call)));
    }
}
