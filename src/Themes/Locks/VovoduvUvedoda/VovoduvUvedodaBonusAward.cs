namespace Themes.Locks.VovoduvUvedoda;

public sealed class VovoduvUvedodaBonusAward : WheelBonusAward
{
    /// <summary>The pot on the wheel, in coins.</summary>
    public double bs { get; set; }
}
