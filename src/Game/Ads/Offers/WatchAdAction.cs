using Game.Actions;
using Game.Inbox;

namespace Game.Ads.Offers;

/// <summary>
/// The button of a letter that offers a video. It ends at once, since a video that is left reports no reward.
/// </summary>
public sealed class WatchAdAction(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        var item = AdUse.Offer(AdUse.WatchAVideo, ownerIsQMEvent ? null : owner);
        AdManager.LogAdClick(AdUse.WatchAVideo, item);
        if (item != null) item.Show();
        else if (EventManager.Instance.GetSeverEventByID(eventID) is { } letter)
            Stage.Current.Bus.Send(InboxItemUI.ShowInboxItemButtonTipMsg, letter);
        onEnd();
    }
}
