/*
 * Lets the player stage wild baskets on the materials of the level's dishes, a page of rows at a
 * time. The items on each row stage and unstage through the manager, and their StagedShown message
 * brings the accept button up to date. The quick exchange stages for the uncooked dishes together
 * or, when too few baskets are held, opens the tips dialog instead. Accepting opens the
 * confirmation, whose callback closes this dialog, while the close button clears what was staged.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Lays wild baskets on materials. Nothing is spent before the player has confirmed it.</summary>
public sealed class CookingMasterWildBasketDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button mBtnAccept = null!;
    [Child("ContentPanel/BtnQuickExchange")] ButtonPointerMask quick = null!;
    [Child("ContentPanel/Dishes")] Node mBasketDishItems = null!;

    int currentIndex;

    /// <summary>
    /// The number of pages, rounded up: 7 dishes on 3 rows give (7 + 3 - 1) / 3 = 3.
    /// </summary>
    int MaxIndex => (Kitchen.MaxDishCount + mBasketDishItems.Children.Count - 1) / mBasketDishItems.Children.Count;

    static IEnumerable<CookingMasterDish> Uncooked =>
        Kitchen.GetDishListNowLevel().Where(static dish => !dish.IsCompleted);

    public static bool IsCanCookAll() => OnQuickExchangeNeedCount() == 0;
    public static int OnQuickExchangeNeedCount() => Uncooked.Sum(static dish => dish.NeedCount);

    public override void InitUI()
    {
        base.InitUI();
        foreach (var (path, by) in new[] { ("ContentPanel/BtnPre", -1), ("ContentPanel/BtnNext", 1) })
        {
            Node.Switch(path, MaxIndex > 1);
            Node.OnTap(path, () => RefreshBasketDish(by));
        }
        mBtnAccept.Clicked.Add(OnRequest);
        Node.Switch("ContentPanel/BtnQuickExchange/Mask2", quick.IsClick = IsCanCookAll());
        quick.SetOnClickCallBack(OnQuickExchange);
        AddCloseOnClick(Kitchen.ClearWildBasket);
        Listen(CookingMsg.StagedShown, OnRefreshWildBasket);
        RefreshBasketDish(0);
        OnRefreshWildBasket();
    }

    public void OnRefreshWildBasket() => mBtnAccept.Allow(Kitchen.IsCanUseWildBasket);

    public static void OnQuickExchange()
    {
        if (OnQuickExchangeNeedCount() - Kitchen.WildBasket is > 0 and var lacking)
        {
            Kitchen.Open<CookingMasterWildBasketTipsDialog>(tips => tips.OnSetNeedCount(lacking));
            return;
        }
        foreach (var material in Uncooked.SelectMany(static dish => dish.materials ?? []))
            Kitchen.OnQuickExchangeWildBasket(material);
        // Sent once after the loop, so the items redraw once and not for each material.
        Send(CookingMsg.Staged);
    }

    /// <summary>
    /// The callback runs when the spending has been answered; if the player backs out of the
    /// confirmation, this dialog is still open with its staged baskets.
    /// </summary>
    void OnRequest() => Kitchen.Open<CookingMasterWildBasketConfirmDialog>(confirm => confirm.SetCallBack(() =>
    {
        if (!Destroyed) Close();
    }));

    void RefreshBasketDish(int by)
    {
        currentIndex = Turn(currentIndex, by, MaxIndex);
        foreach (var (i, row) in mBasketDishItems.Children.Index())
        {
            // The dish's index runs on across pages: with 3 rows, row 1 of page 2 is dish 1 + 3 *
            // 2 = 7, each counted from 0. Rows past the last dish are hidden.
            var dish = Kitchen.GetDishByIndex(i + mBasketDishItems.Children.Count * currentIndex);
            row.ActiveSelf = dish != null;
            if (dish == null) continue;
            row.Write("Name", dish.name);
            row.ShowDish("Icon", dish.id);
            row.Switch("Complete", dish.IsCompleted);
            foreach (var item in row.GetAllBelow<CookingMasterWildBasketDishMaterialItem>()) item.RefreshMaterial(dish);
        }
    }
}
