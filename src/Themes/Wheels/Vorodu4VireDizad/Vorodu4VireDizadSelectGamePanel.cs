/*
 * Opens and closes the row of players through a toggle, whose change plays the matching animation.
 * Messages about the slot's buttons decide whether it can be used.
 */
using Engine.Animation;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>The players to drag onto the stages. It closes while the machines spin.</summary>
public class Vorodu4VireDizadSelectGamePanel : Component
{
    [Child("SelectToggle")] Toggle mToggle = null!;
    [Child("Players")] Animator players = null!;

    public bool IsOpen => mToggle.IsOn;

    protected override void Created()
    {
        mToggle.Changed.Add(open => players.Trigger(open ? "in" : "out"));
        Listen(SlotControllerConstants.ActiveButtons, Refresh);
        Listen(SlotControllerConstants.DisactiveButtons, Refresh);

        void Refresh() => SetToggleEnabled(SlotController.MayAct);
    }

    public void SetToggleEnabled(bool enable)
    {
        mToggle.Interactable = enable;
        // Closing also makes IsOpen false, which stops the players from being dragged.
        if (!enable) mToggle.IsOn = false;
    }
}
