namespace Events.RepeatWin;

/// <summary>
/// What a pack starts. After the promotion no pack does: the rules stay for who has a run, and lead to no shop.
/// </summary>
public sealed class RepeatWinRuleDialog : EventNoticeDialog
{
    protected override void Update()
    {
        base.Update();
        if (Registration.RepeatWin.IsOn) return;
        if (RepeatWinBuffItem.Current != null) BtnAccept!.Node.ActiveSelf = false;
        else if (MUIDisplayState == UIDisplayState.Normal) Close();
    }
}
