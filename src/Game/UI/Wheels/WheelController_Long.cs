/*
 * Binds LabelledWheel to long, so changes to behaviour belong in that base.
 */
namespace Game.UI.Wheels;

public class WheelController_Long : LabelledWheel<long>;
