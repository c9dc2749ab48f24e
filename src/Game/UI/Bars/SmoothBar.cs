using Engine.Animation;

namespace Game.UI.Bars;

/// <summary>
/// A bar that moves to its new value instead of jumping: a full bar takes a second. A new move takes the place of the
/// one before.
/// </summary>
public abstract class SmoothBar : Component
{
    const float ResetTime = 0.25f;

    Motion? _move;
    Action? _ends;
    float _target = float.NaN;

    /// <summary>Seconds of the shortest move.</summary>
    public float minDuration = 0.13f;

    /// <summary>What shows now, 0 to 1.</summary>
    protected abstract float Part { get; set; }

    /// <summary>Whether there is anything to move.</summary>
    public abstract bool IsValid();

    public float GetTgtValue() => IsValid() ? Part : 0;

    /// <summary>Shows a value at once.</summary>
    public void SetValue(float value)
    {
        Kill();
        _target = value;
        if (IsValid()) Part = value;
    }

    /// <param name="updateCallBack">Told each value on the way.</param>
    /// <param name="endCallBack">Called on arrival; at once when the value shows already.</param>
    /// <param name="completeBack">Called after it when the bar is full.</param>
    public void SetValueSmooth(float value, Action<float>? updateCallBack = null, Action? endCallBack = null,
        Action? completeBack = null)
    {
        value = Math.Min(value, 1);
        if (value == _target)
        {
            if (_move is { Done: false }) _ends += endCallBack;
            else endCallBack?.Invoke();
            return;
        }
        Move(value, Math.Max(Math.Abs(value - GetTgtValue()), minDuration), updateCallBack, endCallBack, completeBack);
    }

    public void SetValueSmooth(float value, float duration, Action<float>? updateCallBack = null,
        Action? endCallBack = null)
    {
        if (value == _target) endCallBack?.Invoke();
        else Move(value, duration, updateCallBack, endCallBack, null);
    }

    /// <summary>Adds to what shows, up to a full bar.</summary>
    public void AddValueSmooth(float value, Action<float>? updateCallBack = null, Action? endCallBack = null,
        Action? completeBack = null) =>
        Move(Math.Min(GetTgtValue() + value, 1), Math.Max(Math.Min(value, 1 - GetTgtValue()), minDuration),
            updateCallBack, endCallBack, completeBack);

    public void ResetSmooth(Action<float>? updateCallBack = null, Action? endCallBack = null) =>
        Move(0, ResetTime, updateCallBack, endCallBack, null);

    /// <summary>Stops where it is; nobody is told.</summary>
    public void Kill() => _move?.Kill();

    protected virtual void OnMove(float duration) { }
    protected virtual void OnArrived(float value) { }

    void Move(float value, float duration, Action<float>? update, Action? end, Action? complete)
    {
        Kill();
        _target = value;
        _ends = end;
        if (!IsValid()) return;
        OnMove(duration);
        _move = Tween.Run(Part, value, duration, v =>
        {
            Part = v;
            update?.Invoke(v);
        }, end: () =>
        {
            _ends?.Invoke();
            if (Part >= 1) complete?.Invoke();
            OnArrived(value);
        }, owner: this);
    }
}
