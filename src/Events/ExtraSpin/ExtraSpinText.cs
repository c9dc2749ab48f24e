namespace Events.ExtraSpin;

/// <summary>The largest multiplier of an extra spin.</summary>
public sealed class ExtraSpinText : RateText
{
    protected override float GetPromotion() => ExtraSpinDialog.Multipliers[^1];

    protected override string Figure => FormattableString.Invariant($"X{GetPromotion()}");
}
