namespace Game.UI;

/// <summary>Holds the delayed calls of its object: those that have not fired when it is destroyed never do.</summary>
public sealed class DelayActionMono : Component
{
    readonly List<DelayAction> _waiting = [];

    public void AddDelayAction(float delayTime, Action? initCallback, Action? callback)
    {
        var timer = new DelayAction(delayTime, initCallback, null);
        timer.PlayCallBack.AddCompleteMethod(() =>
        {
            _waiting.Remove(timer);
            callback?.Invoke();
        });
        _waiting.Add(timer);
        timer.Play();
    }

    protected override void Gone()
    {
        foreach (var timer in _waiting) timer.Kill();
        _waiting.Clear();
    }
}
