/*
 * Shows a coin prize that is already settled. Play queues the whole show as steps and then starts
 * it: the amount climbs, the inner reel spins until it reports that it is done, its multiplier
 * flies over, and the dialog closes. Gone empties the queue, so that no step is left to run on a
 * closed dialog.
 */
using Engine.Animation;

namespace Themes.Wheels.ZivizIzidava;

/// <summary>Counts the coin prize up in steps; then its one reel spins, and multiplies it.</summary>
public class ZivizIzidavaBonusReelsDialog : UIDialog
{
    [Child("Animation/ContentPanel/Prize")] Animator prize = null!;
    [Child("Animation/ContentPanel/Prize/Text")] IncreaseText mText = null!;
    [Child("Animation/ContentPanel/Prize/FlyPanel/Text")] Label flying = null!;

    readonly ActionSequence _steps = new();

    public void Play(DataSwitch reel, int mBonusCount, long mBonusCoins, long mFeatureCoins)
    {
        bResponseBackButton = false;
        var (machine, sounds) = (Node.GetBelow<InnerMachineController>()!, AudioEntity.Instance);
        machine.Open(reel);
        mText.SetTo(0, 0);
        _steps.Step(1);
        foreach (var step in Enumerable.Range(1, mBonusCount))
            _steps.Step(1.5f, () =>
            {
                sounds.PlayEffect($"FeatureAddCoins{step}");
                // The division drops the remainder, so the last step writes the full amount: 100
                // in 3 steps shows 33, 66, 100.
                mText.SetTo(step == mBonusCount ? mBonusCoins : step * (mBonusCoins / mBonusCount), 1);
            });
        _steps.StepUntil(done =>
        {
            sounds.PlayEffect("FeatureSpin");
            prize.Trigger("spin");
            machine.Replay(done);
        });
        _steps.Step(1, () =>
        {
            sounds.PlayEffect("FeatureStop");
            prize.Trigger("win");
        });
        _steps.Step(0.4f, () =>
        {
            sounds.PlayEffect("FeatureFly");
            flying.Text = $"x{reel.machineData.GetResultSymbolInfo(0, 0)?.Mutipler ?? 1}";
            prize.Trigger("play");
        });
        // At ×1 the sum is unchanged, and there is nothing more to count.
        if (mFeatureCoins > mBonusCoins)
            _steps.Step(2.5f, () =>
            {
                sounds.PlayEffect("FeatureAddCoins");
                mText.SetTo(mFeatureCoins, 2);
            });
        _steps.Step(0.8f, null, Close);
        _steps.Play();
    }

    protected override void Gone()
    {
        _steps.RemoveAll();
        base.Gone();
    }
}
