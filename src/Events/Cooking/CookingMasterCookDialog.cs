using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The recipes of the level, one at a time. Cooking leads on to the stove, the dish and its points.</summary>
public sealed class CookingMasterCookDialog : UIDialog
{
    int currentDishIndex;

    CookingMasterDish? cookingMasterDish => Kitchen.GetDishByIndex(currentDishIndex);

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", OnCook);
        Node.OnTap("ContentPanel/BtnPre", () => RefreshDish(Turn(currentDishIndex, -1, Kitchen.MaxDishCount)));
        Node.OnTap("ContentPanel/BtnNext", () => RefreshDish(Turn(currentDishIndex, 1, Kitchen.MaxDishCount)));
        Node.OnTap("GuidePanel/7/BlackMask", () =>
        {
            Kitchen.mGuideIndex++;
            OnGuide();
        });
        Node.OnTap("GuidePanel/8/BtnAccept", () =>
        {
            Kitchen.mGuideIndex = 9;
            // It lies over the way out, which is needed when there is nothing to cook for any more.
            OnGuide();
            OnCook();
        });
    }

    public void OnGuide() => Node.ShowHint(7, 8);

    public void RefreshDish(int dishIndex)
    {
        currentDishIndex = dishIndex;
        if (cookingMasterDish is not { } dish) return;
        // Who has left the tutorial half-way may come back with another dish.
        if (dish.IsCanCook) OnGuide();
        Node.Switch("ContentPanel/BtnAccept", dish.IsCanCook);
        Node.Switch("ContentPanel/CantCook", !dish.IsCanCook);
        Node.ShowDish("ContentPanel/Dish", dish.id);
        Node.Write("ContentPanel/DishName", dish.name);
        foreach (var (i, slot) in Node.GetAllBelow<CookingMasterDishMaterialItem>().Index())
        {
            var material = dish.materials?.ElementAtOrDefault(i);
            slot.Node.ActiveSelf = material != null;
            if (material != null) slot.RefreshMaterial(material, material.ProgressText, material.IsFull);
        }
    }

    public void OnCook()
    {
        if (MUIDisplayState != UIDisplayState.Normal || cookingMasterDish is not { IsCanCook: true, id: var dish })
            return;
        Kitchen.CookDishRequest(dish, _ =>
        {
            if (!Destroyed) Close();
            Kitchen.Open<CookingMasterCookDishDialog>(stove => stove.Cook(dish), () => Serve(dish));
        });
    }

    static void Serve(string dish) => Kitchen.Open<CookingMasterDishAwardDialog>(award => award.InitDishIcon(dish),
        static () => Kitchen.Open<CookingMasterScoreAwardDialog>(closed: static () =>
        {
            if (Kitchen.ShowLevelAward) Kitchen.OpenLevelAwardDialog();
            else Send(CookingMsg.Served);
        }));
}
