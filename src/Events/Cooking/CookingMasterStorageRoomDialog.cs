/*
 * Pages through the distinct materials of the level's dishes. InitUI cuts them into pages as long
 * as the row of slots found under the node, and RefreshDishMaterial turns the page and fills or
 * hides each slot.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What the player holds of the level's materials, a shelf at a time.</summary>
public sealed class CookingMasterStorageRoomDialog : UIDialog
{
    List<CookingMasterDishMaterialItem> mDishMaterialItems = [];
    List<CookingMasterDishMaterial[]> _pages = [];
    int currentIndex;

    public override void InitUI()
    {
        base.InitUI();
        mDishMaterialItems = Node.GetAllBelow<CookingMasterDishMaterialItem>();
        // A material that several dishes share appears once, as the first of them lists it. With 8
        // slots, 10 materials make pages of 8 and 2. Chunk throws on a size of 0, so the node
        // needs at least one slot.
        _pages = [.. Kitchen.GetDishListNowLevel().SelectMany(static dish => dish.materials ?? [])
            .DistinctBy(static material => material.id).Chunk(mDishMaterialItems.Count)];
        foreach (var (path, by) in new[] { ("ContentPanel/BtnPre", -1), ("ContentPanel/BtnNext", 1) })
        {
            Node.Switch(path, _pages.Count > 1);
            Node.OnTap(path, () => RefreshDishMaterial(by));
        }
        RefreshDishMaterial(0);
    }

    void RefreshDishMaterial(int by)
    {
        currentIndex = Turn(currentIndex, by, _pages.Count);
        foreach (var (i, slot) in mDishMaterialItems.Index())
        {
            // Both lookups give null past the end, so a short last page, or a level without
            // materials, hides the slots left over.
            if (_pages.ElementAtOrDefault(currentIndex)?.ElementAtOrDefault(i) is { } material)
                slot.RefreshMaterial(material, $"x{material.count}", material.count > 0);
            else slot.PlayAnimation("hide");
        }
    }
}
