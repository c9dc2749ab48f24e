/*
 * When the reels have run, sends each jackpot symbol flying to the target node, and each landing
 * plays the effect and refreshes the jackpot texts. The sequence that calls process.OnGameEnd is
 * timed by itself and does not count the landings.
 */
using Engine.Animation;

namespace Themes.Progress.VuzurevoVavoviri;

/// <summary>Jackpot symbols fly into the bowl of the top-up.</summary>
public sealed class VuzurevoVavoviriReelsAnimation : ReelsAnimation
{
    public CommonFsmMove mCommonBezierPathFly = null!;
    public Node flyTarget = null!;
    public Animator? mJackpotFx;

    public void PlayJackpotAnimation() => mJackpotFx?.Trigger("hit");

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        var jackpots = Get<OnJackpotProcess>()!;
        var cells = jackpots.GetJackpotEnable(0) ? machineController.GetElementByTag(ItemManager.IS_JACKPOT) : [];
        if (cells.Count > 0) Shows.Sound("wild");
        foreach (var cell in cells)
            mCommonBezierPathFly.Fly(cell.Node, flyTarget, () =>
            {
                Shows.Sound("wildup");
                PlayJackpotAnimation();
                jackpots.SetJackpotText();
            });
        postRunAnimationAction.RemoveAll();
        // A big or mega win with symbols in flight puts the end off by 1.6; otherwise the step
        // lasts 0, whether or not symbols fly.
        var waits = cells.Count > 0 && (State.isBigwin || State.isMegawin);
        postRunAnimationAction.Step(waits ? 1.6f : 0, null, process.OnGameEnd);
        postRunAnimationAction.Play();
    }
}
