namespace Game.Profile.Panels;

/// <summary>The game cards of all events of which the player holds one or more.</summary>
public sealed class PersonalDetailPropsPanel : Component
{
    const int Columns = 4, Shelves = 2;

    [Child("HidePanel/Pocket")] Node _pocket = null!;
    [Child("HidePanel/Item")] PersonalDetailPropItem _propItemBasePrefab = null!;
    [Child("ScrollView/Viewport/Content")] Node _list = null!;

    protected override void Created()
    {
        var held = PersonalDetailManager.Instance.ActivityItems
            .Where(static entry => entry.Value is { Count: >= 1, PropName: not "" }).ToList();
        foreach (var (key, item) in held) MonoFun.NewInstantiate(_propItemBasePrefab, _list)?.Init(key, item);
        // Empty pockets fill the cabinet.
        for (var i = held.Count; i < Columns * Shelves || i % Columns != 0; i++) MonoFun.NewInstantiate(_pocket, _list);
        Node.Switch("EmptyPanel", held.Count == 0);
    }
}
