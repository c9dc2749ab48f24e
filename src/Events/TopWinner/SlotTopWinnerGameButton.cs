using Events.Contests;

namespace Events.TopWinner;

/// <summary>The way to the open goal. It calls the panel in, or leads to the choice.</summary>
public sealed class SlotTopWinnerGameButton : ContestButton
{
    static TopWinnerManager Top => TopWinnerManager.Instance;

    protected override void Created()
    {
        base.Created();
        Follow(TopWinnerManager.TasksMsg);
        Follow(TopWinnerData.RankMsg);
    }

    public override void OnButtonClick()
    {
        if (TopWinnerManager.Record == null) base.OnButtonClick();
        else Stage.Bus.Send(CollectTopWinnerPanel.Message);
    }

    protected override void Refresh() => Show(
        TopWinnerManager.Record == null ? "JOIN" : Utilities.TestPercentString1(Top.ShownProgress()),
        Top.ShownProgress(), Top.Collectable);
}
