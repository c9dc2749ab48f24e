/*
 * Delays the reels of a respin until its announcement has had its time, and holds symbols as the
 * reels stop. ReelsStartRun and the reels animation share RespinPause, so the two stay in step.
 */
using Engine.Animation;

namespace Themes.Wheels.Offers;

/// <summary>A charm locks as its reel stops, and each respin is announced.</summary>
public class R10OzivIvivMachineController : SymbolLockMachineController
{


    public override void ReelsStartRun()
    {
        if (!machineGameState.currentIsRespin)
        {
            base.ReelsStartRun();
            return;
        }
        (reelsAnimation as R10OzivIvivReelsAnimation)?.EnterRespin();
        this.After(R10OzivIvivReelsAnimation.RespinPause, base.ReelsStartRun);
    }

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        base.OnReelStopEffect(baseReel);
        var reel = baseReel.IndexOfDisplay;
        // A reel without an entry in nwl has nothing to lock, so there is no sound either.
        if (!Process.nwl.TryGetValue($"{reel}", out var rows)) return;
        AudioEntity.Instance.PlayEffect("lock2");
        foreach (var row in rows)
            if (FixedReels[reel].Hold(row, Process.getCurrentDisplaySymbols()![reel][row]) is { Node: var cell })
                Tween.Run(1.3f, 1f, 0.3f, size => cell.Scale = new(size), ActionCurve.EaseOutQuad, owner: this);
    }

    /// <summary>
    /// A won spin waits for TileAnimationDuration before the respin, any other for 1.
    /// </summary>
    public override void StartAutoFreespin() => machineGameState.Continue(
        machineData.awardResult.isAwarded() ? gameConfigs.TileAnimationDuration : 1, machineGameState.Respin);
}
