/*
 * Draws the meter as a bar and a percentage. Filling and draining share _filling, so each stops
 * the tween still running before it starts its own; two at once would fight over the bar.
 */
using Engine.Animation;

namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>The meter. It plays "idle", "play" for a bolt, and "full".</summary>
public sealed class RizirozOzorIredAzorLightingPanel : PlayAnimatorMono
{
    [Child("Track/Full")] Image fillAmount = null!;
    [Child("Count")] Label count = null!;

    Motion? _filling;

    public void OnLightInit(int lightCount) => Show(lightCount, 0.01, "idle");
    public void OnAddLighting(int lightCount) => Show(lightCount, 0.3, "play");

    /// <summary>Runs empty, as the dial of the choice fills.</summary>
    public void OnSubLighting(int lightCount, double seconds)
    {
        PlayAnimation(lightCount > 0 ? "full" : "idle");
        _filling?.Kill();
        // Rounds up, so the text reads 0% only once the bar is empty: 12.3 shows as 13%.
        _filling = Tween.Run((float)lightCount, 0, seconds,
            now => (fillAmount.FillAmount, count.Text) = (now / 100, $"{MathF.Ceiling(now)}%"),
            ActionCurve.Linear, end: () => PlayAnimation("idle"), owner: this);
    }

    /// <summary>
    /// The number changes at once while the bar moves on from where it stands. A count of 100 plays
    /// "full" whatever trigger was asked for.
    /// </summary>
    void Show(int lightCount, double seconds, string trigger)
    {
        count.Text = $"{lightCount}%";
        PlayAnimation(lightCount >= RizirozOzorIredAzorMachineData.LightningMaxCount ? "full" : trigger);
        _filling?.Kill();
        _filling = Tween.Run(fillAmount.FillAmount, lightCount / 100f, seconds,
            part => fillAmount.FillAmount = part, owner: this);
    }
}
