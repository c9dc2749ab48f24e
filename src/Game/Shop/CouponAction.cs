using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>Chooses its event's coupon for a kind of purchase, and opens where that is made.</summary>
/// <param name="key">One of the <see cref="CouponManager"/>'s.</param>
/// <param name="opens">A configured action.</param>
public class CouponAction(Dict? para, Dict? log, string key, string opens) : EventAction(para, log)
{
    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Add("ShopCoupon",
            static (para, log) => new CouponAction(para, log, CouponManager.ShopCouponID, "OpenShop"));
        ActionTable.Add("GemsCoupon",
            static (para, log) => new CouponAction(para, log, CouponManager.GemsCouponID, "OpenGemShop"));
    }

    protected override void Do()
    {
        para["Result"] = opens;
        CouponManager.Instance.SetmNowCouponDict(key, eventID);
        base.Do();
    }
}
