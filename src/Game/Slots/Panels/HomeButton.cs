using Engine.Controls;
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The way back to the lobby, between spins.</summary>
public class HomeButton : Component
{
    Button? button;

    protected override void Created()
    {
        button = MonoFun.SetButtonOnClick1(Get<Button>(), OnClick);
        Listen(SlotControllerConstants.BackToLobbyMag, OnBackToLobbyMag);
        Listen(SlotControllerConstants.ActiveButtons, Active);
        Listen(SlotControllerConstants.DisactiveButtons, Disactive);
    }

    void OnClick()
    {
        if (SlotController.Current == null) return;
        var bus = Stage.Bus;
        void Leave() => bus.Send(SlotControllerConstants.BackToLobbyMag);
        if (!LeavingMachine.Taken(Leave)) Leave();
    }

    void OnBackToLobbyMag()
    {
        UserProfile.Instance.Save();
        SceneExchange.ToLobby(Node.Name);
        AudioEntity.Instance.PlayClickEffect();
    }

    void Active() => Switch(true);
    void Disactive() => Switch(false);

    void Switch(bool on) => MachineButtons.Switch(button, on);
}
