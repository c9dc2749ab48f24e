/*
 * Raises the clicks of two buttons from code, Coins before Right, then writes each stone's own
 * mIndex into its text.
 */
using Spare.Machines;

namespace Support.Samples.Gallery;

/// <summary>Tabs and switches.</summary>
public sealed class SpareTabs : Component
{
    protected override void Started()
    {
        Node.Get<Button>("Group/Coins")!.Clicked.Raise();
        Node.Get<Button>("Group/Right")!.Clicked.Raise();
        foreach (var stone in Node.GetAllBelow<AutoRenameMono>())
            MonoFun.FindTextAndSetText(stone.Node, "Text", $"{stone.mIndex}");
    }
}
