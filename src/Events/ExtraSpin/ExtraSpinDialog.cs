/*
 * Two deal rows drive this dialog. The first recognises a marked shop purchase, credits it and
 * opens the offer through ExtraSpinInit; the second books the repeat purchase and passes the
 * server's multiplier and coins to Spin, on the instance carried in the purchase data. Spin adds
 * up coins and goods, turns the reels and ends in ShowResult. Closing shows mExtraSpinCoins, which
 * equals mFinalCoins until a spin has added to it.
 */
using System.Runtime.CompilerServices;
using Engine.Animation;
using Game.Actions.Activities;

namespace Events.ExtraSpin;

/// <summary>
/// Follows a marked package of the shop and sells it once more, for a spin that multiplies its coins. The server draws
/// the multiplier as it books that purchase; the reels only show it.
/// </summary>
public sealed class ExtraSpinDialog : TradeMachineDialog
{
    public const string Key = "ExtraSpin", Sale = "ExtraSpinSale";

    /// <summary>
    /// Seconds after which a spin that the server hasn't answered may be left; it is booked all the same.
    /// </summary>
    const double Patience = 10;

    [Child("ContentPanel/Paytable")] Animator[] paytable = [];
    [Child("ContentPanel/Offer/BtnAccept")] Button BtnAccept = null!;

    Sku mSku = null!;
    long mFinalCoins, mExtraSpinCoins;
    List<float> _multipliers = [];

    /// <summary>
    /// Worked out anew at each call, with the sale's own list only while the sale is on. An open
    /// dialog keeps the list it took in ExtraSpinInit.
    /// </summary>
    internal static List<float> Multipliers =>
        PackageAmounts.ExtraSpinMultipliers(ActivityDataManager.Instance.GetCheckLevel(Sale)
            ? QMConfig.Instant.GetListValue(Sale, "Node") : null);

    [ModuleInitializer]
    internal static void Register()
    {
        DealTable.Add(1, "package with an extra spin",
            static d => Equals(d.Paras.GetValueOrDefault(Key), "ShopItemPanel"), static d =>
            d.As(d.Sku.CoinType, d.Coins).Named().Credit(d.Coins, _ => Offer(d), wait: true));
        DealTable.Add(2, "extra spin", static d => Equals(d.Paras.GetValueOrDefault(Key), nameof(ExtraSpinDialog)),
            static d =>
            d.As(Key, d.Coins).Credit(0, reply =>
            {
                // A reply without a multiplier reads as 0, and one without coins falls back to
                // those of the deal. In the first case, or when the dialog is gone, the coins are
                // shown plainly without a spin.
                var (multiplier, coins) = (DictionaryUtil.GetFloatValue(reply, 0, Key, "multiplier"),
                    DictionaryUtil.GetLongValue(reply, d.Coins, Key, "coins"));
                if (multiplier > 0 && d.Paras["dialog"] is ExtraSpinDialog dialog && dialog.Exists())
                    dialog.Spin(multiplier, coins, d.Sku);
                else d.Show(coins);
            }));
    }

    static void Offer(Deal deal) =>
        DialogManager.OpenAtOnce<ExtraSpinDialog>(null, dialog => dialog.ExtraSpinInit(deal.Sku, deal.Coins));

