namespace Events.TopWinner;

/// <summary>The rules, with the pool as it stands and the number of those who share it.</summary>
public sealed class TopWinnerInfoDialog : EventRulesDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var winners = TopWinnerManager.Instance.WinnersCount;
        Node.Write("TablePanel/Viewport/Content/Page1/Share/Text",
            $"When the time is up, the best {winners} of your room share the prize pool.");
    }
}
