/*
 * Keeps a tile's lock in step with membership, and slides a panel in and out to explain a refusal.
 */
namespace Events.WinnerClub;

/// <summary>A tile of the lounge that is locked to guests, and tells them how to get in.</summary>
public class WinnerClubMachineItemUI : Component
{
    Motion? _hiding;

    protected static WinnerClubManager Club => WinnerClubManager.Instance;

    protected override void Created()
    {
        Listen(WinnerClubPanel.WinnerClubEnd, Refresh);
        Refresh();
    }

    void Refresh() => Node.Switch("Lock", !WinnerClubManager.IsHaveWinnerClubMemeber());

    public void Refuse()
    {
        // A member can be refused too, for want of a trip; a guest lacks the card.
        Node.Write("LockPanel/Text", WinnerClubManager.IsHaveWinnerClubMemeber() ? "THE NEXT TRIP LEAVES SOON"
            : $"REACH {Utilities.ThousandSeparatorNumber(Club.pointCount)} CLUB POINTS "
                + $"TO GET YOUR {Club.buffTime}-DAY CARD");
        MonoFun.FindAnimatorSetTrigger(Node, "LockPanel", "in");
        // A second tap drops the waiting "out", so the panel stays 2 seconds from the last tap.
        _hiding?.Kill();
        _hiding = this.After(2, () => MonoFun.FindAnimatorSetTrigger(Node, "LockPanel", "out"));
    }
}
