/*
 * Shows the current dish's awards and puts the points text on the points award; InitDishIcon adds
 * the picture and name.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A dish is done. Its award was paid with the cooking.</summary>
public sealed class CookingMasterDishAwardDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var awards = Kitchen.GetDishAwardList();
        Show(awards);
        // The award's index picks the child node. Without a points award the index is -1,
        // ElementAtOrDefault gives null and nothing is written.
        Node.Find("ContentPanel/AwardPanel")!.Children
            .ElementAtOrDefault(awards.FindIndex(static award => award.Type == CookingMasterManager.PointKind))
            ?.Write("Text", Kitchen.GetDishPointsText());
    }

    public void InitDishIcon(string id)
    {
        Node.ShowDish("ContentPanel/Dish", id);
        Node.Write("ContentPanel/Text", Kitchen.GetDishNameByIndex(id));
    }
}
