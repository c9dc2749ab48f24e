using Engine.Animation;
using static Themes.Classic.ZevuravUvo7MachineController;

namespace Themes.Classic;

/// <summary>Above the reels: a sign that cheers, and in free spins the gauge of the multiplier.</summary>
public class ZevuravUvo7AwardPanel : PlayAnimatorMono
{
    const float Sweep = 0.3f;

    public MachineController? machineController;

    /// <summary>The sevens that fill the gauge.</summary>
    public float totalLength = 25;

    /// <summary>Of the arrow, in degrees.</summary>
    public float rotateTotal = 180, angularCorrection = 2.7f, startAngle = 90;

    [Child("Sign/Text")] Label sign = null!;
    [Child("Content/Multiplies")] Animator multipliesPanel = null!;
    [Child("Content/Multiplies/Wheel/Stage/Mul")] Label imageMul = null!;
    [Child("Content/Multiplies/Wheel/Stage/FX_Glow")] Animator glow = null!;
    [Child("Content/Multiplies/Wheel/Plate/Progress")] Image imageProgress = null!;
    [Child("Content/Multiplies/Wheel/Arrow")] Node arrow = null!;

    Motion? _sweep;
    float _shown;

    /// <summary>The sevens that have arrived.</summary>
    public int currentValue { get; private set; }

    ZevuravUvo7MachineData Data => (ZevuravUvo7MachineData)machineController!.machineData;

    protected override void Created()
    {
        base.Created();
        Listen<string>(PlayAwardStateType, PlayAnimationByAwardType);
        Listen(FreeSpinGameEnd, FreespinEnd);
    }

    public void PlayAnimationByAwardType(string trigger)
    {
        PlayAnimation(trigger);
        if (trigger == Normal) return;
        sign.Text = trigger switch
        {
            BigReel => "BIG REEL", YouRock => "YOU ROCK!", YouReOnFire => "YOU'RE ON FIRE!", _ => "FREE SPINS",
        };
        AudioEntity.Instance.PlayEffect("win_fire");
    }

    public void PlayMultipliesPanelAnimation(string trigger) => multipliesPanel.Trigger(trigger);

    /// <summary>The gauge comes in empty, and after so long shows where the run begins.</summary>
    public void InitMultipliesPanel(float delayTime)
    {
        Fade.Show(multipliesPanel.Node);
        Show(0);
        this.After(delayTime / 2, () => AudioEntity.Instance.PlayEffect("freespin_stage"));
        this.After(delayTime, () => RefreshWheelStage(true));
    }

    /// <param name="isInit">Shows all that was counted; else one seven more.</param>
    public void RefreshWheelStage(bool isInit) =>
        Show(isInit ? Data.jackpotValue : Math.Min(currentValue + 1, Data.jackpotValue));

    public void RefreshWheelProgress()
    {
        RefreshWheelStage(false);
        glow.Trigger("play");
    }

    public void FreespinEnd() => Fade.Out(multipliesPanel.Node);

    void Show(int sevens)
    {
        currentValue = sevens;
        var text = $"×{(int)Data.GetMultiplerValueByJackpotSymbolCount(sevens)}";
        if (text != imageMul.Text && sevens > 0) PlayMultipliesPanelAnimation("scale");
        imageMul.Text = text;
        _sweep?.Kill();
        _sweep = Tween.Run(_shown, Math.Min(1, sevens / totalLength), Sweep, part =>
        {
            _shown = part;
            // The plate is half of a disc.
            imageProgress.FillAmount = part / 2;
            arrow.Rotation = part <= 0 ? startAngle
                : Math.Min(startAngle - angularCorrection, angularCorrection + startAngle - part * rotateTotal);
        }, owner: this);
    }
}
