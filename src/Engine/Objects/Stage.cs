using System.Numerics;
using Engine.Messaging;
using Engine.Timing;

namespace Engine.Objects;

/// <summary>
/// The running game's world: the tree, its clocks, and what happens in a frame. One thread owns it; other threads reach
/// it through <see cref="Post"/> alone.
/// </summary>
public sealed class Stage : IDisposable
{
    [ThreadStatic] static Stage? _current;

    readonly List<Node> _dyingNodes = [];
    readonly List<Component> _dyingComponents = [];
    readonly Dispatcher _dispatcher = new();
    readonly Dictionary<Type, object> _services = [];

    public Stage(Clock? clock = null, int seed = 0)
    {
        Clock = clock ?? new Clock();
        Random = seed == 0 ? new Random() : new Random(seed);
        Root = new Node("Stage") { Pivot = new(0.5f) };
        Root.SetAnchors(default, default);
        Resize(new(1280, 720));
        Root.SetStage(this);
        _current = this;
        Root.Refresh();
    }

    /// <summary>The stage of this thread. Only the thread that runs the game has one.</summary>
    public static Stage Current => _current ?? throw new InvalidOperationException("No stage runs on this thread");
    public static bool Exists => _current != null;

    public Node Root { get; }
    public Clock Clock { get; }
    public Random Random { get; }
    public MessageBus Bus { get; } = new();
    public Routines Routines { get; } = new();
    internal Frames Frames { get; } = new();

    /// <summary>Steps of the frame that engine parts add: after updates and routines, before late updates.</summary>
    public event Action? Moving;

    /// <summary>After all late updates: the last chance to lay out what will be drawn.</summary>
    public event Action? Settling;

    /// <summary>Takes every error that a hook or callback lets through. The frame goes on.</summary>
    public Action<Exception, string> OnError { get; set; } = (e, where) => Console.Error.WriteLine($"{where}: {e}");

    /// <summary>
    /// Visible size in reference pixels: at least 1280 × 720, more where the window's shape leaves room.
    /// </summary>
    public Vector2 Size => Root.Size;

    public void Resize(Vector2 size)
    {
        Root.OffsetMin = -size / 2;
        Root.OffsetMax = size / 2;
    }

    /// <summary>Runs one step of exactly <see cref="Clock.Step"/> seconds.</summary>
    public void Step()
    {
        Enter();
        Clock.Advance();
        _dispatcher.Run(this);
        Frames.Start();
        Frames.Update();
        Routines.Run(this, Phase.Frame);
        Raise(Moving);
        Frames.LateUpdate();
        Raise(Settling);
        Routines.Run(this, Phase.FrameEnd);
        BuryAll();
    }

    /// <summary>Steps until this much game time has passed.</summary>
    public void Advance(double seconds)
    {
        for (var end = Clock.Time + seconds - Clock.Step / 2; Clock.Time < end;) Step();
    }

    /// <summary>Makes this the thread's stage, for programs and tests that hold several.</summary>
    public void Enter() => _current = this;

    /// <summary>From any thread: runs the action on the game's thread at the start of the next frame.</summary>
    public void Post(Action action) => _dispatcher.Post(action);

    public void Report(Exception error, string where) => OnError(error, where);

    /// <summary>Calls back, and reports what it throws.</summary>
    public void Guard(Action action, string where)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Report(e, where);
        }
    }

    /// <summary>One object of a kind for the whole stage, such as its sound or its input.</summary>
    public T Service<T>() where T : class =>
        (T?)_services.GetValueOrDefault(typeof(T))
            ?? throw new InvalidOperationException($"The stage has no {typeof(T).Name}");

    public T Service<T>(Func<T> make) where T : class
    {
        if (_services.TryGetValue(typeof(T), out var known)) return (T)known;
        var made = make();
        _services[typeof(T)] = made;
        return made;
    }

    public void SetService<T>(T service) where T : class => _services[typeof(T)] = service;

    internal void Bury(Node node) => _dyingNodes.Add(node);
    internal void Bury(Component component) => _dyingComponents.Add(component);

    void BuryAll()
    {
        // Hooks of the dying may condemn others: those go in the same frame.
        for (var i = 0; i < _dyingComponents.Count; i++) _dyingComponents[i].DestroyNow();
        for (var i = 0; i < _dyingNodes.Count; i++) _dyingNodes[i].DestroyNow();
        for (var i = 0; i < _dyingComponents.Count; i++) _dyingComponents[i].DestroyNow();
        _dyingComponents.Clear();
        _dyingNodes.Clear();
    }

    void Raise(Action? steps)
    {
        if (steps == null) return;
        try
        {
            steps();
        }
        catch (Exception e)
        {
            Report(e, "frame");
        }
    }

    public void Dispose()
    {
        Enter();
        Root.DestroyNow();
        foreach (var service in _services.Values) (service as IDisposable)?.Dispose();
        _services.Clear();
        _current = null;
    }
}
