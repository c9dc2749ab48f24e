namespace Game.Profile.Panels;

/// <summary>The game cards of all events of which the player holds one or more.</summary>
public sealed class PersonalDetailPropsPanel : Component
{
    [Child("HidePanel/Item")] PersonalDetailPropItem _propItemBasePrefab = null!;
    [Child("ScrollView/Viewport/Content")] Node _list = null!;

    protected override void Created()
    {
        var held = PersonalDetailManager.Instance.ActivityItems
            .Where(static entry => entry.Value is { Count: >= 1, PropName: not "" }).ToList();
        foreach (var (key, item) in held) MonoFun.NewInstantiate(_propItemBasePrefab, _list)?.Init(key, item);
        Node.Switch("EmptyPanel", held.Count == 0);
    }
}
