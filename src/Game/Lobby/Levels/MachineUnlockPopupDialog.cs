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
        MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept", GoToScene, repeat: false);
        MonoFun.FindButtonAndSetOnClick(Node, "BtnClose", Close);
    }

    public void ChangeMachineInfo(MachineConfig config)
    {
        slotMachineConfig = config;
        Node.GetBelow<MachineIcon>()?.Init(config.name);
        MonoFun.FindTextAndSetText(Node, "Name", MachineArt.Of(config.name).Title);
    }

    public void GoToScene()
    {
        Close();
        if (slotMachineConfig == null) return;
        AudioEntity.Instance.PlayEnterRoomEffect();
        DialogManagerInstance.OpenSceneExchange(new QMAction().SetOwnerName(Node.Name), null, slotMachineConfig);
    }
}
