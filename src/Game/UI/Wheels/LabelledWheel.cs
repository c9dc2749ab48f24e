/*
 * Lets a delegate from the owner replace the wheel's usual number format on the wedges.
 */
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

/// <summary>A wheel whose owner may write the labels.</summary>
public abstract class LabelledWheel<T> : PrizeWheel<T> where T : struct
{
    ChangeTextDelegate? _changeText;

    public virtual void SetWheelData(RandomStrip<T> randomStrip, double m = 1, ChangeTextDelegate? ChangeText = null)
    {
        // Must come before SetTable, which writes the labels at once through WriteOwn.
        _changeText = ChangeText;
        SetTable(randomStrip, m);
    }

    protected override bool WriteOwn(Label label, double value)
    {
        _changeText?.Invoke(label, value);
        // True keeps ChangeUIInfo from overwriting the label.
        return _changeText != null;
    }
}
