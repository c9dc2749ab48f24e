namespace Spare.Machines;

/// <summary>The base of pieces that a screen numbers, such as the stones of a road.</summary>
public class AutoRenameMono : Component
{
    public int mIndex;
}
