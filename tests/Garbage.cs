/// <summary>Measures what code leaves to the garbage collector.</summary>
static class Garbage
{
    /// <summary>
    /// The bytes of the leanest of several rounds: the runtime now and then adds some of its own, while what the code
    /// itself allocates shows in every round.
    /// </summary>
    public static long Of(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 4; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
