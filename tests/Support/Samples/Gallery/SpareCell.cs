using Spare.Machines;

namespace Support.Samples.Gallery;

/// <summary>A cell that needs no machine.</summary>
public sealed class SpareCell : AnimatorElementWithText
{
    protected override void Created() => (ReelContronller, animationParent) = (new SampleReel("SpareCoin"), Node);
}
