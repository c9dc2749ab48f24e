using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

public class WheelController_Long : LabelledWheel<long>;
