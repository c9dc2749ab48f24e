namespace Spare.Effects;

/// <summary>An effect that goes back to its pool by itself.</summary>
public sealed class PoolObject : Component
{
    /// <summary>Seconds that it shows.</summary>
    [Set] public float duration;

    [KeepOut] public Action? initCallback, recycleCallback;

    public void Init()
    {
        initCallback?.Invoke();
        new DelayAction(duration, null, Recycle).Play();
    }

    public void Recycle() => recycleCallback?.Invoke();
}
