/*
 * Shows and hides the rewind nodes through four bus messages, which Created binds to their
 * handlers. The reel hooks send the same messages instead of touching the nodes, so a message from
 * elsewhere has the same effect. A won rewind shows the trigger node after the award; the next run
 * hides it and, if it is a respin, shows the rewind nodes until the normal award animation.
 */
namespace Themes.Nudges;

/// <summary>
/// Owl O’Clock: shows that a rewind is won, and then that it runs. Others may say so too, by these messages.
/// </summary>
public class DurizovidArudedExtraAnimation : ReelsAnimation
{
    /// <summary>
    /// Senders and listeners meet by these exact strings, so their spelling must stay the same on
    /// both sides.
    /// </summary>
    public const string PlayRewind = "playRewwindAniamtion", StopRewind = "stopRewwindAniamtion",
        PlayTrigger = "playTriggerRewwindAniamtion", StopTrigger = "stopTriggerRewwindAniamtion";

    public Node? rewindAnimation, rewindAnimation2, triggerRewindAnimation;

    protected override void Created()
    {
        base.Created();
        Listen(PlayRewind, () => Show(true, rewindAnimation, rewindAnimation2));
        Listen(StopRewind, () => Show(false, rewindAnimation, rewindAnimation2));
        Listen(PlayTrigger, () => Show(true, triggerRewindAnimation));
        Listen(StopTrigger, () => Show(false, triggerRewindAnimation));
    }

    public override void CheckSetReelsRunRespin()
    {
        Stage.Bus.Send(StopTrigger);
        if (State.currentIsRespin) Stage.Bus.Send(PlayRewind);
    }

    public override void PlayNormalAwardAnimation()
    {
        Stage.Bus.Send(StopRewind);
        base.PlayNormalAwardAnimation();
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        // Both branches end the process: at once without a rewind, after its Duration with one.
        if (!machineController.machineData.awardProcess.trs)
        {
            process.OnGameEnd();
            return;
        }
        Stage.Bus.Send(PlayTrigger);
        AudioManager.Instance.PlayEffectAudio("rewind");
        this.After(process.Duration, process.OnGameEnd);
    }

    static void Show(bool shown, params ReadOnlySpan<Node?> nodes)
    {
        foreach (var node in nodes)
        {
            if (shown) Fade.Show(node);
            else Fade.Out(node);
        }
    }
}
