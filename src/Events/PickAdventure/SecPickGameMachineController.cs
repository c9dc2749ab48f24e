using Game.Slots.Respins;

namespace Events.PickAdventure;

/// <summary>
/// The grid of the adventure's respins. It leaves alone the machine that may stand behind its dialog.
/// </summary>
public sealed class SecPickGameMachineController : LockIndepRepinController
{
    public override void StartAutoFreespin() => this.After(1, () => StartRun());
    public override void TriggerMachineStatusSettlement() { }
    public override bool DisActiveButtons() => false;
    public override bool CreateOneSpinMachineData() => false;
    public override void PlayStartSounds() => AudioEntity.Instance.PlayEffect("Respin");

    protected override void TellHeld() { }
}
