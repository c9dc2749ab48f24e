using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

/// <summary>A wheel on which some wedges are marked.</summary>
public class WheelController_Flag : PrizeWheel<int>
{
    Action<Label, double, bool>? _changeText;

    /// <param name="ChangeText">Gets the label, the value and the mark.</param>
    public virtual void SetWheelData(RandomStrip<int> randomStrip, float m = 1,
        Action<Label, double, bool>? ChangeText = null)
    {
        _changeText = ChangeText;
        SetTable(randomStrip, m);
    }

    protected override void Write(int index) =>
        ChangeUIInfo(index, wheelElements!.GetValue(index), wheelElements.GetFlag(index));

    public void ChangeUIInfo(int index, double value, bool f)
    {
        if (_changeText == null) ChangeUIInfo(index, value);
        else if (Text(index) is { } label) _changeText(label, value, f);
    }
}
