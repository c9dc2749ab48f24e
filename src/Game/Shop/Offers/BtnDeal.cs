/*
 * Shows a tag while the current offer's end lies ahead, and tells BuyPanelMsg listeners whether it
 * shows. The end is read at creation, on SetDealTime and after a completed purchase; the countdown
 * hides the tag when it runs out.
 */
using Engine.Controls;
using Game.Actions;

namespace Game.Shop.Offers;

/// <summary>Hangs below the lobby's buy button while an offer's time runs, and opens that offer.</summary>
public sealed class BtnDeal : Component
{
    public const string SetDealTime = "SetDealTime";

    [Child("Tag")] Button tag = null!;

    protected override void Created()
    {
        Listen(SetDealTime, SetButtonTime);
        Listen(BuyPanel.BuyPanelEventComplete, () =>
        {
            BuyPanelComplete();
            Stage.Post(SetButtonTime);
        });
        tag.Clicked.Add(() =>
        {
            SlotEventPoint.OnShopClickClose(static () => { });
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
        SetButtonTime();
    }

    void SetButtonTime()
    {
        // The posted call may arrive after this component is gone.
        if (!this.Exists()) return;
        // The default offer's end counts only when Run gives no end for the deal.
        var end = OfferTime.Deal.Run() ?? OfferTime.Default.End;
        Show(end > ServerTime.Now);
        if (tag.Node.ActiveSelf) CountdownText.Start(tag.Node, "Time", end, () => Show(false));
    }

    void Show(bool running) => Stage.Bus.Send(BuyPanel.BuyPanelMsg, tag.Node.ActiveSelf = running);

    static void BuyPanelComplete()
    {
        if (GroupConfig.hasOneTimeOfferValue <= 1) OfferTime.Deal.Stop();
    }
}
