using Engine.Graphics;
using Game.Slots.Data;
using Game.UI.Wheels;

namespace Game.Slots.Panels;

/// <summary>Writes the prizes of a pick onto its labels, and knows which of them is won.</summary>
public class PickController : Component
{
    const float RollSeconds = 2;

    ChangeTextDelegate? ChangeText;
    Action? onWheelStartRoll, onWheelEnd;

    public List<Label> itemTexts = [];

    public RandomStrip<int>? pickElements { get; private set; }
    public GameAward awardInfo { get; } = new();
    public int awardIndex { get; private set; } = -1;

    public void OnInitGameConfig(Action? onStart, Action? onEnd) => (onWheelStartRoll, onWheelEnd) = (onStart, onEnd);

    /// <param name="m">Multiplies the prizes; the caller's strip stays as it is.</param>
    /// <param name="changeText">Writes a label in the owner's form.</param>
    public virtual void SetPickData(RandomStrip<int> strip, float m = 1, ChangeTextDelegate? changeText = null)
    {
        (pickElements, ChangeText) = (new(strip), changeText);
        foreach (var (index, entry) in pickElements.weightDatas.Index())
        {
            if (m != 1) entry.SetValue((int)(entry.value * m));
            ChangeUIInfo(index, entry.value);
        }
    }

    public void ChangeUIInfo(int index, double value)
    {
        if (itemTexts.ElementAtOrDefault(index) is not { } label) return;
        if (ChangeText != null) ChangeText(label, value);
        else label.Text = Utilities.AbbreviateNumberWithOneF(value);
    }

    /// <summary>Draws the prize by weight, for an owner that hasn't fixed one.</summary>
    public void CreateData()
    {
        if (pickElements is { Count: > 0 } strip) SetData(strip.CreateResult(1)[0], strip.resultStartAtReel);
    }

    public void SetData(double value, int index) => (awardInfo.v, awardIndex) = (value, index);

    /// <summary>0 for a place that the strip doesn't have.</summary>
    public int GetTargetWedgeValue() =>
        awardIndex >= 0 && awardIndex < pickElements?.Count ? pickElements.GetValue(awardIndex) : 0;

    public void StartRoll()
    {
        onWheelStartRoll?.Invoke();
        this.After(RollSeconds, () => onWheelEnd?.Invoke());
    }
}
