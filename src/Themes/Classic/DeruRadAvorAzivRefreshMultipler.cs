using Engine.Animation;

namespace Themes.Classic;

/// <summary>A flash behind which the multiplier changes.</summary>
public class DeruRadAvorAzivRefreshMultipler : Component
{
    Action? mRefreshCallBack;

    public void PlayRefreshAnimation(Action onRefresh)
    {
        mRefreshCallBack = onRefresh;
        Get<Animator>()?.Trigger("play");
    }

    /// <summary>Called by its clip when the flash is brightest.</summary>
    public void OnRefresh() => mRefreshCallBack?.Invoke();
}
