using Game.Audio;
using Game.Slots.Bonus;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// Announces the first respin of a run before the reels start; it needs a <see cref="RespinPreRun"/> beside it.
/// </summary>
public class RespinReelsAnimation : ReelsAnimation
{
    /// <summary>Shown for the process's "Duration" before the first respin.</summary>
    public Node? respinFlyObj;

    protected bool lastIsRespin;

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        var respin = State.currentIsRespin;
        if (!respin) PlayNoRespinAnimation(process);
        else if (lastIsRespin) PlayRespiningAnimation(process);
        else PlayFirstRespinAnimation(process);
        if (respin) PlayRespinReverse();
        lastIsRespin = respin;
    }

    /// <summary>A machine with an intro of its own plays that first, then this.</summary>
    protected virtual void PlayFirstRespinAnimation(OnPreRunProcess process)
    {
        Fade.Show(respinFlyObj);
        if (respinFlyObj != null) AudioEntity.Instance.PlayRespin1Effect();
        PlayFirstRespinBeginAnimation();
        this.After(process.Duration, () =>
        {
            process.OnGameEnd();
            PlayEndRespinEndAnimation();
            AudioEntity.Instance.PlayRespin2Effect();
            Fade.Out(respinFlyObj);
        });
    }

    public virtual void PlayRespiningAnimation(OnPreRunProcess onPreRunProcess)
    {
        onPreRunProcess.OnGameEnd();
        AudioEntity.Instance.PlayRespin2Effect();
    }

    public virtual void PlayNoRespinAnimation(OnPreRunProcess onPreRunProcess) => onPreRunProcess.OnGameEnd();

    public override void PlayNormalAwardAnimation()
    {
        if (IsNextRespin()) PlayNextIsRespinAnimation();
        if (IsLastRespin()) PlayFinishRespinAnimation();
        base.PlayNormalAwardAnimation();
    }

    /// <summary>This spin has ended the feature.</summary>
    public virtual bool IsLastRespin() => machineController.machineData.awardProcess.RespinsEnd;

    /// <summary>This spin has won it.</summary>
    public virtual bool IsNextRespin() => machineController.machineData.awardProcess.RespinsBegin;

    // As the first respin's announcement begins, and as it ends.
    public virtual void PlayFirstRespinBeginAnimation() { }
    public virtual void PlayEndRespinEndAnimation() { }

    public virtual void PlayLastIsRespinAnimation() { }

    /// <summary>At the start of every respin.</summary>
    public virtual void PlayRespinReverse() { }

    // Before the win of the spin that starts the feature, and of the one that ends it.
    public virtual void PlayNextIsRespinAnimation() { }
    public virtual void PlayFinishRespinAnimation() { }
}
