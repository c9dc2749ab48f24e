namespace Events.TopWinner;

/// <summary>The rules, with the pool as it stands and the number of those who share it.</summary>
public sealed class TopWinnerInfoDialog : EventRulesDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("TablePanel/Viewport/Content/Page1/Share/Text",
            $"When the time is up, the best {TopWinnerManager.Instance.WinnersCount} of your room share the prize pool.");
    }
}
