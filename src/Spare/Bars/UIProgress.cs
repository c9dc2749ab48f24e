using Engine.Animation;

namespace Spare.Bars;

/// <summary>A bar that follows its value at an even speed.</summary>
public sealed class UIProgress : Component
{
    public float Total = 100;

    /// <summary>Units a second.</summary>
    public float Speed = 100;

    public Image? FrontImage;

    /// <summary>Rides on the end of the filling.</summary>
    public Node? HeadImage;

    /// <summary>Plays "state1" while the bar moves and "state0" when it has arrived.</summary>
    public Animator? hightLightAnimator;

    public float Current { get; private set; }

    /// <summary>What shows now.</summary>
    public float RealCurrent { get; private set; }

    public void SetTotal(float newValue) => Total = newValue;
    public void SetCurrent(float newValue) => Current = newValue;

    public void SetCurrentIncreaseFromZero(float newValue) => (RealCurrent, Current) = (0, newValue);

    protected override void Update()
    {
        if (RealCurrent == Current) return;
        var step = Speed * Clock.Step;
        RealCurrent = RealCurrent < Current
            ? Math.Min(RealCurrent + step, Current) : Math.Max(RealCurrent - step, Current);
        var part = RealCurrent / (Total == 0 ? 100 : Total);
        if (FrontImage.Exists()) (FrontImage.Fill, FrontImage.FillAmount) = (FillKind.Horizontal, part);
        if (HeadImage.Exists())
        {
            var width = HeadImage.AnchorMax.X - HeadImage.AnchorMin.X;
            HeadImage.SetAnchors(HeadImage.AnchorMin with { X = part - width }, HeadImage.AnchorMax with { X = part });
        }
        if (hightLightAnimator.Exists()) hightLightAnimator.SetInteger("state", RealCurrent == Current ? 0 : 1);
    }
}
