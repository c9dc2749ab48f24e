using Events.Contests;

namespace Events.TopWinner;

/// <summary>Says what a purchase in the bonus time adds to the prize of each rank.</summary>
public sealed class TopWinnerBonusDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Text", "Top Winner’s prizes:\n" + string.Join("   ", TopWinnerManager.Instance
            .GetBonusList().Select(static row => $"#{row.First}-{row.Last}:\u00A0+{Places.Percent(row.Rate)}")));
        // One purchase is all that it takes.
        if (TopWinnerManager.Instance.GetBonusPanelFlag)
            Node.Write("ContentPanel/Figure", "YOUR PRIZE IS RAISED");
    }
}
