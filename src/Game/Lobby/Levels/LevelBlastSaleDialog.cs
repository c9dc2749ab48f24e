/*
 * Sells the configured level blast offer, and registers at module load the condition
 * "HaveLevelBlast" that tells when it is due. The condition holds if the last blast has run out
 * and its endTime differs from the one in SharedPrefs. InitUI stores that endTime, which turns the
 * condition false until a blast with another end has run out.
 */
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions.Conditions;
using Game.Shop;

namespace Game.Lobby;

/// <summary>Offers the level blast again, once for each that has run out.</summary>
public sealed class LevelBlastSaleDialog : TradeUIDialog
{
    const string Buff = "LevelBlast";

    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    static BuffItem? Last => BuffDataManager.Instance.GetBuffNodeByKeyNotCheck(Buff);

    [ModuleInitializer]
    internal static void Register() =>
        ConditionTable.Switch("HaveLevelBlast",
            static () => Last is { } buff && !buff.IsInBuffTime() && buff.endTime != SharedPrefs.GetLong(Buff));

    public override void InitUI()
    {
        base.InitUI();
        // Stored on opening, not on purchase, so a declined offer counts as made too.
        if (Last is { } buff) SharedPrefs.SetLong(Buff, buff.endTime);
        var sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", "LevelBlastOffer",
            "Sku"));
        Sell(BtnAccept, sku);
        if (sku == null) return;
        MonoFun.FindTextAndSetText(BtnAccept.Node, "Text", "BOOST FOR " + sku.PriceText);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Unit/Text",
            Goods.Of(sku).Find(static node => node.Type == Buff)?.GetAwardDuration("FOR {0} {1}"));
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // The base handling comes first, so the dialog is closed only if it still exists
        // afterwards.
        if (this.Exists()) Close();
    }
}
