/*
 * Replays the inner machine on the data set it is given, then sends the sign's word, changes the
 * sound and closes after Stay seconds. The order is InitUI, InitMachineData, then OnStop as the
 * replay's callback.
 */
using static Themes.Classic.ZevuravUvo7MachineController;

namespace Themes.Classic;

/// <summary>The small machine runs to the multiplier and the number of spins that were drawn.</summary>
public class ZevuravUvo7FreespinStartDialog : MachineDialog
{
    const float Stay = 2.5f;

    public InnerMachineController? freeSpinMachineController;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    public void InitMachineData(DataSwitch dataSwitch)
    {
        if (freeSpinMachineController is not { } small)
        {
            // Without an inner machine OnStop isn't called back, so the dialog must set its own
            // closing timer here.
            this.After(Stay, Close);
            return;
        }
        small.Open(dataSwitch, machineGameState);
        small.Replay(OnStop);
    }

    public override void OnStop()
    {
        Stage.Bus.Send(PlayAwardStateType, YouRock);
        AudioEntity.Instance.PlayEffect("freespin_tr");
        AudioManager.Instance.StopEffectAudio("freespintimesin");
        this.After(Stay, Close);
    }
}
