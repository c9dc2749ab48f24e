using System.Collections;
using Engine.Controls;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// Offers the buff that raises every wedge, just before the wheel turns. Bought or not, the wheel follows.
/// </summary>
public sealed class PowerWheelSaleDialog : TradeUIDialog
{
    const int FromLevel = 20;

    public static bool IsOffered => UserProfile.Instance.lv >= FromLevel && !Perks.Has(Perks.PowerWheel);

    public override void InitUI()
    {
        base.InitUI();
        var sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", "PowerWheelOffer",
            "Sku"));
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, new() { ["type"] = Perks.PowerWheel });
        FindTextAndSetText(Node, "ContentPanel/BtnAccept/Text", $"BOOST FOR {sku?.PriceText}");
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(sku?.reward));
        Listen("ClosePowerWheelDialogMsg", Close);
        // Outside the centre the thanks for a purchase wait for this dialog, so it can't wait for them.
        Listen<BuffItem>(BuffItem.BuffOpenMsg, buff =>
        {
            if (buff.Type == Perks.PowerWheel && !ShowingUIDialog.IsShowing) Close();
        });
    }

    public override void Close()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        AddCloseOnClick(static () => Stage.Current.Routines.Start(TurnWheel()));
        base.Close();
    }

    /// <summary>The thanks for the purchase open as this closes, and may lead to more: all that comes first.</summary>
    static IEnumerator TurnWheel()
    {
        yield return Wait.While(static () =>
            DialogManager.Instance.Showing.Any(static dialog => dialog is not LobbyBottomAwardDialog));
        if (LobbyBottomAwardMgr.IsMegaWheelGameCollcet() || MidShufflePanel.isCollect)
            LobbyBottomAwardMgr.Instance.OpenHourlyDialog();
    }
}
