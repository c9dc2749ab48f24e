using Spare.Lists;

namespace Support.Samples.Gallery;

/// <summary>A row that counts how often rows have gone out of sight.</summary>
public sealed class SpareRow : CommonLoopListViewItemMono
{
    public static int Recycled { get; private set; }

    public override void OnRecycleItem() => Recycled++;
}
