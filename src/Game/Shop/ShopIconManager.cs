using Game.UI.Displays;

namespace Game.Shop;

/// <summary>
/// Icons for the lobby's buy button, the most important first. The last two are empty and stand for its own badges.
/// </summary>
public sealed class ShopIconManager : Manager
{
    readonly List<IconItem> shopIconItems = [new(1, "", ""), new(0, "", "")];

    ShopIconManager() { }

    public static ShopIconManager Instance => Singleton<ShopIconManager>.getInstance();

    public IReadOnlyList<IconItem> GetShopIconItems() => shopIconItems;

    public void AddShopIconItem(IconItem? item)
    {
        if (item != null) shopIconItems.Insert(shopIconItems.Count(other => other.Priority >= item.Priority), item);
    }
}
