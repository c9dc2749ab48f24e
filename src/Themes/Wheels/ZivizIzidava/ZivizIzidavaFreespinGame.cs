namespace Themes.Wheels.ZivizIzidava;

/// <summary>Free spins without dialogs: a panel tells their multiplier.</summary>
public class ZivizIzidavaFreespinGame : AnnouncedFreespinGame
{
    /// <summary>The panel counts them too, in place of the bottom bar.</summary>
    public override void SendEnterGameMsg()
    {
        Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, true);
        SendMultiplier();
    }

    // A door chosen during the free spins sets the multiplier of all that are left.
    public override void showNextWinFreespin(GameCallback? endCallback)
    {
        SendMultiplier();
        base.showNextWinFreespin(endCallback);
    }

    void SendMultiplier() => Stage.Bus.Send(ZivizIzidavaFreespinPanel.OnFreespinMultiplierMsg,
        ((ZivizIzidavaBonusData)machineController.machineData.bonusGameData!).GetFreespinM());

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) =>
        this.After(Pause, () =>
        {
            Stage.Bus.Send(SlotControllerConstants.OnBottomButtonActive, true);
            Sounds.StopAllAudio();
            startAction();
            changeUI();
            changeState();
        });
}
