/*
 * Sells one basket: a tap on it or on its exchange button requests the exchange, or opens the
 * boosters when Currency is below the price. Once the exchange is through, Unpack runs the first
 * callback, opens the reward dialog, and runs the second when that closes. The owner hands over
 * both through SetBtnClickCallBack, and either may be null.
 */
using Game.Slots.Runtime;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A basket for sale. Who can't afford it is offered the boosters.</summary>
public sealed class CookingMasterBasketItem : PlayAnimatorMono
{
    Action? mBtnClickCallBack, mExchangeCallBack;

    public int basketIndex;

    /// <summary>Its price.</summary>
    int basketCount => Kitchen.GetBasketCountByIndex(basketIndex);

    protected override void Created()
    {
        base.Created();
        Node.Write("CurrencyPanel/Text", basketCount);
        Node.OnTap("BtnExchange", OnExChangeClick);
        Node.OnTap("Basket", OnExChangeClick);
        Node.OnTap("BtnInfo", () => Node.Get<CommonAniTipPanel>("TipsPanel")!.OnCommonAniTipButtonClick());
        ShowRange(Kitchen.GetBasketIngredientsByIndex(basketIndex), "Text1", "Text2");
        ShowRange(Kitchen.GetBasketToolsByIndex(basketIndex), "Text3", "Text4");
        Listen(CookingMsg.Data, RefreshStatus);
        RefreshStatus();
    }

    /// <param name="callBack">When the basket is the player's.</param>
    /// <param name="exchange">When what it held has been shown.</param>
    public void SetBtnClickCallBack(Action? callBack, Action? exchange) =>
        (mBtnClickCallBack, mExchangeCallBack) = (callBack, exchange);

    /// <summary>
    /// Currency equal to the price is enough: at a price of 5, 4 plays "lock" and 5 plays "unlock".
    /// OnExChangeClick draws the same line.
    /// </summary>
    public void RefreshStatus() => PlayAnimation(Kitchen.Currency < basketCount ? "lock" : "unlock");

    public void OnExChangeClick()
    {
        if (Kitchen.Currency < basketCount) Kitchen.OpenBuffDialog();
        else Kitchen.ExchangeDishMaterialRequest(basketIndex, _ =>
            BetweenSpins.RunOver<CookingMasterMainDialog>(Unpack));
    }

    void Unpack()
    {
        mBtnClickCallBack?.Invoke();
        Kitchen.Open<CookingMasterMaterialRewardDialog>(closed: () =>
        {
            // The basket may be gone by the time the reward dialog closes; then neither the
            // callback nor the boosters follow.
            if (Destroyed) return;
            mExchangeCallBack?.Invoke();
            // Spending the last of the currency leads on to the boosters, but not during the
            // tutorial.
            if (Kitchen is { guide: false, Currency: 0 }) Kitchen.OpenBuffDialog();
        });
    }

    void ShowRange(string[]? range, string least, string most)
    {
        // A range that is null or has fewer than two entries leaves both texts untouched; entries
        // past the second are ignored.
        if (range is not [var from, var to, ..]) return;
        Node.Write("TipsPanel/Animation/" + least, from);
        Node.Write("TipsPanel/Animation/" + most, to);
    }
}
