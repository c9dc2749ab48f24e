namespace Engine.Graphics;

/// <summary>
/// Makes pictures and shapes on other threads, in the order asked for. Half of the cores do it, but no more than three:
/// each needs megabytes while it works, a fourth saves no time, and the frames need the rest.
/// </summary>
static class Easels
{
    static readonly TaskScheduler Some =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Clamp(Environment.ProcessorCount / 2, 2, 3))
            .ConcurrentScheduler;

    public static Task<T> Paint<T>(Func<T> make, CancellationToken wanted = default) =>
        Task.Factory.StartNew(make, wanted, TaskCreationOptions.HideScheduler, Some);
}
