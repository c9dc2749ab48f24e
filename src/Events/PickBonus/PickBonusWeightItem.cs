namespace Events.PickBonus;

/// <summary>One card of the pick after a purchase, with the share that it hides.</summary>
public sealed class PickBonusWeightItem : PlayAnimatorMono
{
    public float value { get; private set; }

    public void SetValueText(float share) =>
        Node.Write("WinItem/Text", FormattableString.Invariant($"+{(value = share) * 100:0.#}%"));

    /// <summary>Marks it as the card that allows a second pick.</summary>
    public void OnExtraCard() => Node.Switch("WinItem/ExtraCard", true);
}
