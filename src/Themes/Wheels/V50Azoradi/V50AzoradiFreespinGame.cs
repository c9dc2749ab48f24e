/*
 * Runs the free spins that the wheel has won, with the machine's own counter and lights.
 * OnEnterGame sends the counter the spins left; at the end the jackpots are lent to the total for
 * the dialog and taken back afterwards.
 */
using Engine.Animation;

namespace Themes.Wheels.V50Azoradi;

/// <summary>Its last dialog counts the wheel's jackpots in.</summary>
public class V50AzoradiFreespinGame : AnnouncedFreespinGame
{
    public Node? FreespinLight;
    public Animator? mTopPanel;

    /// <summary>The machine has a counter of its own.</summary>
    public override void SendEnterGameMsg() =>
        Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, true);

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        Sounds.PlayEffect("FreespinIn");
        Fade.In(FreespinLight);
        Stage.Bus.Send(V50AzoradiFreespinPanel.OnFreespinTimesStartMsg, State.leftFreespinTime);
    }

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction)
    {
        this.After(Pause, () =>
        {
            Fade.Out(FreespinLight);
            MonoFun.PlayAnimation(mTopPanel, "base");
        });
        // Rounded once and kept, so exactly what is added here is taken off later. With 300 from
        // the spins and 500 from jackpots, the dialog starts from 800 and v then returns to 300.
        var jackpots = (long)Math.Round(machineController.machineData.GetBonusGameWin());
        awardInfo.v += jackpots;
        base.ShowFreespinEndDialog(changeUI, () =>
        {
            // They have had their own celebration.
            awardInfo.v -= jackpots;
            // Corrected before changeState runs, so that it sees the sums without the jackpots.
            State.CountedCoins -= jackpots;
            changeState();
        }, startAction);
    }
}
