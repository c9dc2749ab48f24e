namespace Game.UI;

/// <summary>A component with delayed calls that die with its object.</summary>
public abstract class AddDelayActionMono : Component
{
    public void AddDelayAction(float delayTime, Action? callback) => AddDelayAction(delayTime, null, callback);

    public void AddDelayAction(float delayTime, Action? initCallback, Action? callback) =>
        Node.GetOrAdd<DelayActionMono>().AddDelayAction(delayTime, initCallback, callback);
}
