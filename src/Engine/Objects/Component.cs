using System.Collections;
using Engine.Timing;

namespace Engine.Objects;

/// <summary>
/// What a node does. Hooks come in this order: <see cref="Created"/> once, when the node first becomes active;
/// <see cref="Shown"/> each time it becomes active; <see cref="Started"/> once, on the next frame, before the first
/// <see cref="Update"/>; <see cref="Hidden"/>; <see cref="Gone"/> once, if it was ever created.
/// </summary>
/// <remarks>
/// Public fields, and members marked <see cref="SetAttribute"/>, are filled by screen files and copied with the node.
/// </remarks>
public abstract partial class Component : ILife
{
    Node? _node;
    List<Routine>? _routines;
    bool _enabled = true, _created, _shown;
    internal bool FirstShow = true, StartDue;

    public Node Node => _node ?? throw new InvalidOperationException($"{GetType().Name} sits on no node yet");
    public Stage Stage => Node.Stage ?? Stage.Current;
    public bool Destroyed { get; private set; }
    internal bool HasNode => _node != null;

    /// <summary>Switched on, on an active node.</summary>
    public bool Running => _shown;

    /// <summary>The component's own switch; off, it gets no frames and no clicks.</summary>
    [Set]
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (_node is not { Active: true }) return;
            if (value) Wake();
            else Rest();
        }
    }

    protected virtual void Created() { }
    protected virtual void Shown() { }
    protected virtual void Started() { }
    protected virtual void Update() { }

    /// <summary>Every frame, after all movement.</summary>
    protected virtual void LateUpdate() { }
    protected virtual void Hidden() { }
    protected virtual void Gone() { }

    internal void Attach(Node node) => _node = node;

    internal void Wake()
    {
        if (Destroyed) return;
        if (!_created)
        {
            _created = true;
            if (ChildFields.Fill(this) is { Count: > 0 } missing)
                Stage.Report(new InvalidOperationException($"missing: {string.Join(", ", missing)}"),
                    $"{GetType().Name} on '{_node}'");
            Guard(Created, nameof(Created));
        }
        if (!_enabled || _shown || Destroyed || !Node.Active) return;
        _shown = true;
        Stage.Frames.Add(this);
        Guard(Shown, nameof(Shown));
    }

    internal void Rest()
    {
        if (!_shown) return;
        _shown = false;
        if (!Node.Active) StopAll();
        Forget(whileShown: true);
        Guard(Hidden, nameof(Hidden));
    }

    internal void End()
    {
        if (Destroyed) return;
        Rest();
        StopAll();
        Destroyed = true;
        Forget(whileShown: false);
        if (_created) Guard(Gone, nameof(Gone));
    }

    internal void Start() => Guard(Started, nameof(Started));

    // These run every frame: no delegate is made for them.
    internal void Step()
    {
        try
        {
            Update();
        }
        catch (Exception e)
        {
            Stage.Report(e, $"{GetType().Name}.{nameof(Update)} on '{_node}'");
        }
    }

    internal void LateStep()
    {
        try
        {
            LateUpdate();
        }
        catch (Exception e)
        {
            Stage.Report(e, $"{GetType().Name}.{nameof(LateUpdate)} on '{_node}'");
        }
    }

    void Guard(Action hook, string name)
    {
        try
        {
            hook();
        }
        catch (Exception e)
        {
            Stage.Report(e, $"{GetType().Name}.{name} on '{_node}'");
        }
    }

    /// <summary>Takes the component off its node at the end of the frame.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        if (Node.Stage is { } stage) stage.Bury(this);
        else DestroyNow();
    }

    public void DestroyNow()
    {
        End();
        _node?.Drop(this);
    }

    /// <summary>
    /// Runs a routine until its first wait, then on with the frames. It ends when the node is hidden or destroyed;
    /// on a hidden node it does not start at all.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        if (_node is not { Active: true } || Destroyed)
        {
            routine.Stop();
            return routine;
        }
        _routines ??= [];
        _routines.RemoveAll(r => r.Done);
        _routines.Add(routine);
        Stage.Routines.Start(routine);
        return routine;
    }

    public void StopAll()
    {
        if (_routines == null) return;
        foreach (var routine in _routines) routine.Stop();
        _routines.Clear();
    }

    public T? Get<T>() where T : class => Node.Get<T>();
}
