namespace Themes.Wheels.RodaVudez;

public class RodaVudezBonusAward : WheelBonusAward
{
    /// <summary>0 for the wheel, 1 for the bags; there <see cref="WheelBonusAward.i"/> counts the bags won.</summary>
    public int t { get; set; }

    /// <summary>What the bags hold, the won ones first.</summary>
    public List<int> a { get; set; } = [];

    /// <summary>The wedge's jackpot; −1 for none.</summary>
    public int j { get; set; } = -1;
}
