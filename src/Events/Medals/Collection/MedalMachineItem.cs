/*
 * Shows one machine's medal progress and whether the machine can be entered. SetItemData stores
 * the medal, and Config looks up the machine by that name on each use, so a tap acts on the state
 * at that moment, not the one drawn.
 */
using Game.Lobby;
using Game.Slots.Data;

namespace Events.Medals.Collection;

/// <summary>One machine of the collection; a tap leads into it.</summary>
public sealed class MedalMachineItem : Component
{
    MachineMedal mMachineMedal = new("");

    MachineConfig? Config => DataConfigManager.GetInstance().GetSlotMachineConfigByName(mMachineMedal.name);

    protected override void Created() => Node.OnTap("", OnTap);

    public void SetItemData(MachineMedal machineMedal)
    {
        mMachineMedal = machineMedal;
        var art = MachineArt.Of(machineMedal.name);
        Node.Get<Image>("Plate")!.Palette = art.Palette;
        Node.Get<MedalIcon>("MachineIcon")!.Show(machineMedal);
        Node.Write("Name", art.Title);
        Node.Write("Text", machineMedal.GetMedalProgressText());
        Node.Get<Slider>("Slider")!.Part = machineMedal.GetMedalProgress();
        Node.Switch("UnLockPanel", Config?.currentState == MachineState.NeedUnlock);
        Node.Switch("UpdatePanel", Config?.currentState == MachineState.Update);
        // Written in every state; only the switch above decides whether it is seen.
        Node.Write("UnLockPanel/Text", $"UNLOCK {Config?.requiredLevel} LEVEL");
    }

    void OnTap()
    {
        if (Config?.currentState == MachineState.Update) QMCross.Update();
        // A machine that needs an update also stops here, after the update was started; so does
        // one without a config.
        if (Config?.currentState is not (MachineState.Ready or MachineState.NeedDownload or MachineState.Downloading))
            return;
        // For the machine already open, a tap only closes the profile.
        if (mMachineMedal.name != MedalManager.Machine)
            new EnterMachine(new() { ["MachineConfigName"] = mMachineMedal.name }, null,
                "MachineConfigName").doAction();
        Stage.Bus.Send(PropItemBase.PersonalDialogClose);
    }
}
