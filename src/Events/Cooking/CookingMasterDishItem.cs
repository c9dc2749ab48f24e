/*
 * Draws the dish at dishIndex with its materials, progress and state, on creation and at each
 * CookingMsg.Data. A tap on it or on its cook button runs the owner's callback, then opens the
 * cook dialog at the same dish.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>One dish on the counter, under the order that shows what it needs.</summary>
public sealed class CookingMasterDishItem : PlayAnimatorMono
{
    /// <summary>
    /// Tints the icon of a material whose stock is below the recipe's target.
    /// </summary>
    static readonly Colour Lacking = new(0.42f, 0.22f, 0.07f, 0.35f);

    Action? mBtnClickCallBack;

    /// <summary>Its place in the level.</summary>
    public int dishIndex;

    public CookingMasterDish? cookingMasterDish { get; private set; }

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", OnBtnClick);
        Node.OnTap("Cook", OnBtnClick);
        Listen(CookingMsg.Data, RefreshDishStatus);
        RefreshDishStatus();
    }

    public void SetBtnClickCallBack(Action? callBack) => mBtnClickCallBack = callBack;

    public void RefreshDishStatus()
    {
        // An index without a dish hides the item; it is looked up afresh each time, so a later
        // refresh can show it again.
        Node.ActiveSelf = (cookingMasterDish = Kitchen.GetDishByIndex(dishIndex)) != null;
        if (cookingMasterDish is not { } dish) return;
        Node.Switch("Complete", dish.IsCompleted);
        Node.Write("Order/DishName", dish.name);
        Node.ShowDish("Dish", dish.id);
        foreach (var (i, icon) in Node.Find("Order/Materials")!.Children.Index())
        {
            // Icons beyond the end of the recipe are hidden, as are all of them when there is no
            // recipe.
            var material = dish.materials?.ElementAtOrDefault(i);
            icon.ActiveSelf = material != null;
            if (material == null) continue;
            icon.ShowMaterial("", material.id);
            icon.Get<Image>()!.Colour = material.IsFull ? Colour.White : Lacking;
        }
        // The average over the materials: one full and one at 1 of 2 make 0.75.
        Node.Get<SmoothBar>("Order/Slider")!.SetValueSmooth(dish.GetProgress());
        Node.Write("Order/Slider/Text", Utilities.TestPercentString1(dish.GetProgress()));
        // Missing materials come first, so a dish cooked before still plays "doing" until it can
        // be cooked again.
        PlayAnimation(!dish.IsCanCook ? "doing" : dish.IsCompleted ? "done" : "cook");
    }

    public void OnBtnClick()
    {
        mBtnClickCallBack?.Invoke();
        Kitchen.Open<CookingMasterCookDialog>(dialog => dialog.RefreshDish(dishIndex));
    }
}
