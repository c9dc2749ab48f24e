namespace Spare.Lists;

/// <summary>A row of a list that moves by triggers.</summary>
public class CommonLoopListViewItemMono : PlayAnimatorMono
{
    bool _bound;

    /// <summary>Called when the row is set up; again does no harm.</summary>
    public virtual void Init()
    {
        if (_bound || Get<ListRow>() is not { } row) return;
        _bound = true;
        row.Recycled.Add(OnRecycleItem);
    }

    /// <summary>The row's entry has gone out of sight.</summary>
    public virtual void OnRecycleItem() { }
}
