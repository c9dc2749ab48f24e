using Engine.Graphics;
using Game.Slots.Data;
using Game.UI.Wheels;

namespace Game.Slots.Panels;

/// <summary>Writes the prizes of a pick onto its labels, and knows which of them is won.</summary>
public class PickController : Component
{
    public List<Label> itemTexts = [];

    public RandomStrip<int>? pickElements { get; private set; }
    public GameAward awardInfo { get; } = new();
    public int awardIndex { get; private set; } = -1;

    public virtual void SetPickData(RandomStrip<int> strip, ChangeTextDelegate ChangeText)
    {
        pickElements = strip;
        foreach (var (label, entry) in itemTexts.Zip(strip.weightDatas)) ChangeText(label, entry.value);
    }

    public void SetData(double value, int index) => (awardInfo.v, awardIndex) = (value, index);

    /// <summary>0 for a place that the strip doesn't have.</summary>
    public int GetTargetWedgeValue() =>
        awardIndex >= 0 && awardIndex < pickElements?.Count ? pickElements.GetValue(awardIndex) : 0;
}
