/*
 * Fills the table once, in InitUI, with one templated row per package: the price comes from its
 * sku, the share and time from the sku's CashBack reward.
 */
namespace Events.CashBack;

/// <summary>The share and the time that each of the shop's packages brings.</summary>
public sealed class CashBackTableDialog : UIDialog
{
    [Child("ContentPanel/Rows")] Node rows = null!;

    public override void InitUI()
    {
        base.InitUI();
        foreach (var package in ShopManager.Packages("ShopPidData"))
        {
            if (PaymentManager.GetInstance.getSku(ShopManager.SkuOf(package)) is not { } sku) continue;
            // The row is loaded after both lookups, so a package without a sku or such an award
            // leaves no empty row.
            if (AwardNodeManager.CreateAwardNodeByDict(sku.GetRewardItemByType("CashBack")) is not { } award) continue;
            var row = rows.Add(Templates.Load("CashBackRow")!);
            MonoFun.FindTextAndSetText(row, "Price", sku.PriceText);
            MonoFun.FindTextAndSetText(row, "Share", award.InWords());
            MonoFun.FindTextAndSetText(row, "Time", award.GetAwardDuration("{0} {1}"));
        }
    }
}
