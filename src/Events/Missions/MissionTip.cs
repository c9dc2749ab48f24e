namespace Events.Missions;

/// <summary>A tip beside the reels that a message brings up.</summary>
public class MissionTip : CommonAniTipPanel
{
    public string message = "";

    protected override void Created()
    {
        base.Created();
        Listen(message, Show);
    }

    protected virtual void Show() => OnOpenAniTipButtonClick();
}