    public void ExtraSpinInit(Sku bought, long finalCoins)
    {
        (mSku, mFinalCoins, mExtraSpinCoins, _multipliers) = (bought, finalCoins, finalCoins, Multipliers);
        // Row i shows multiplier i, so the list must be at least as long as the paytable.
        foreach (var (i, line) in paytable.Index())
            MonoFun.FindTextAndSetText(line.Node, "Text", Times(_multipliers[i]));
        // _multipliers must be set before this, since SetParseDict picks the symbols' pictures
        // from it.
        InitMachineData(Key);
        Node.Switch("ContentPanel/Sale", ActivityDataManager.Instance.GetCheckLevel(Sale));
        var again = PaymentManager.GetInstance.getSku(bought.name)!;
        // The last multiplier is announced as the top one, so the list has to end with its
        // largest.
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Offer/MultipleTxt",
            FormattableString.Invariant($"UP TO X{_multipliers[^1]}"));
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Offer/ForAnotherDollar", "For another " + again.PriceText);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Offer/Coins/Text",
            Utilities.ThousandSeparatorNumber(finalCoins));
        MonoFun_Slot.CreatePurchaseBenefits(again, Node);
        // The dialog itself travels with the purchase, so that the reply in the second deal row
        // can find the instance to spin.
        BtnAccept.Clicked.Add(() =>
            Buy(again, new Dict { [Key] = nameof(ExtraSpinDialog), ["deal"] = Key, ["dialog"] = this }));
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/Result/BtnCollect", Close);
        AddCloseOnClick(() =>
        {
            // Runs on every way of closing, with or without a spin: Paid is the first package's
            // coins, and the sum shown includes whatever the spin has added.
            mSku.Paid = mFinalCoins;
            IPurchaseDialogs.Current.ShowCoins(mSku, mExtraSpinCoins);
        });
    }

    static string Times(float multiplier) => FormattableString.Invariant($"x{multiplier}");

    /// <summary>Symbol n stands for the nth multiplier, which a sale may have raised.</summary>
    protected override void SetParseDict(Dict file)
    {
        foreach (var symbol in DictionaryUtil.GetDictionaryValue(file, "SymbolMaps", "Lines")!.Values.OfType<Dict>())
        {
            // Index counts from zero: with multipliers 2, 3 and 5, an Index of 2 gives a picture
            // name that begins "ExtraSpinSymbol:x5:".
            var multiplier = _multipliers[DictionaryUtil.GetIntByKey(symbol, "Index")];
            symbol["Picture"] = $"ExtraSpinSymbol:{Times(multiplier)}:{symbol["Palette"]}";
        }
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (!this.Exists()) return;
        // Nothing can be pressed until the server answers, as closing now would lose the spin's
        // show. After the delay only the close button returns; the back button stays off.
        BtnAccept.Interactable = bResponseBackButton = BtnClose!.Node.ActiveSelf = false;
        this.After(Patience, () => BtnClose.Node.ActiveSelf = true);
    }

    /// <param name="more">What the spin has added to the first package.</param>
    /// <param name="again">Its goods come to those of the first, which may have been sold for less.</param>
    void Spin(float multiplier, long more, Sku again)
    {
        // With 1,000 coins first and 4,000 more the total is 5,000. It is set before the reels
        // turn, so closing halfway still shows all of it.
        mExtraSpinCoins = mFinalCoins + more;
        // The list is new but holds the same dictionaries as mSku.reward, so raising a count here
        // changes the package itself: 2 of a type and 3 more become 5. A type that the first lacks
        // is appended.
        var first = mSku.reward.OfType<Dict>().ToList();
        foreach (var goods in again.reward.OfType<Dict>())
            if (first.Find(own => Equals(own["Type"], goods["Type"])) is { } same)
                same["Count"] = DictionaryUtil.GetLongByKey(same, "Count")
                    + DictionaryUtil.GetLongByKey(goods, "Count");
            else mSku.reward.Add(goods);
        Deal.Raise(mSku, mExtraSpinCoins, with: again);
        // The sale may have begun or ended since the reels were made.
        if (_multipliers.IndexOf(multiplier) is >= 0 and var symbol) SpinTo(symbol, () => ShowResult(multiplier));
        else ShowResult(multiplier);
    }

    void ShowResult(float multiplier)
    {
        AudioEntity.Instance.PlayEffect("WheelWin");
        // A multiplier that isn't in the list gives index -1, and then no row of the paytable
        // lights up.
        paytable.ElementAtOrDefault(_multipliers.IndexOf(multiplier))?.Trigger("win");
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Offer", false);
        var result = MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Result", true);
        MonoFun.FindTextAndSetText(result, "PurchaseCoins", Utilities.ThousandSeparatorNumber(mFinalCoins));
        MonoFun.FindTextAndSetText(result, "MultiplyText", Times(multiplier));
        // Writes the starting sum at once, before the tween's first step.
        Roll(0);
        Tween.Run(0f, 1f, 1, Roll, ActionCurve.EaseOutCubic, owner: this)
            .Then(static () => AudioEntity.Instance.PlayRollEnd1Effect());

        // From 1,000 to 5,000 a share of 0.5 shows 3,000. The product is taken as a double because
        // a float would lose the lower digits of large sums.
        void Roll(float share) => MonoFun.FindTextAndSetText(result, "CoinsText",
            Utilities.ThousandSeparatorNumber(mFinalCoins + (long)((mExtraSpinCoins - mFinalCoins) * (double)share)));
    }
}
