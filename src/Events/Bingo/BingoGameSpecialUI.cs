/*
 * Shows the share of one step and runs the coupon's button action; the ladder dialog fills it and
 * picks its animation.
 */
namespace Events.Bingo;

/// <summary>One step of the special offer. Its button buys through the player's coupon.</summary>
public sealed class BingoGameSpecialUI : PlayAnimatorMono
{
    [Child("ContentPanel/BtnAccept")] Button buy = null!;

    protected override void Created()
    {
        base.Created();
        buy.Clicked.Add(Buy);
    }

    public void SetSpecialUpto(float share) =>
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Text", Utilities.TestPercentString(share));

    void Buy()
    {
        // Without a coupon or an action the tap ends here, and the ladder stays open.
        if (BingoGameSpecialDialog.Coupon?.GetButtonAction() is not { } action) return;
        Stage.Bus.Send(BingoGameSpecialDialog.CloseBingoGameSpecialDialog);
        action.SetOwnerName(buy.Node.Name).SetOwner(buy.Node).doAction();
    }
}
