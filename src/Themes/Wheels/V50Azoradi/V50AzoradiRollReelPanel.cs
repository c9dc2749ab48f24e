/*
 * Holds back the stop of drum 3 while the machine data has a nudge. ReelAnimationEnd then hands
 * over to RunUpDown, which shakes the node, rolls the drum and only afterwards lets the base
 * report the stop.
 */
using Engine.Animation;

namespace Themes.Wheels.V50Azoradi;

/// <summary>The dial shakes and takes its nudge before it reports its stop.</summary>
public class V50AzoradiRollReelPanel : RollReelPanel
{
    const float ShakeTime = 2, Shake = 10;

    public override void ReelAnimationEnd()
    {
        if (IndexOfDisplay == V50AzoradiMachineData.Dial && Data is V50AzoradiMachineData { offsets: [var offset] })
            RunUpDown(offset);
        else base.ReelAnimationEnd();
    }

    void RunUpDown(int offset)
    {
        var (machine, rest) = (machineController as V50AzoradiMachineController, Node.LocalPosition);
        machine?.OnRunUpDownStart();
        AudioEntity.Instance.PlayEffect("FreespinRandom");
        var step = new RollMoveRepeat.StepInfo
        {
            isReverse = offset > 0, v = 4, moveSymbolNumber = Math.Abs(offset),
            // The cells find their rows only when the move has ended.
            onEnd = () => this.After(0.1, () =>
            {
                machine?.OnRunUpDownEnd();
                // This must be the base's method: the override would find offsets still filled and
                // nudge again.
                base.ReelAnimationEnd();
            }),
        };
        // left falls from 1 to 0, so the swing fades and ends exactly at rest; at 0.75 the node is
        // 10 × 0.75 × 1 = 7.5 off.
        Tween.Run(1f, 0f, ShakeTime,
            left => Node.LocalPosition = rest with { Y = rest.Y + Shake * left * MathF.Sin(left * 3 * MathF.Tau) },
            ActionCurve.Linear, end: () => reelStateManager.currentState = new RollMoveRepeat(reelStateManager, [step]),
            owner: this);
    }
}
