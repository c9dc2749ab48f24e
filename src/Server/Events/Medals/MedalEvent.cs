/*
 * Counts each machine's medal progress from what the client measures, and runs the bonus game in
 * which the picks are spent. Spins and certain deals go through Advance, which fills the machine's
 * shelf, and a full one wins the medal, adds picks and queues a dialog. BonusGame draws the
 * multiplier once enough picks are made, and Pick pays a box and moves the game on. Both share
 * Picks, Picked and Multiplier in the state, so their order matters: a pick is refused while a
 * multiplier is due.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Medals;

/// <summary>Keeps each machine's way through its medals, and pays the picks that they bring.</summary>
public sealed class MedalEvent() : LiveEvent<MedalRules, MedalState>("Medal")
{
    private const int BoxSize = 3;

    /// <summary>A medal has been won.</summary>
    public static event Action<Call>? Won;

    [ModuleInitializer]
    internal static void Register()
    {
        var medals = new MedalEvent();
        FeatureTable.Add(medals);
        Records.Entering.Add(medals.Enter);
        Routes.Add("getMedalInfo", medals.Collection);
        Routes.Add("medalBonusGame", medals.BonusGame);
        Reasons.Set("medalBonusGame", medals.Pick);
    }

    /// <summary>
    /// Each listed machine needs exactly MedalCount tasks, all of them known. One without rules has
    /// a null count, which differs from any number, and so fails as well.
    /// </summary>
    protected override void Check(MedalRules rules, Dict section)
    {
        var count = DictionaryUtil.GetIntByKey(section, "MedalCount");
        foreach (var machine in (DictionaryUtil.GetListValue(section, "MedalMachineList") ?? []).OfType<string>())
        {
            var tasks = rules.Machines.GetValueOrDefault(machine);
            if (tasks?.Count != count || !tasks.All(rules.Tasks.ContainsKey))
                throw new InvalidDataException($"{machine} needs {count} known tasks.");
        }
    }

    protected override Dict Section(Call call, MedalState state)
    {
        var section = new Dict
        {
            ["remainCount"] = (long)state.Picks, ["nowPickNum"] = (long)state.Picked,
            ["multiplier"] = (long)state.Multiplier,
        };
        var machine = call.Text("MachineName") is { Length: > 0 } entered ? entered : call.Text("themeName");
        if (Rules(call).Machines.ContainsKey(machine)) section["task"] = Task(call, state, machine);
        return section;
    }

    protected override void OnSpin(Call call, MedalState state, Spin spin) => Advance(call, spin.Machine);

    public override void OnDeal(Call call, string reason)
    {
        if (reason is "bonusgame" or "otherSpin") Advance(call, call.Text("themeName"));
    }

    private List<MedalTask> TasksOf(Call call, string machine) =>
        Rules(call).Machines.GetValueOrDefault(machine)?.ConvertAll(name => Rules(call).Tasks[name]) ?? [];

    /// <summary>
    /// A goal already fixed on the shelf wins. Otherwise a Target of 0 with 20 Bets and a usual bet
    /// of 1,000 gives 20,000.
    /// </summary>
    private static long Goal(Call call, MedalShelf shelf, MedalTask task) =>
        shelf.Target > 0 ? shelf.Target : task.Target + task.Bets * Bets.Usual(call);

    private void Advance(Call call, string machine)
    {
        if (DictionaryUtil.GetDictionaryValue(call.Body, machine, Key) is not { } measured
            || StateOf(call) is not { } state) return;
        var shelf = state.Machines.GetValueOrDefault(machine) ?? new();
        var index = shelf.Times.Count;
        // The client's counts are keyed by medal place. With two medals won, only the entry "2" is
        // read.
        var more = DictionaryUtil.GetLongByKey(measured, $"{index}");
        if (more < 1 || TasksOf(call, machine).ElementAtOrDefault(index) is not { } task) return;
        // The shelf is stored only once there is progress, so a machine merely visited leaves none
        // behind.
        state.Machines[machine] = shelf;
        shelf.Target = Goal(call, shelf, task);
        // Progress stops at the goal: at 90 of 100, a count of 25 adds 10, and the rest isn't
        // carried to the next medal.
        shelf.Current += Math.Min(more, shelf.Target - shelf.Current);
        if (shelf.Current < shelf.Target) return;

        shelf.Times.Add(call.Now);
        shelf.Targets.Add(shelf.Target);
        // A zero Target makes Goal work out the next medal's goal afresh. The time added above has
        // already moved the index on.
        shelf.Current = shelf.Target = 0;
        var picks = DictionaryUtil.GetListValue(Config(call), "PickCountList")?.ElementAtOrDefault(index);
        state.Picks += Utilities.CastValueInt(picks);
        // Kept until it is seen: the game may end before, and the lobby knows no machine's texts.
        ServerEvents.Add(call, $"{Key}{call.NextNumber()}", new()
        {
            ["Result"] = "OpenMedalCollectDialog", ["TriggerPoint"] = "OnMedalReward", ["Priority"] = -(long)index,
            ["EndTime"] = call.Now + 60 * TimeMark.Day,
            ["Para"] = new Dict
            {
                ["index"] = (long)index, ["machine"] = machine, ["name"] = task.Name, ["icon"] = task.Icon,
                ["level"] = (long)Utilities.CommaSeparateToListInt(Rules(call).Levels).ElementAtOrDefault(index),
            },
        });
        // Raised last, so listeners find the medal and its picks already in the state.
        Won?.Invoke(call);
    }

    private Dict Task(Call call, MedalState state, string machine)
    {
        var shelf = state.Machines.GetValueOrDefault(machine) ?? new();
        List<object?> open = [], later = [];
        // Won medals are skipped, the first one left is open and the rest come later. With 2 of 5
        // won, place 2 is open, and 3 and 4 follow.
        foreach (var (index, task) in TasksOf(call, machine).Index().Skip(shelf.Times.Count))
        {
            var record = new Dict
            {
                ["index"] = (long)index, ["taskType"] = task.Type, ["subType"] = task.Sub, ["count"] = (long)task.Count,
            };
            var isOpen = open.Count == 0;
            if (isOpen) (record["current"], record["target"]) = (shelf.Current, Goal(call, shelf, task));
            (isOpen ? open : later).Add(record);
        }
        return new()
        {
            ["machine"] = machine, ["tasks"] = open, ["later"] = later,
            ["completeRecord"] = ByIndex(shelf.Times), ["targetRecord"] = ByIndex(shelf.Targets),
        };
    }

    /// <summary>
    /// Turns a list into a dictionary keyed by place: a, b becomes "0": a, "1": b.
    /// </summary>
    private static Dict ByIndex<T>(IEnumerable<T> values) =>
        new(values.Select(static (value, index) => KeyValuePair.Create($"{index}", (object?)value)));

    /// <summary>Also answers a player below the level, who sees the locked button.</summary>
    private void Enter(Call call)
    {
        if (RoundAt(call) == null || TasksOf(call, call.Text("MachineName")) is not [_, ..] tasks) return;
        // The blank state only serves the answer and isn't stored. The section is already in the
        // reply, so the texts added below reach the client too.
        var section = Answer(call, StateOf(call) ?? new());
        if (!call.Flag("getMedalTaskDesc")) return;
        section["medalName"] = ByIndex(tasks.Select(static task => task.Name));
        section["taskDescription"] = ByIndex(tasks.Select(static task => task.Text));
        section["taskIcon"] = ByIndex(tasks.Select(static task => task.Icon));
    }

    private Dict Answer(Call call, MedalState state)
    {
        var section = Section(call, state);
        if (call.Flag("getMedalConfig")) section["MedalLevelInfo"] = Rules(call).Levels;
        call.Reply[Key] = section;
        return section;
    }

    private void Collection(Call call)
    {
        var state = Playing(call);
        Dict begun = [];
        List<object?> full = [];
        foreach (var (place, machine) in (DictionaryUtil.GetListValue(Config(call), "MedalMachineList") ?? []).Index())
        {
            // Machines without a medal are left out. One at place 4 with two medals becomes "4":
            // [0, 1], while a complete one gives only its place.
            if (state.Machines.GetValueOrDefault((string)machine!)?.Times.Count is not (> 0 and var won)) continue;
            if (won == TasksOf(call, (string)machine!).Count) full.Add((long)place);
            else begun[$"{place}"] = Enumerable.Range(0, won).Select(static index => (object?)(long)index).ToList();
        }
        var section = Answer(call, state);
        (section["MedalInfo"], section["MedalList"]) = (begun, full);
    }

    /// <summary>
    /// With a BonusGamePick of 3, three normal picks bring Picked to 3. Then no pick passes until
    /// BonusGame has drawn, and the boosted pick sets Picked back to 0.
    /// </summary>
    private bool MultiplierIsDue(Call call, MedalState state) =>
        state.Multiplier == 0 && state.Picked >= DictionaryUtil.GetIntByKey(Config(call), "BonusGamePick");

    /// <summary>The multiplier is drawn once for a game; the reels only show it.</summary>
    private void BonusGame(Call call)
    {
        var state = Playing(call);
        // A request repeated after the draw keeps the multiplier, as it is no longer 0.
        // Multipliers of 2 and 5 weigh 0.5 and 0.2.
        if (call.Body.ContainsKey("multiplier") && MultiplierIsDue(call, state))
            state.Multiplier = Rewards.Draw(call, Rules(call).Multipliers, static times => 1.0 / times);
        Answer(call, state);
    }

    /// <summary>The client names three neighbours of the table, which are paid as the table has them.</summary>
    private Amount Pick(Call call)
    {
        var state = Playing(call);
        if (state.Picks < 1 || MultiplierIsDue(call, state)) throw new Refusal("No pick is due");
        var name = state.Multiplier > 0 ? "Booster" : "Normal";
        var table = (DictionaryUtil.GetListValue(Config(call), "BonusGameRewardWeight", name) ?? [])
            .ConvertAll(static entry => DictionaryUtil.GetObject(entry as Dict, "Value"));
        var named = (DictionaryUtil.GetListValue(call.Body, "reward") ?? []).Take(BoxSize).Select(Told).ToList();
        // The table is doubled so that a box can run over its end: in a table of 8, the one that
        // starts at 7 holds 7, 0 and 1. Type and rounded count must match in order.
        var box = table.Select((_, first) => table.Concat(table).Skip(first).Take(BoxSize).ToList())
            .FirstOrDefault(window => window.Select(Told).SequenceEqual(named)) ?? throw new Refusal("No such box");
        // A multiplier of 3 gives the box three times, none gives it once. The assignment below
        // reads all its old values before it sets any, so Picked still sees the multiplier that
        // was just used.
        for (var times = Math.Max(1, state.Multiplier); times > 0; times--) Awards.Give(call, box);
        (state.Picks, state.Picked, state.Multiplier) =
            (state.Picks - 1, state.Multiplier > 0 ? 0 : state.Picked + 1, 0);
        return Amount.Nothing;

        static (string, double) Told(object? award) => (DictionaryUtil.GetDictStringByKey(award as Dict, "Type"),
            Math.Round(DictionaryUtil.GetDoubleByKey(award as Dict, "Count"), 4));
    }
}
