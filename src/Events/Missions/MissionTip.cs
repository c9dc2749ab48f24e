namespace Events.Missions;

/// <summary>A tip beside the reels that a message brings up.</summary>
public class MissionTip : CommonAniTipPanel
{
    public string message = "";

    /// <summary>The mission was collected while its notice waited for those of a new level.</summary>
    bool _collected;

    public override bool IsOld(QMEvent? news) => _collected || base.IsOld(news);

    protected override void Created()
    {
        base.Created();
        if (message == MissionMsg.Completed) Listen(MissionMsg.Collected, () => _collected = true);
        Listen(message, () =>
        {
            _collected = false;
            Show();
        });
    }

    protected virtual void Show() => OnOpenAniTipButtonClick();
}
