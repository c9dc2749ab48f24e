using Game.Actions;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>A booth whose coins come with time. While it waits, a video may end the wait.</summary>
public abstract class TimedBooth : BonusBooth
{
    protected abstract DateTime Due { get; }
    protected abstract int AdStatus { get; }

    /// <summary>The video's placement, and what the server calls the reward.</summary>
    protected abstract (string Placement, string Source) Video { get; }

    public override void OnInitUI()
    {
        base.OnInitUI();
        FindButtonAndSetOnClick(Node, "AdPanel/BtnAccept", () => BonusViews.ShowVideo(Video.Placement, Node));
    }

    protected override void Created()
    {
        base.Created();
        ListenWhileShown<QMAction>($"OnWatch{Video.Placement}AdMsg",
            _ => BonusViews.ReportVideo(Video.Source, static () => { }));
    }

    public override void RefreshUI()
    {
        base.RefreshUI();
        var left = Due - ServerTime.Now;
        FindTextAndSetText(Node, "DoingPanel/Text",
            TimeUtils.GetRemain_Day_TO_HMSR(left > default(TimeSpan) ? left : default));
        var offered = left > default(TimeSpan) && AdStatus == 0 && IRewardVideos.Current.IsSatisfy(Video.Placement);
        FindSceneObjectAndSetActive(Node, "AdPanel", offered);
    }
}
