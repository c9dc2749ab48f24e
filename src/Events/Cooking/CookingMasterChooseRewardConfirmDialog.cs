/*
 * Books a settlement when accept is tapped: its coins, its own RankReward and the player's picks
 * go out together. Success opens the recap of the picks, runs the caller's callback and closes;
 * failure leaves the dialog open for another try.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>
/// Sends a settlement's picks. The server pays them and the coins from the settlement that it has made.
/// </summary>
public sealed class CookingMasterChooseRewardConfirmDialog : UIDialog
{
    const string Point = "OnCollectCookingMasterRankSettleMent";

    [Child("ContentPanel/BtnAccept")] Button accept = null!;

    public void OnCollectSettlementReward(Dict settlement, List<object?> picked, Action callBack) =>
        accept.Clicked.Add(() => Book(settlement, picked, callBack));

    void Book(Dict settlement, List<object?> picked, Action callBack)
    {
        // Off before the request goes out, so that a second tap can't book the settlement again;
        // only a failure turns it back on.
        accept.Interactable = false;
        var (coins, own) =
            (DictionaryUtil.GetLongByKey(settlement, "Coins"), settlement.GetValueOrDefault("RankReward"));
        Dict para = new()
        {
            ["EventID"] = settlement["EventID"], ["Coins"] = coins, ["RankReward"] = own,
            ["reward"] = picked.Append(own).ToList(),
        };
        Payout.Book(coins, AddCoinType.CookingMaster, para, success =>
        {
            if (!success)
            {
                // The local balance is put right even if the dialog has gone; only the button
                // needs it alive.
                UserProfile.Instance.IncreaseBalanceLocal(-coins);
                if (!Destroyed) accept.Interactable = true;
                return;
            }
            Kitchen.Open<CookingMasterChooseRewardSettlementDialog>(recap => recap.RefreshUI(picked),
                static () => EventManager.Instance.DoEvent(Point, true, null,
                    static _ => SlotEventPoint.OnCheckNewCardPackage()));
            // Runs whether or not this dialog still exists, because the caller removes the
            // settlement's event in it.
            callBack();
            if (!Destroyed) Close();
        });
    }
}
