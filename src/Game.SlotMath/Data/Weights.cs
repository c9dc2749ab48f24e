namespace Game.Slots.Data;

internal static class Weights
{
    /// <summary>
    /// The index of an item drawn by weight: the first whose running sum exceeds the draw. The last item takes every
    /// draw that the others leave, so a list that weighs nothing gives its last.
    /// </summary>
    public static int Pick<T>(List<T> items, Func<T, int> weight, int total, Random random)
    {
        var r = total > 0 ? random.Next(total) : 0;
        var sum = 0;
        for (var i = 0; i < items.Count - 1; i++)
            if (r < (sum += weight(items[i]))) return i;
        return items.Count - 1;
    }
}
