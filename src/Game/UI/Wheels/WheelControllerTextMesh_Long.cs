using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

public class WheelControllerTextMesh_Long : WheelController_Long;
