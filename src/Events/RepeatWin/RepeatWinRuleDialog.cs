namespace Events.RepeatWin;

/// <summary>What a pack starts. It goes when the promotion does: no pack starts a run any more.</summary>
public sealed class RepeatWinRuleDialog : EventNoticeDialog
{
    protected override void Update()
    {
        base.Update();
        if (MUIDisplayState == UIDisplayState.Normal && !Registration.RepeatWin.IsOn) Close();
    }
}
