using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>
/// A machine's card within a dialog, only to be looked at: the newest machine's, unless it is told another.
/// </summary>
public sealed class ShowNewMachineCard : Component
{
    [Child("Card")] MachineCardArt art = null!;

    protected override void Started()
    {
        if (!art.Node.ActiveSelf) ShowMachineCard(NewMachineManager.Instance.machineName);
    }

    public void ShowMachineCard(string name)
    {
        if (DataConfigManager.GetInstance().GetSlotMachineConfigByName(name) == null) return;
        art.Node.ActiveSelf = true;
        var machine = MachineArt.Of(name);
        art.Show(machine);
        MonoFun.FindTextAndSetText(art.Node, "Feature/Text", machine.Line);
    }
}
