using System.Reflection;

namespace Game.Core;

/// <summary>
/// Owns the managers of one stage. Most live from their first use until the next sign-up, when they are made anew;
/// a few live for the whole run. Reached through <see cref="Singleton{T}"/>: never keep a manager in a field.
/// </summary>
public sealed class Session : IDisposable
{
    readonly Dictionary<Type, object> _managers = [];
    readonly HashSet<Type> _making = [];
    readonly List<Action> _resets = [];
    readonly CancellationTokenSource _ending = new();

    public static Session Current => Stage.Current.Service(static () => new Session());

    /// <summary>Cancelled when the stage goes: for work in the background.</summary>
    public CancellationToken Ending => _ending.Token;

    public void Dispose() => _ending.Cancel();

    /// <param name="lasting">It outlives sign-ups.</param>
    public T Get<T>(bool lasting = false) where T : class
    {
        if (_managers.TryGetValue(typeof(T), out var known)) return (T)known;
        if (!_making.Add(typeof(T)))
            throw new InvalidOperationException($"{typeof(T).Name} asks for itself while it is made.");
        try
        {
            var constructor = typeof(T)
                .GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])
                ?? throw new MissingMethodException(
                    $"A private or protected constructor is missing for '{typeof(T).Name}'.");
            var made = (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [], null);
            _managers[typeof(T)] = made;
            if (!lasting) _resets.Add(Drop<T>);
            return made;
        }
        finally
        {
            _making.Remove(typeof(T));
        }
    }

    /// <summary>The manager if it has been made.</summary>
    public T? Find<T>() where T : class => (T?)_managers.GetValueOrDefault(typeof(T));

    /// <summary>Runs at the next sign-up, after the managers that were made before it are gone.</summary>
    public void AddReset(Action reset) => _resets.Add(reset);

    /// <summary>Ends the managers of the sign-up before. What their ending adds ends too.</summary>
    public void Renew()
    {
        for (var i = 0; i < _resets.Count; i++) Stage.Current.Guard(_resets[i], "reset at sign-up");
        _resets.Clear();
    }

    public void Drop<T>() where T : class
    {
        if (_managers.Remove(typeof(T), out var manager)) (manager as Manager)?.End();
    }
}
