using Engine.Graphics;

namespace Game.UI.Wheels;

/// <summary>Writes a wedge's label in the owner's own form.</summary>
public delegate void ChangeTextDelegate(Label label, double value);

public class WheelController : LabelledWheel<int>;
