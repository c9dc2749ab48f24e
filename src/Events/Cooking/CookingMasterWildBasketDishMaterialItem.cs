/*
 * Shows one material of a dish and changes the wild baskets staged on it. The dialog hands over a
 * dish through RefreshMaterial, which picks the material at index. The buttons pass changes to the
 * manager, which keeps the staged count; then Staged goes out, the items redraw from the manager,
 * and each answers with StagedShown.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>One material of a dish, between the buttons that lay a wild basket on it and take one off.</summary>
public sealed class CookingMasterWildBasketDishMaterialItem : PlayAnimatorMono
{
    [Child("BtnSub")] Button mBtnSub = null!;
    [Child("BtnAdd")] Button mBtnAdd = null!;

    CookingMasterDishMaterial? mDishMaterial;

    /// <summary>Its place in the recipe.</summary>
    public int index;

    protected override void Created()
    {
        base.Created();
        // RefreshMaterial hides an item that has no material, so a tap finds mDishMaterial set.
        mBtnAdd.Clicked.Add(() => Kitchen.OnAddWildBasket(mDishMaterial!.dishId, mDishMaterial.id, Changed));
        mBtnSub.Clicked.Add(() => Kitchen.OnSubWildBasket(mDishMaterial!.dishId, mDishMaterial.id, Changed));
        Listen(CookingMsg.Staged, RefreshMaterialCount);
        Listen(CookingMsg.Data, RefreshMaterialCount);

        static void Changed() => Send(CookingMsg.Staged);
    }

    public void RefreshMaterial(CookingMasterDish dish)
    {
        Node.ActiveSelf = (mDishMaterial = dish.materials?.ElementAtOrDefault(index)) != null;
        if (mDishMaterial == null) return;
        Node.ShowMaterial("Icon", mDishMaterial.id);
        Node.Write("Name", mDishMaterial.name);
        RefreshMaterialCount();
    }

    public void RefreshMaterialCount()
    {
        // The messages also reach items whose dish has no material at this index.
        if (mDishMaterial is not { } material) return;
        var staged = Kitchen.GetWildBasketMaterial(material.dishId, material.id);
        mBtnAdd.Allow(!Kitchen.IsAddWildBasketFull);
        mBtnSub.Allow(staged > 0 && !Kitchen.IsDontSubWildBasket);
        // Staged baskets count as if already held: 2 staged and 1 held of 3 read 3/3 and play
        // unlock.
        Node.Write("CountText", $"{staged + material.count}/{material.target}");
        PlayAnimation(staged + material.count < material.target ? "lock" : "unlock");
        // It needs a name of its own: Staged would call this method again without end.
        Send(CookingMsg.StagedShown);
    }
}
