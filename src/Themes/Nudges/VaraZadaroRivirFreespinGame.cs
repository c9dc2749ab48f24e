/*
 * Wraps the base class's free spin dialogs so that the machine's panel is switched on as the first
 * one is set up and off after the end dialog's start action.
 */
namespace Themes.Nudges;

/// <summary>Counts the free spins on the machine's own panel instead of the bottom bar.</summary>
public class VaraZadaroRivirFreespinGame : FreespinGame
{
    /// <summary>
    /// Left empty on purpose, so that the base class's enter message isn't sent.
    /// </summary>
    public override void SendEnterGameMsg() { }

    public override void showFirstWinFreespin(Action<Component>? initCallback,
        GameCallback? endCallback) => base.showFirstWinFreespin(_ =>
    {
        Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, true);
        State.RefreshFreespinTimes();
    }, endCallback);

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) =>
        base.ShowFreespinEndDialog(changeUI, changeState, () =>
        {
            startAction();
            Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, false);
        });
}
