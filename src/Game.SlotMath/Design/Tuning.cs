namespace Game.Slots.Design;

/// <summary>What the tuner turns.</summary>
/// <param name="Value">How much the dear symbols come before the cheap ones.</param>
/// <param name="Unlike">How unlike the reels are.</param>
/// <param name="Scale">Of what lines pay, where the weights alone don't reach the aim.</param>
public readonly record struct Tuning(double Value, double Unlike, double Scale)
{
    /// <summary>The machine as it is described.</summary>
    public static Tuning None => new(0, 0, 1);
}
