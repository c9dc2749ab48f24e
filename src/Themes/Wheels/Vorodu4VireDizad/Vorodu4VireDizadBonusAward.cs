namespace Themes.Wheels.Vorodu4VireDizad;

public class Vorodu4VireDizadBonusAward : WheelBonusAward
{
    /// <summary>1 for super free spins, 0 for ordinary ones, −1 for none.</summary>
    public int s { get; set; } = -1;

    /// <summary>The jackpot; −1 for none.</summary>
    public int j { get; set; } = -1;

    /// <summary>The position that showed the wheel.</summary>
    public int m { get; set; } = -1;
}
