using Engine.Objects;

namespace Engine.Timing;

/// <summary>The callbacks of one phase of a step. An error in one is reported and the next still run.</summary>
public sealed class ActionCallBack
{
    Action? _start, _complete, _stepComplete;

    public void AddStartMethod(Action? callback) => _start += callback;
    public void AddCompleteMethod(Action? callback) => _complete += callback;
    public void AddStepCompleteMethod(Action? callback) => _stepComplete += callback;

    public void SetStartMethod(Action? callback) => _start = callback ?? _start;

    /// <summary>Replaces the step's own handler too: the chain then stops here until it is told to go on.</summary>
    public void SetCompleteMethod(Action? callback) => _complete = callback ?? _complete;
    public void SetStepCompleteMethod(Action? callback) => _stepComplete = callback ?? _stepComplete;

    public void OnStartMethod() => Run(_start);
    public void OnCompleteMethod() => Run(_complete);
    public void OnStepCompleteMethod() => Run(_stepComplete);

    static void Run(Action? callbacks)
    {
        if (callbacks == null) return;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            Stage.Current.Guard(callback, "step of an action chain");
    }
}
