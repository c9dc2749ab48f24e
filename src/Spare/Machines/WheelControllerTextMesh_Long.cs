/*
 * Adds nothing to its base but a type name of its own.
 */
using Game.UI.Wheels;

namespace Spare.Machines;

public class WheelControllerTextMesh_Long : WheelController_Long;
