using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A dish is done. Its award was paid with the cooking.</summary>
public sealed class CookingMasterDishAwardDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Show(Kitchen.GetDishAwardList());
    }

    public void InitDishIcon(string id)
    {
        Node.ShowDish("ContentPanel/Dish", id);
        Node.Write("ContentPanel/Text", Kitchen.GetDishNameByIndex(id));
    }
}
