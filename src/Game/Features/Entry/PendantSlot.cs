namespace Game.Features.Entry;

/// <summary>
/// A place in a scene for the pendants of one type. It takes in new ones and closes the gaps of those that go.
/// </summary>
public class PendantSlot : AddDelayActionMono
{
    /// <summary>Sorted by type.</summary>
    protected readonly List<PendantItem> pendantItemList = [];

    public EPendantType ePendantType;

    /// <summary>What the types of its pendants contain.</summary>
    protected virtual string SlotType => ePendantType.ToString();

    protected override void Created()
    {
        Listen<string>(LiveFeature.RefreshLevelUpQueryIndieGameMsg, type =>
        {
            if (Takes(type)) TestCreatePendant();
        });
        Listen<string>(PendantManager.RefreshMyParentPendantMsg, OnRefreshMyParentPendantMsg);
        TestCreatePendant();
    }

    protected virtual bool Takes(string type) => type.Contains(SlotType, StringComparison.Ordinal);

    protected virtual IEnumerable<string> Types() => PendantManager.Instance.GetPendantList(SlotType);

    public virtual void OnRefreshMyParentPendantMsg(string type)
    {
        if (Takes(type)) AddDelayAction(0.3f, TestCreatePendant);
    }

    /// <summary>Makes the pendants that it lacks, and places all.</summary>
    public void TestCreatePendant()
    {
        pendantItemList.RemoveAll(static item => item.Destroyed);
        foreach (var type in Types())
            if (!pendantItemList.Exists(item => item.PendantSlotType == type)
                && PendantManager.Instance.GetPendantItemByKey(type) is { } made)
                pendantItemList.Add(made);
        pendantItemList.Sort(static (a, b) => string.CompareOrdinal(a.PendantSlotType, b.PendantSlotType));
        Place();
    }

    protected virtual void Place() => Put(Node);

    /// <summary>All below one node, in their order.</summary>
    protected void Put(Node parent)
    {
        foreach (var (i, item) in pendantItemList.Index())
        {
            if (item.Node.Parent != parent) item.SetMyParent(parent);
            item.Node.SiblingIndex = i;
        }
    }
}
