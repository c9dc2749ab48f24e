/*
 * Switches the twist effect and the tickets together through SetTwistParaActive: on shortly after
 * the first win is shown, off after the end dialog is called for.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>The twister bends the drums and unrolls the tickets for as long as its free spins last.</summary>
public class Zedid10U5R3I2VFreespinGame : FreespinGame
{
    const float Delay = 0.5f;

    public Animator? tickets;

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        this.After(Delay, () => SetTwistParaActive(true));
        base.showFirstWinFreespin(endCallback);
    }

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction)
    {
        // Counts from this call, so the twist lasts through Pause and half a second more.
        this.After(Pause + Delay, () => SetTwistParaActive(false));
        base.ShowFreespinEndDialog(changeUI, changeState, startAction);
    }

    public void SetTwistParaActive(bool flag)
    {
        // Just the first twist entry is switched; without one the tickets still move.
        if (machineController.gameConfigs.twistPara is [var twist, ..]) twist.ActivateTwistEffect = flag;
        tickets?.Trigger(flag ? "unroll" : "rollUp");
    }
}
