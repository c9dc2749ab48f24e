using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Watches every fresh draw of a machine, and adds up what its lines would pay by the plain rules beyond their exact
/// average. That sum is 0 in the long run, whatever the machine's class makes of the grid; taken out of the wins, it
/// leaves an estimate for which far fewer spins do.
/// </summary>
sealed class LineLuck
{
    readonly Dictionary<ResultData, Watched> _watched = [];

    /// <summary>In bets, since it was last set to 0.</summary>
    public double Sum;

    /// <summary>How often each data set has drawn from each of its strip sets.</summary>
    public IEnumerable<(string Set, string Strips, long Draws)> Draws =>
        _watched.Values.SelectMany(set => set.Strips.Select(strips => (set.Name, strips.Key, strips.Value.Draws)));

    public void Watch(MachineData data, string name)
    {
        if (_watched.ContainsKey(data.resultData)) return;
        var set = _watched[data.resultData] = new Watched(name, LineReturn.Of(data, name), data.machineSubConfig);
        if (set.Lines != null) data.resultData.Drawn = result => OnDrawn(set, result);
    }

    void OnDrawn(Watched set, ResultData result)
    {
        var (working, chosen) = (result.RandomStrips, result.currentSelectResult);
        if (SlotServices.Current.IsThrowingAway) return;
        if (working.ExcludeResultReelIndexes is { Count: > 0 } || chosen.randomStripCombination is not { } strips)
            return;
        // A class may have put strips of its own in.
        for (var reel = 0; reel < working.Count; reel++)
            if (working.reelStrips![reel].Table != strips.GetRandomStrip(reel)?.Table) return;
        if (!set.Strips.TryGetValue(chosen.stripName, out var tally))
            set.Strips[chosen.stripName] = tally = new Tally(set.Lines!.Expected(strips, set.Layout));
        tally.Draws++;
        Sum += set.Lines!.Won(working.reelStrips!) - tally.Expected;
    }

    sealed record Watched(string Name, LineReturn? Lines, MachineSubConfig Layout)
    {
        public Dictionary<string, Tally> Strips { get; } = [];
    }

    sealed record Tally(double Expected)
    {
        public long Draws { get; set; }
    }
}
