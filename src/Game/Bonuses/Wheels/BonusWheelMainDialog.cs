/*
 * Offers a paid wheel that multiplies the last big win, followed by a second paid wheel that
 * multiplies the first one's result. InitWheel loads a wheel, its stake and its package. Buy
 * starts the purchase, and OnPaymentSucceededMsg spins and settles, then either loads the plus
 * wheel or closes. The stake, the package and the wheel's target wedge together describe the
 * present round, so they must not change between the purchase and the settlement.
 */
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions;
using Game.Actions.Conditions;
using Game.Dialogs;
using Game.Features;
using Game.Shop;
using Game.Slots.Panels;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Wheels;

/// <summary>Sells a spin that multiplies the last big win, and then one that multiplies its result.</summary>
public sealed class BonusWheelMainDialog : TradeUIDialog
{
    const string Section = "BonusWheel";

    BonusWheelView _view = null!;
    Sku? _sku, _bought;
    long baseCoins;
    bool isPlusWheel;

    Node Panel => Node.Find("ContentPanel")!;
    /// <summary>
    /// The result is known before the wheel turns: a stake of 1,000,000 and a target wedge of 3
    /// give 3,000,000. If the plus wheel then lands on 2, its stake of 3,000,000 becomes 6,000,000.
    /// </summary>
    long FinalCoins => baseCoins * _view.Wheel.GetTargetWedgeValue();

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenBonusWheelMainDialog", nameof(BonusWheelMainDialog),
            static () => NormalFeatureManager.Instance.GetkGameMainBundleName(Section));
        // A missing package makes its comparison with null false, so the test fails rather than
        // throws. The win must also stay below twice the coins of the largest package named here,
        // and the dialog must not have been counted yet today.
        ConditionTable.Test("BonusWheelSwitch", static () => BigWinDialog.bigWinCoins is > 0 and var win
            && GetSku(win)?.price >= QMConfig.Instant.GetFloatValue(0, Section, "LimitPrize")
            && win < 2 * PaymentManager.GetInstance.getSku("Shop_99_99")?.finalCoins
            && OneDayStatistics.GetInstance().GetShowTime(nameof(BonusWheelMainDialog)) < 1);
    }

    /// <summary>The twin of the first package of the shop that holds fewer coins.</summary>
    public static Sku? GetSku(long finalCoins)
    {
        var store = PaymentManager.GetInstance;
        // The first match in key order wins, so the result depends on how Skus is ordered. When no
        // shop package holds fewer coins, the search falls back to Shop_0_99.
        var name = store.Skus.Keys.FirstOrDefault(name => name.Contains("Shop", StringComparison.Ordinal)
            && store.getSku(name)?.finalCoins < finalCoins) ?? "Shop_0_99";
        // Only the prefix differs between the twins: Shop_4_99 leads to BonusWheel_4_99.
        return store.getSku(name.Replace("Shop", Section));
    }

    public override void InitUI()
    {
        base.InitUI();
        _view = new(this);
        // This count is what the BonusWheelSwitch condition reads, and it rises on opening,
        // whether or not anything is bought.
        OneDayStatistics.GetInstance().AddShowTime(nameof(BonusWheelMainDialog));
        // The values are read at the press, not here, so the same handler serves both wheels.
        FindButtonAndSetOnClick(Panel, "BtnAccept", () => Buy(_sku!, new()
        {
            ["finalCoins"] = FinalCoins, ["baseCoins"] = baseCoins, ["isPlusWheel"] = isPlusWheel,
        }));
        InitWheel(isPlus: false, BigWinDialog.bigWinCoins);
        // What the spins have brought besides their coins comes after both.
        AddCloseOnClick(() =>
        {
            if (_bought != null) SlotEventPoint.OnSuccessed(_bought);
        });
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // The base handler may have ended the dialog, and then there is no wheel left to turn.
        if (!this.Exists()) return;
        // Kept apart from _sku, which InitWheel replaces with the package for the next wheel.
        _bought = _sku;
        ShowBusy(true);
        var sum = $"{Utilities.TestPercentString(_view.Wheel.GetTargetWedgeValue())} of your "
            + $"{(isPlusWheel ? "prize" : "big win")} of {BonusViews.Coins(baseCoins)}";
        _view.Spin(() =>
        {
            Seen();
            _view.Settle(FinalCoins, () => this.After(1, () =>
            {
                if (isPlusWheel) ForceClose();
                else InitWheel(isPlus: true, FinalCoins);
            }), sum);
        });
    }

    /// <summary>
    /// FinalCoins, when passed as the new stake, is worked out before this method overwrites
    /// baseCoins and the wheel's data. Without a table or a positive stake _sku becomes null, which
    /// leaves the accept button disabled while the dialog can still be closed.
    /// </summary>
    void InitWheel(bool isPlus, long coins)
    {
        var table = BonusViews.Table<long>(Section, isPlus ? "WheelPlusData" : "WheelData");
        (isPlusWheel, baseCoins, _sku) = (isPlus, coins, coins > 0 && table != null ? GetSku(coins) : null);
        ShowBusy(false);
        FindSceneObjectAndSetActive(Node, "SettlementPanel", false);
        FindSceneObjectAndSetActive(Node, "Rays", !isPlus);
        FindSceneObjectAndSetActive(Node, "PlusRays", isPlus);
        FindTextAndSetText(Panel, "Title", isPlus ? "PLUS WHEEL" : "BONUS WHEEL");
        FindTextAndSetText(Panel, "Prize/Label", isPlus ? "Multiply your prize" : "Multiply your big win");
        FindTextAndSetText(Panel, "BtnAccept/Text", _sku?.PriceText ?? "SPIN");
        BonusViews.Roll(Panel, "Prize/Amount/Text", coins);
        if (table == null) return;
        _view.Wheel.SetWheelData(table, 1,
            (label, value) => label.Text = isPlus ? $"{(long)value}X" : $"X{(long)value}");
        _view.Wheel.CreateData();
        FindTextAndSetText(Panel, "Prize/Text", $"Win up to {BonusViews.Coins(coins * table.GetValueList().Max())}");
    }

    void ShowBusy(bool busy)
    {
        // Closing is blocked while a paid spin runs, and accepting needs a package as well as an
        // idle wheel.
        Panel.Get<Button>("BtnAccept")!.Interactable = !busy && _sku != null;
        (BtnClose!.Node.ActiveSelf, bResponseBackButton) = (!busy, !busy);
    }
}
