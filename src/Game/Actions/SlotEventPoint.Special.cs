using System.Globalization;
using Game.Shop;

namespace Game.Actions;

public static partial class SlotEventPoint
{
    /// <summary>
    /// After a coin purchase with a feature's coupon: claims the coupon's next award and opens the feature's dialog.
    /// </summary>
    /// <param name="ad">Key of the lobby banners that go when the coupon has no further award.</param>
    /// <param name="callback">Opens the dialog, and ends the event when that closes.</param>
    public static void OpenSpecial(Purchased purchased, string feature, string ad, Action<QMEvent> callback)
    {
        if (purchased.Sku.CoinType != nameof(SkuType.CoinPack) || Terms.CouponEvent("ShopCouponID") is not { } coupon
            || coupon.GetCouponFeature() != feature)
            return;
        // Of two purchases in quick succession the first has traded the step that both were made with.
        if (!CouponManager.Instance.Spent.Remove(coupon.eventID)) return;
        var index = coupon.GetIntValueByPath("Coupon", "index");
        var reward = new List<object?>();
        if (index is >= 1 and <= 3)
        {
            var step = (index + 1).ToString(CultureInfo.InvariantCulture);
            if (QMConfig.Instant.GetListValue(feature, "BingoGameSpecial", step) is not [var first, ..]) return;
            reward.Add(first);
        }
        // A claim that overtakes its purchase is refused. The reply comes long after the step, so the queue is let go
        // here when the handling fails.
        purchased.AddBooked(90, waiting =>
        {
            var sequel = new Sequel();
            new UpdateReward(coupon.eventID, "", reward, "", new RequestCallback((reply, success) => sequel.GoOn(() =>
                Safely.Call(() => Claimed(waiting, reply, success), feature, failed: waiting.onEnd)))).Send();
        });

        void Claimed(QMEvent waiting, Dict? reply, bool success)
        {
            if (!success) waiting.onEnd();
            else if (reward.Count == 0)
            {
                LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList(ad);
                waiting.onEnd();
            }
            else if (DictionaryUtil.GetIntByKey(reply, "status") == -1)
            {
                INotices.Current.OpenNetworkError(null);
                waiting.onEnd();
            }
            else
            {
                EventManager.Instance.OnRespondRewardInfo(reply, false, null);
                callback(waiting);
            }
        }
    }
}
