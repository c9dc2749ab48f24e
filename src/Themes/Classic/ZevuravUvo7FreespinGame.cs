/*
 * Leads into and out of free spins. A first win goes through the base's dialog, with one callback
 * that hands the dialog its drawn data and one that then resets the sign and starts the gauge. A
 * further win only refreshes the gauge. The sign is told over the bus, while the gauge is reached
 * directly through the controller's award panel, which may be null.
 */
using Engine.Animation;
using static Themes.Classic.ZevuravUvo7MachineController;

namespace Themes.Classic;

/// <summary>Its free spins begin with the small machine, and then with the gauge.</summary>
public class ZevuravUvo7FreespinGame : FreespinGame
{
    const float GaugeTime = 4;

    /// <summary>Glows while they run.</summary>
    public Animator? FreeSpinAnimation;

    protected override string StartDialog => nameof(ZevuravUvo7FreespinStartDialog);

    ZevuravUvo7AwardPanel? Panel => ((ZevuravUvo7MachineController)machineController).awardPanel;

    public override void showFirstWinFreespin(GameCallback? endCallback) => showFirstWinFreespin(dialog =>
    {
        Sounds.PlayEffect("freespintimesin");
        (dialog as ZevuravUvo7FreespinStartDialog)
            ?.InitMachineData(((ZevuravUvo7MachineData)machineController.machineData).freespinTimesDataSwitch);
        Stage.Bus.Send(PlayAwardStateType, BigReel);
    }, () =>
    {
        Stage.Bus.Send(PlayAwardStateType, Normal);
        Panel?.InitMultipliesPanel(GaugeTime);
        FreeSpinAnimation?.Trigger("FSIdle");
        // GaugeTime also goes to the panel above, so the spins go on only when the gauge has had
        // its four seconds.
        this.After(GaugeTime, () => endCallback?.Invoke());
    });

    // More spins set the gauge anew.
    public override void showNextWinFreespin(GameCallback? endCallback) => base.showNextWinFreespin(() =>
    {
        Stage.Bus.Send(PlayAwardStateType, Normal);
        Panel?.RefreshWheelStage(true);
        endCallback?.Invoke();
    });

    public override void OnFreespinEndDialogClose()
    {
        base.OnFreespinEndDialogClose();
        Stage.Bus.Send(FreeSpinGameEnd);
        FreeSpinAnimation?.Trigger(Normal);
    }
}
