/*
 * Takes the player back to the lobby. A tap first asks LeavingMachine whether an event wants its
 * screen shown; either way, leaving happens by the BackToLobbyMag message, which this button also
 * answers when others send it.
 */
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
        Listen(SlotControllerConstants.ActiveButtons, Refresh);
        Listen(SlotControllerConstants.DisactiveButtons, Refresh);
    }

    void OnClick()
    {
        if (SlotController.Current == null || !SlotController.MayAct) return;
        // Kept for Leave, which an event's screen may run later, when another stage could be
        // current.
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

    void Refresh() => MachineButtons.Switch(button, SlotController.MayAct);
}
