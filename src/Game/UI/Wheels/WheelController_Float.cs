/*
 * Closes LabelledWheel over float and adds no members; its behaviour is inherited.
 */
namespace Game.UI.Wheels;

public class WheelController_Float : LabelledWheel<float>;
