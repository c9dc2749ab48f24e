using Game.Shop;

namespace Game.Piggy;

/// <summary>What breaking the piggy bank would pay now.</summary>
public static class PigBankCoins
{
    static float Vip => Terms.VipBonus();
    static long ShopFactor => GroupConfig.levelData.shopfactor;

    extension(PigBankData pot)
    {
        public float oldPrice => MathF.Round((float)pot.FinalCoins() / PaymentManager.GetInstance.oneDollarCoins, 2);

        /// <summary>Without sale and coupon.</summary>
        public long oldCoins() => PackageAmounts.PiggyCoins(pot.m, pot.Bottom, Vip, ShopFactor, pot.addcoins);

        public long FinalCoins() => PackageAmounts.WithCoupon(
            PiggyEvents.Sale.Record.Count < 1 ? pot.oldCoins()
                : PackageAmounts.PiggySaleCoins(pot.m, pot.Bottom, Vip, ShopFactor, pot.addcoins,
                    PiggyEvents.SaleFactor),
            Terms.Coupon(CouponManager.PigCouponID));

        /// <summary>
        /// A pot at its top is full, also where cutting the payout to whole coins leaves it a hair short.
        /// </summary>
        public bool IsFull() =>
            pot.Bottom >= pot.Top || pot.m * pot.Top * (Vip + 1f) * ShopFactor <= pot.oldCoins();
    }
}
