namespace Game.Slots.Data;

// What outlasts a spin. A class asks for its records in its constructor; all data sets that name a key share one
// record.
public partial class MachineData
{
    private readonly List<Progress> _progress = [];
    private readonly int[] _modes = new int[MachineMode.Most];
    private bool _marked;

    /// <summary>
    /// One record for all bets. Without a key it isn't stored, but still put back after a thrown-away draw.
    /// </summary>
    protected internal Kept<T> Keep<T>(string key = "") where T : new() => Track(key, static k => new Kept<T>(k));

    /// <summary>
    /// A record for each bet. What was kept for a bet that is gone waits for one that has nothing, unless two can join.
    /// </summary>
    protected internal KeptByBet<T> KeepByBet<T>(string key = "", Func<T, T, T>? join = null) where T : new() =>
        Track(key, k => new KeptByBet<T>(k, join));

    /// <summary>For records that <see cref="Keep"/> has under this key and a bet.</summary>
    protected internal KeptApart<T> KeepApart<T>(string key) where T : new() =>
        Track(key, static k => new KeptApart<T>(k));

    /// <summary>For a machine that draws something for each bet before the first spin there.</summary>
    protected internal OnlyDrawn KeepOnlyDrawn(string key) => Track(key, static k => new OnlyDrawn(k));

    /// <summary>A number that is stored without cipher.</summary>
    protected internal Kept<int> KeepPlain(string key) => Track(key, static k => new Kept<int>(k, plain: true));

    /// <summary>All that outlasts a spin, as it stands at the player's bet.</summary>
    internal IEnumerable<object?> Remembered => _progress.Select(static progress => progress.Shown);

    private T Track<T>(string key, Func<string, T> load) where T : Progress
    {
        var open = SlotServices.Current.Progress;
        if (!open.TryGetValue(key, out var progress)) progress = load(key);
        if (key != "") open[key] = progress;
        _progress.Add(progress);
        return (T)progress;
    }

    private void MarkProgress()
    {
        _marked = true;
        SlotServices.Current.Modes.CopyTo(_modes, 0);
        foreach (var progress in _progress) progress.Mark();
    }

    private void RestoreProgress()
    {
        if (!_marked) return;
        _modes.CopyTo(SlotServices.Current.Modes, 0);
        foreach (var progress in _progress) progress.Restore();
    }

    private void SaveProgress()
    {
        _marked = false;
        foreach (var progress in _progress) progress.SaveWithSpin();
    }
}
