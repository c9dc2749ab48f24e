namespace Events.WinnerClub;

public enum Equity { WinnerBooster, Other }

/// <summary>One of a member's advantages; a tap leads to the booster's deals or to the day's tasks.</summary>
public sealed class WinnerClubEquityItemUI : WinnerClubMachineItemUI
{
    public Equity equity = Equity.Other;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", () =>
        {
            if (!WinnerClubManager.IsHaveWinnerClubMemeber()) Refuse();
            else if (equity == Equity.Other) Club.OpenTaskDialog();
            else WinnerBoosterPanel.OpenDeals();
        });
    }
}
