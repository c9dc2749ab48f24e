using Engine.Animation;

namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>A dial whose golden wedge, with its middle at the top, is the chance of super free spins.</summary>
public sealed class RizirozOzorIredAzorSelectBonusAnimation : Component
{
    const double FlowTime = 2.3;

    /// <summary>The meter whose lightning flows into the dial.</summary>
    public RizirozOzorIredAzorLightingPanel? lightingPanel;

    [Child("Progress/Text")] Label progressText = null!;
    [Child("Turning/Super")] Image wedge = null!;

    public void OnAddLighting(int lightCount)
    {
        lightingPanel?.OnSubLighting(lightCount, FlowTime);
        Play("waiting");
        Tween.Run(0f, lightCount, FlowTime, now => Show((int)now), ActionCurve.Linear,
            end: () => Play("rest"), owner: this);
    }

    /// <summary>Who doesn't gamble gets the lightning back.</summary>
    public void Refund(int lightCount) => lightingPanel?.OnAddLighting(lightCount);

    public void Play(string trigger) => MonoFun.FindAnimatorSetTrigger(Node, "Progress", trigger);

    public void Show(int percent)
    {
        progressText.Text = $"{percent}%";
        (wedge.FillAmount, wedge.Node.Rotation) = (percent / 100f, percent * 1.8f);
    }
}
