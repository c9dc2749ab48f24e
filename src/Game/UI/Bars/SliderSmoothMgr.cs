using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;

namespace Game.UI.Bars;

/// <summary>Moves a slider smoothly, with a shine on its filling meanwhile.</summary>
public class SliderSmoothMgr : SmoothBar
{
    public Slider? mSlider;

    /// <summary>Lies on the filling, clear when at rest.</summary>
    public Image? FillShine;

    /// <summary>Shown while the bar is empty, gone once it is full.</summary>
    public List<Particles> myParticleList = [];

    Animator? _animator;

    protected override float Part { get => mSlider!.Part; set => mSlider!.Part = value; }

    public override bool IsValid()
    {
        if (!mSlider.Exists()) mSlider = Get<Slider>();
        return mSlider.Exists();
    }

    public void PlayAnimation(string aniTrigger) => MonoFun.PlayAnimation(_animator ??= Get<Animator>(), aniTrigger);

    protected override void Created()
    {
        FillShine ??= Node.Get<Image>("FillArea/Fill/Shine");
        if (FillShine.Exists()) FillShine.Alpha = 0;
    }

    protected override void OnMove(float duration)
    {
        if (FillShine.Exists())
            Tween.Run(0f, 2f, duration * 2, v => FillShine.Alpha = v <= 1 ? v : 2 - v, ActionCurve.Linear,
                owner: FillShine);
    }

    protected override void OnArrived(float value)
    {
        if (value is > 0 and < 1) return;
        foreach (var effect in myParticleList)
            if (effect.Exists()) effect.Node.ActiveSelf = value <= 0;
    }
}
