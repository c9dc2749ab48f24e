/*
 * Passes a clip's calls on: one plays "default" on the bonus game's camera, the others broadcast
 * "ChangeBaseState" with true or false.
 */
using Game.Slots.Bonus;

namespace Spare.Machines;

/// <summary>Takes the calls of the view's clips.</summary>
public class BonusGameCameraEvent : Component
{
    public CameraMoveBonusGame? cameraMoveBonusGame;

    public void PlayBonusDefault() => cameraMoveBonusGame?.DoPlay("default");
    public void RightBaseState() => Stage.Bus.Send("ChangeBaseState", true);
    public void RightBaseStateF() => Stage.Bus.Send("ChangeBaseState", false);
}
