namespace Engine.Graphics;

/// <summary>What the <see cref="Easels"/> make ready for a cache.</summary>
sealed class Orders<TKey, T>(Func<TKey, T> make) where TKey : notnull where T : class
{
    readonly Dictionary<TKey, Task<T>> _tasks = [];
    CancellationTokenSource _wanted = new();

    /// <summary>
    /// All that is made now stays here, since it will be needed again: the pages are about to be cleared.
    /// </summary>
    public bool Keeping { get; set; }

    /// <summary>Tells whether it is ready, and begins it if nobody has.</summary>
    public bool Ask(TKey key)
    {
        if (!_tasks.TryGetValue(key, out var task)) _tasks[key] = task = Begin(key);
        return task.IsCompleted;
    }

    /// <param name="patient">Nothing comes while it isn't ready; otherwise it is waited for.</param>
    public T? Fetch(TKey key, bool patient)
    {
        if (patient && !Ask(key)) return null;
        // What still waits for its turn on the easels is made here.
        if (!_tasks.TryGetValue(key, out var task) || task.Status < TaskStatus.Running)
            task = Task.FromResult(make(key));
        if (Keeping) _tasks[key] = task;
        else _tasks.Remove(key);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>What hasn't been begun isn't made any more: the next scene would wait for it.</summary>
    public void Clear()
    {
        _tasks.Clear();
        _wanted.Cancel();
        _wanted = new();
    }

    Task<T> Begin(TKey key) => Easels.Paint(() => make(key), _wanted.Token);
}
