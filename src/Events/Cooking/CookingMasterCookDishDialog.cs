using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The stove: the dish's materials hop into the pot. It closes by itself.</summary>
public sealed class CookingMasterCookDishDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundEffect(Kitchen.Bundle("CookDish"), "cook");
    }

    public void Cook(string dish)
    {
        foreach (var (i, id) in (Kitchen.GetDishMaterialsByIndex(dish) ?? []).Keys.Index())
            Node.ShowMaterial($"ContentPanel/Stove/Material{i + 1}", id);
    }
}
