/*
 * Gives a cell its animation through a SampleReel, and two bracketed lists as its rs.
 */
using Spare.Machines;

namespace Support.Samples.Gallery;

/// <inheritdoc cref="SpareCell"/>
public sealed class SparePictureCell : AnimatorElementTextAndImage
{
    protected override void Created()
    {
        (ReelContronller, animationParent) = (new SampleReel("SparePicked"), Node);
        rs = ["[1,2]", "[0]"];
    }
}
