/*
 * A click opens the paytable dialog for the current machine; without a living machine it returns
 * before the sound, so nothing is heard or opened.
 */
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Opens what the machine pays.</summary>
public class PaytableButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        OnClick(() =>
        {
            if (SlotController.Current?.machineGameState?.machineController.Living() is not { } machine) return;
            AudioEntity.Instance.PlayClickEffect();
            MachineDialogs.Open(machine, nameof(PaytableDialog), this, null, null);
        });
    }
}
