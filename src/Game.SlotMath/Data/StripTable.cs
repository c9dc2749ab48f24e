namespace Game.Slots.Data;

/// <summary>What a strip's draws look at. It never changes, so that copies of a strip share it.</summary>
internal sealed class StripTable<T>
{
    // The running sums of the weights, and for each slice of their total the first entry that reaches into it. Without
    // sums (a negative weight) a draw walks the entries.
    private readonly int[]? _ends;
    private readonly byte[] _guide = new byte[64];
    private readonly int _shift;

    public readonly T[] Values;
    public readonly int[] Weights;
    public readonly long Total;

    public StripTable(List<WeightData<T>> entries)
    {
        Values = [.. entries.Select(static e => e.value)];
        Weights = [.. entries.Select(static e => e.weight)];
        Total = Weights.Sum(static w => (long)w);
        if (Total > int.MaxValue || Array.Exists(Weights, static w => w < 0)) return;
        _ends = new int[Values.Length];
        for (int i = 0, sum = 0; i < _ends.Length; i++) _ends[i] = sum += Weights[i];
        while (Total - 1 >> _shift >= _guide.Length) _shift++;
        for (int slice = 0, at = 0; slice < _guide.Length; slice++)
        {
            while (at < _ends.Length - 1 && at < byte.MaxValue && _ends[at] <= (long)slice << _shift) at++;
            _guide[slice] = (byte)at;
        }
    }

    /// <summary>
    /// An entry takes the draws from the sum of the weights before it up to its own; the last one takes all others.
    /// </summary>
    public int Stop(int draw)
    {
        var last = Values.Length - 1;
        if (_ends == null)
        {
            long lower = 0;
            for (var i = 0; i < last; lower += Weights[i++])
                if (lower <= draw && draw < lower + Weights[i]) return i;
            return last;
        }
        if (draw >= Total) return last;
        int at = _guide[draw >> _shift];
        while (at < last && _ends[at] <= draw) at++;
        return at;
    }
}
