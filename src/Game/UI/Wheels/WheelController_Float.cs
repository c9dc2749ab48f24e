using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

public class WheelController_Float : LabelledWheel<float>;
