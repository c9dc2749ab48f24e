using System.Collections;
using System.Globalization;
using Engine.Controls;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Shop;

namespace Game.Features.Pieces;

/// <summary>
/// One booster for sale, with the coins and game cards that come with it. The event's configuration names its package
/// under the booster's name with "Sku" at the end. The dialog around it closes when it is bought.
/// </summary>
public class IndieGameBuffItemUI : Component
{
    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    /// <summary>The booster's kind of award, and the words around its time or count.</summary>
    public string mBuffName = "", mBuffTextFormat = "{0}";

    public virtual string GetIndieGame_Key() => LiveEvents.Find(feature)?.GetIndieGame_Key() ?? feature;
    public virtual string GetIndieGameScoreType() => LiveEvents.Find(feature)?.GetIndieGameNormalCard_Key() ?? "";
    public virtual SkuType GetSkuType() =>
        Enum.TryParse<SkuType>(GetIndieGame_Key(), out var type) ? type : SkuType.CoinPack;

    /// <summary>Under which the configuration names the package on offer.</summary>
    protected virtual string SkuKey => mBuffName + "Sku";

    protected Sku? SkuAt(string key) =>
        PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", GetIndieGame_Key(), key));

    protected override void Created()
    {
        if (SkuAt(SkuKey) is not { } sku)
        {
            Node.ActiveSelf = false;
            return;
        }
        if (AwardNodeManager.GetAwardNodeFromRewardListByType(sku.reward, mBuffName) is { } booster)
            Write("BuffText", string.Format(CultureInfo.InvariantCulture, mBuffTextFormat, booster.Caption()));
        var cards = AwardNodeManager.GetAwardNodeFromRewardListByType(sku.reward, GetIndieGameScoreType());
        Write("BallCount", Utilities.ThousandSeparatorNumber(cards?.GetCountInLongType() ?? 0));
        var dialog = Node.GetAbove<TradeUIDialog>()!;
        dialog.Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, new()
        {
            ["source"] = GetIndieGame_Key(), ["reward"] = sku.reward, ["BuyAction"] = (Action<PurchaseResult>)Bought,
        }, now => Write("CoinsText", Utilities.ThousandSeparatorNumber(now.finalCoins)));
        Write("BtnAccept/Text", "ONLY " + sku.PriceText);
        Node.Get<PurChaseBenefits>("ContentPanel/PurchaseBenefits")?.InitGoodsItem(sku, GetSkuType());
        if (LiveEvents.Find(feature) is { } live) Run(CloseAt(live.GetExpireDateTime()));

        // After the event nothing of it is on sale.
        IEnumerator CloseAt(DateTime end)
        {
            yield return Wait.Until(() => ServerTime.Now >= end);
            dialog.Living()?.ForceClose();
        }

        void Bought(PurchaseResult result)
        {
            dialog.OnPaymentSucceededMsg(result);
            dialog.Living()?.Close();
        }
    }

    void Write(string path, string text) => MonoFun.FindTextAndSetText(Node, "ContentPanel/" + path, text);
}
