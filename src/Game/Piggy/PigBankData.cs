using Game.Shop;

namespace Game.Piggy;

/// <summary>The piggy bank's pot as the server has told it, and what breaking it would pay now.</summary>
public sealed class PigBankData
{
    public string Sku = "";
    public long Bottom, Top, addcoins;
    public int level;

    /// <summary>Factor on <see cref="Bottom"/> and <see cref="Top"/>.</summary>
    public double m = 1;

    static float Vip => Terms.VipBonus();
    static long ShopFactor => GroupConfig.levelData.shopfactor;

    public float oldPrice => MathF.Round((float)FinalCoins() / PaymentManager.GetInstance.oneDollarCoins, 2);

    /// <summary>Without sale and coupon.</summary>
    public long oldCoins() => PackageAmounts.PiggyCoins(m, Bottom, Vip, ShopFactor, addcoins);

    public long FinalCoins() => PackageAmounts.WithCoupon(
        PiggyEvents.Sale.Record.Count < 1 ? oldCoins()
            : PackageAmounts.PiggySaleCoins(m, Bottom, Vip, ShopFactor, addcoins, PiggyEvents.SaleFactor),
        Terms.Coupon(CouponManager.PigCouponID));

    /// <summary>
    /// A pot at its top is full, also where cutting the payout to whole coins leaves it a hair short.
    /// </summary>
    public bool IsFull() => Bottom >= Top || m * Top * (Vip + 1f) * ShopFactor <= oldCoins();

    /// <summary>Takes what a JSON object names, and keeps the rest.</summary>
    /// <returns>False when the text is none.</returns>
    public bool SetPigBankData(string strInfo)
    {
        if (Utilities.TestDeserializeDict(strInfo) is not { } info) return false;
        Sku = DictionaryUtil.GetDictStringByKey(info, "Sku");
        Top = DictionaryUtil.GetLongByKey(info, "Top", Top);
        Bottom = DictionaryUtil.GetLongByKey(info, "Bottom", Bottom);
        addcoins = DictionaryUtil.GetLongByKey(info, "addcoins", addcoins);
        level = DictionaryUtil.GetIntByKey(info, "level", level);
        m = DictionaryUtil.GetDoubleByKey(info, "m", m);
        return true;
    }
}
