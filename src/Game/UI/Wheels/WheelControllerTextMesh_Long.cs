/*
 * Adds no members of its own to WheelController_Long.
 */
namespace Game.UI.Wheels;

public class WheelControllerTextMesh_Long : WheelController_Long;
