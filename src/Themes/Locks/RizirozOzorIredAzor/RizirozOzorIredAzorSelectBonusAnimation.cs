using Engine.Animation;

namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>A dial whose golden wedge, with its middle at the top, is the chance of super free spins.</summary>
public sealed class RizirozOzorIredAzorSelectBonusAnimation : Component
{
    [Child("Progress/Text")] Label progressText = null!;
    [Child("Turning/Super")] Image wedge = null!;

    public void OnAddLighting(int lightCount) => Tween.Run(0, lightCount, 2.3, now => Show((int)now), owner: this);

    public void Show(int percent)
    {
        progressText.Text = $"{percent}%";
        (wedge.FillAmount, wedge.Node.Rotation) = (percent / 100f, percent * 1.8f);
    }
}
