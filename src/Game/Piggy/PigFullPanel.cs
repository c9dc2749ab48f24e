/*
 * Tells of a full pot when PigFull asks for it, or when a "ShowPigTips" action runs while no
 * machine is open. Both ways go through Ask, and OpenTipPanel then fills in payout and price. The
 * button closes the tip and leads on to the piggy bank.
 */
using Game.Actions;
using Game.Shop;

namespace Game.Piggy;

/// <summary>The tip that tells of a full pot, with its payout and price.</summary>
public sealed class PigFullPanel : AniTipPanel
{
    public const string OpenPigFullPanelMsg = "OpenPigFullPanelMsg";

    [Child("Animation")] Node panel = null!;

    protected override void Created()
    {
        base.Created();
        Listen(OpenPigFullPanelMsg, Ask);
        Listen<QMAction>("ShowPigTips", OpenPig);
        MonoFun.FindButtonAndSetOnClick(panel, "BtnAccept", () =>
        {
            CloseTipPanel();
            PiggyEvents.OpenPiggy(Node);
        });
    }

    void OpenPig(QMAction action)
    {
        if (PlayContext.Current.Machine == null && PiggyEvents.Pot?.IsFull() == true) Ask();
        // Called whether or not the tip is shown, so that the action ends either way.
        action.onEnd();
    }

    void Ask() => ShowAniTipsPane(ETipPanelType.PiggyFull);

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        // Without a pot or a known package there is no payout or price to write, so the panel is
        // not switched on.
        if (PiggyEvents.Pot is not { } pot || PaymentManager.GetInstance.getSku(pot.Sku) is not { } sku) return;
        panel.ActiveSelf = true;
        MonoFun.FindTextAndSetText(panel, "CoinsText", Utilities.GoldCoins(pot.FinalCoins()));
        MonoFun.FindTextAndSetText(panel, "BtnAccept/PriceText",
            PiggyEvents.IsFree ? "FREE BREAK" : FormattableString.Invariant($"BREAK FOR $ {sku.price}"));
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        // The state is read when the delay ends, so a tip that was reopened meanwhile stays
        // visible.
        this.After(outAniDuration, () => panel.ActiveSelf = open);
    }
}
