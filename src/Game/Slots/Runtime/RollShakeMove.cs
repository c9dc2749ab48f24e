/*
 * Entering puts the cells on their places and notes the time; each Updata turns the time since
 * then into a sine phase and shifts the cells by it. Past SIX_PI they are placed and sorted once
 * more, and SetState is called.
 */
namespace Game.Slots.Runtime;

/// <summary>The reel stops dead and trembles three times, each weaker.</summary>
public class RollShakeMove(ReelStateManager manager) : BaseReelState(manager)
{
    public const float TWO_PI = 6.2831855f, FOUR_PI = 12.566371f, SIX_PI = 18.849556f;
    const float Frequency = 90;

    static readonly float[] m_Distance_Array = [0.025f, 0.015f, 0.005f, 0];

    protected float amplitudeCoefficient = 1, shakeDistance = 0.01f;
    double shakeStartTime;

    public override void OnEnterState()
    {
        shakeStartTime = Stage.Current.Clock.Time;
        amplitudeCoefficient = gameConfigs.amplitudeCoefficient;
        baseReel.PlayReelEndSound();
        baseReel.PlaySmartEffect();
        foreach (var cell in baseReel.Elements) baseReel.SetPosition(cell);
    }

    public override void Updata(float deltaTime)
    {
        var phase = (float)((Stage.Current.Clock.Time - shakeStartTime) * Frequency);
        if (phase > SIX_PI)
        {
            foreach (var cell in baseReel.Elements) baseReel.SetPosition(cell);
            baseReel.SortElements();
            SetState();
            return;
        }
        // The distance changes only at multiples of pi, where the sine is zero, so the cells don't
        // jump. Up to 4 pi, about 0.14 s at 90 radians a second, they swing; the last 2 pi use 0.
        shakeDistance = m_Distance_Array[phase <= MathF.PI ? 0 : phase <= TWO_PI ? 1 : phase <= FOUR_PI ? 2 : 3];
        var shift = MathF.Sin(phase) * shakeDistance * amplitudeCoefficient;
        foreach (var cell in baseReel.Elements)
        {
            baseReel.GetCurrentElementPos(cell);
            baseReel.ChangePositionOnly(cell, shift);
        }
    }
}
