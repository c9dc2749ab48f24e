namespace Events.Snakes;

/// <summary>The time is up. However it is left, the board closes with it.</summary>
public sealed class SnakeLadderGameExpireDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        AddCloseOnClick(static () => Stage.Current.Bus.Send(SnakesMsg.Expired));
    }
}
