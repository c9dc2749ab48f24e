namespace Game.Slots.Runtime;

// These move a reel that has stopped. Whoever wants one makes it and gives it to the reel's state manager. Distances
// are in half cells; the display grids of the award process supply the entering symbols.

/// <summary>Shakes a reel in place, growing stronger and weaker again.</summary>
public class ReelShakeRepeat : BaseReelState
{
    public sealed class StepInfo
    {
        public bool isSlowStop, isUp;
        public float amplitudeCoefficient = 1, coefficient = 30, offset = 0.01f, offsetCoefficient;

        /// <summary>Seconds, from 1 to below 5.</summary>
        public float endTime = 2;

        public Action? endCallback;
    }

    // a (x + b)² + c, for lengths of 1 to 4 seconds: from 1 up and back to 1.
    static readonly float[][] _funcFx = [[-2, -0.5f, 1.5f], [-1, -1, 2], [-4 / 9f, -1.5f, 2], [-0.5f, -2, 3]];

    readonly StepInfo stepInfo;
    double shakeStartTime;

    public ReelShakeRepeat(ReelStateManager manager, StepInfo stepInfo) : base(manager)
    {
        this.stepInfo = stepInfo;
        Init();
    }

    public void Init()
    {
        shakeStartTime = Stage.Current.Clock.Time;
        Settle();
    }

    public override void Updata(float deltaTime)
    {
        float t = (float)(Stage.Current.Clock.Time - shakeStartTime), end = stepInfo.endTime;
        if (t >= end)
        {
            SetState();
            Settle();
            stepInfo.endCallback?.Invoke();
            return;
        }
        var curve = _funcFx[Math.Clamp((int)end - 1, 0, _funcFx.Length - 1)];
        var x = (stepInfo.isSlowStop ? t / 2 : t) + curve[1];
        var frequency = (int)(stepInfo.coefficient * (curve[0] * x * x + curve[2])) * MathF.PI;
        var strength = stepInfo.isSlowStop && t >= end / 2 ? 0.024f : 0.025f;
        var shift = stepInfo.offsetCoefficient * stepInfo.offset * MathF.Sin(MathF.PI * t / end) * (stepInfo.isUp
            ? 1 : -1)
            + MathF.Sin(t * frequency) * strength * stepInfo.amplitudeCoefficient;
        foreach (var cell in baseReel.Elements) SetPosition_Shake(cell, shift);
    }

    public virtual void SetPosition_Shake(BaseSymbolElement element, float offset)
    {
        baseReel.GetCurrentElementPos(element);
        baseReel.ChangePositionOnly(element, offset);
    }

    void Settle()
    {
        foreach (var cell in baseReel.Elements) baseReel.GetCurrentElementPos(cell);
    }
}
