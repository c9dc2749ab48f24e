using Game.Slots.Data;
using Game.Slots.Design;

namespace Support.Machines;

/// <summary>
/// Finds, by the rules alone, the spins that bring a machine's features to the player who sits at the game.
/// </summary>
public sealed class Scout(string name, Dict file)
{
    public const string Win = "win", BigWin = "big win", Tension = "tension";

    // The search ends when all that is promised has come, but not before the least: other things are worth a look too.
    const int Least = 3000, Most = 300_000;

    static readonly Dictionary<string, object> Nothing = [];

    readonly SlotServices _game = SlotServices.Current;

    /// <summary>
    /// One for each feature, and a plain and a big win, and tension; features that come together share one.
    /// </summary>
    /// <param name="wanted">Titles that must be among them, however rare.</param>
    /// <exception cref="PlayException">A promised feature never comes, or the machine has a problem.</exception>
    public List<Take> Takes(params string[] wanted)
    {
        var (simulator, chance) = Start(Nothing, forgets: true);
        var report = simulator.Report;
        var found = new Dictionary<string, int>();
        for (var spin = 1; spin <= Least || Missing().Any(); spin++)
        {
            if (spin > Most)
                throw new PlayException($"{name}: in {Most} spins never came: {string.Join(", ", Missing())}");
            var brought = Play(simulator, chance, spin, spin % 12);
            // What a machine draws as it is made, such as a first card, is in the store only after a spin.
            if (spin > 1) brought.ForEach(title => found.TryAdd(title, spin));
        }
        return [.. found.GroupBy(f => f.Value, f => f.Key).Select(titles => Shortest([.. titles], titles.Key))];

        IEnumerable<string> Missing() =>
            report.Features.Where(f => f.Promised).Select(f => f.Name).Concat(wanted)
                .Where(title => !found.ContainsKey(title));
    }

    /// <summary>Plays a take by the rules alone.</summary>
    /// <param name="pick">In its last spin.</param>
    /// <param name="pools">What the server has added to the jackpots.</param>
    public MachineSimulator Replay(Take take, int pick, List<object?>? pools = null) =>
        Replay(take, pick, pools, out _);

    MachineSimulator Replay(Take take, int pick, List<object?>? pools, out List<string> brought)
    {
        var (simulator, chance) = Start(take.Stored, forgets: false);
        simulator.Services.Jackpots.GetJackpotRoomByMachineName(name).SetJackpotServerData(new(name, pools));
        brought = [];
        foreach (var spin in take.Spins)
            brought = Play(simulator, chance, spin, spin == take.Spins[^1] ? pick : spin % 12);
        return simulator;
    }

    // What a machine doesn't store must be played up to: ever more of the spins before, until the same comes.
    Take Shortest(string[] titles, int last)
    {
        for (var count = 1; ; count *= 3)
        {
            var first = Math.Max(2, last - count + 1);
            var (simulator, chance) = Start(Nothing, forgets: true);
            for (var spin = 1; spin < first && (spin == 1 || simulator.HasProgress); spin++)
                Play(simulator, chance, spin, spin % 12);
            simulator.SaveProgress();
            var take = new Take(string.Join(", ", titles), ((SlotStore)simulator.Services.Store).Values,
                [.. Enumerable.Range(first, last - first + 1)]);
            Replay(take, take.Pick, null, out var brought);
            if (titles.All(brought.Contains) || first == 2) return take;
        }
    }

    List<string> Play(MachineSimulator simulator, Chance chance, int spin, int pick)
    {
        var (report, won) = (simulator.Report, simulator.Report.Won);
        chance.Begin(spin);
        simulator.Picks = pick;
        if (simulator.Play(1).Problems.Count > 0)
            throw new PlayException($"{name}: {string.Join("; ", report.Problems)}");
        var brought = report.Features.Where(simulator.Brought).Select(feature => feature.Name).ToList();
        if (brought.Count == 0 && report.Won - won is >= 1 and var bets)
            brought.Add(bets >= simulator.Data.machineSubConfig.bigAnimationTag ? BigWin : Win);
        else if (brought.Count == 0 && simulator.Data.smartSoundGroup.smartEffectResult.HasTriggerAnticipation())
            brought.Add(Tension);
        return brought;
    }

    (MachineSimulator, Chance) Start(IReadOnlyDictionary<string, object> stored, bool forgets)
    {
        // The server's wish would steer the first run that meets it, and no other.
        _game.GroupConfig?.Remove("Rtp");
        var services = new SlotServices
        {
            Config = _game.Config, Random = new SlotRandom(0), Store = new SlotStore { Forgets = forgets },
            Player = new SlotPlayer { lv = _game.Player.lv, currentBetNumber = _game.Player.currentBetNumber },
        };
        Fill(services.Store, stored);
        return (new MachineSimulator(name, file, services), new Chance(services));
    }

    public static void Fill(ISlotStore store, IReadOnlyDictionary<string, object> stored)
    {
        foreach (var (key, value) in stored)
        {
            if (value is string text) store.SetStringEncrypt(key, text);
            else store.SetLong(key, (long)value);
        }
    }
}
