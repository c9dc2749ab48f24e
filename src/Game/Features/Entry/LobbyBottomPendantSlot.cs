namespace Game.Features.Entry;

/// <summary>
/// The lobby's strip: one pendant in each of its children "Item1", "Item2" and so on, as far as they go.
/// </summary>
public sealed class LobbyBottomPendantSlot : PendantSlot
{
    public LobbyBottomPendantSlot() => ePendantType = EPendantType.LobbyBottom;

    protected override void Created()
    {
        // The conditions of the configured ones may have changed since the last visit.
        PendantManager.Instance.InitConfig();
        base.Created();
    }

    protected override void Place()
    {
        foreach (var (i, item) in pendantItemList.Index())
        {
            var place = Node.Find($"Item{i + 1}");
            if (item.Node.Parent == place) continue;
            item.SetMyParent(place);
            item.Get<LobbyIndieGameButton>()?.OnAfterSetPendant();
        }
    }
}
