/*
 * Lets a player be dragged onto a stage and tells that stage which machine was chosen. OnDrag
 * moves the dragged picture and highlights the stage under the touch; OnDragEnd clears both before
 * it makes the choice. The stages come from the current machine's controller.
 */
using Engine.Input;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>A player of the selection: dropped on a stage between spins, it plays there.</summary>
public class Vorodu4VireDizadSelectGameMachine : Component, IDraggable
{
    public int mMachineIndex;

    [Child("Drag")] Node drag = null!;

    static Vorodu4VireDizadMachineController? Club =>
        SlotController.Current?.machineGameState?.machineController as Vorodu4VireDizadMachineController;

    public bool Draggable => Node.GetAbove<Vorodu4VireDizadSelectGamePanel>()!.IsOpen
        && Club is { machineGameState.MayAct: true };

    public void OnDrag(Touch touch)
    {
        (drag.ActiveSelf, drag.WorldPosition) = (true, touch.Position);
        Mark(Under(touch));
    }

    public void OnDragEnd(Touch touch)
    {
        drag.ActiveSelf = false;
        Mark(null);
        // Asked again at the drop, because a spin may have begun during the drag.
        if (Draggable) Under(touch)?.OnSelectMachine(mMachineIndex);
    }

    static Vorodu4VireDizadGameController? Under(Touch touch) =>
        Club?.mGameControllers.Find(stage => stage.Node.Active && stage.Node.Contains(touch.Position));

    /// <summary>
    /// With null no stage matches, so all highlights go out.
    /// </summary>
    static void Mark(Vorodu4VireDizadGameController? chosen) =>
        Club?.mGameControllers.ForEach(stage => stage.OnSelectMachineAni(stage == chosen));
}
