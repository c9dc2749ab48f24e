/*
 * Offers an unlocked machine and leads into it. ChangeMachineInfo has to come before the accept
 * button is of use, since GoToScene opens the machine stored there.
 */
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>A small window with a machine that has been unlocked, and the way into it.</summary>
public sealed class MachineUnlockPopupDialog : PopupDialog
{
    MachineConfig? slotMachineConfig;

    protected override void Created()
    {
        base.Created();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", GoToScene, repeat: false);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnClose", Close);
    }

    public void ChangeMachineInfo(MachineConfig config)
    {
        slotMachineConfig = config;
        Node.GetBelow<ShowNewMachineCard>()?.ShowMachineCard(config.name);
    }

    public void GoToScene()
    {
        Close();
        // Without a machine the accept button only closes the window: Close has already run, and
        // neither sound nor scene change follows.
        if (slotMachineConfig == null) return;
        AudioEntity.Instance.PlayEnterRoomEffect();
        DialogManagerInstance.OpenSceneExchange(new QMAction().SetOwnerName(Node.Name), null, slotMachineConfig);
    }
}
