/*
 * Draws one result from a weighted strip, keeping its value in awardInfo and its position in
 * awardIndex. SetData comes before CreateData: without a strip nothing is drawn and
 * GetTargetWedgeValue gives 0.
 */
using Game.Slots.Data;

namespace Game.Bonuses;

/// <summary>Draws one prize by weight and remembers which entry won.</summary>
public class BonusController_Long : Component
{
    public RandomStrip<long>? bonusElements { get; set; }
    public GameAward awardInfo { get; } = new();
    public int awardIndex { get; private set; }

    public virtual void SetData(RandomStrip<long>? randomStrip) => bonusElements = randomStrip;

    public void CreateData()
    {
        if (bonusElements == null) return;
        awardInfo.v = bonusElements.CreateResult(1)[0];
        awardIndex = bonusElements.resultStartAtReel;
    }

    public long GetTargetWedgeValue() => bonusElements?.GetValue(awardIndex) ?? 0;
}
