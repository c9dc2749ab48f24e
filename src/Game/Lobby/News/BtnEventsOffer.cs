using Engine.Controls;
using Game.Dialogs;

namespace Game.Lobby.News;

/// <summary>Opens the list of events, and counts those that the player hasn't looked at today.</summary>
public sealed class BtnEventsOffer : DialogButton
{
    [Child] Button button = null!;
    [Child("RedPoint")] RedPointUI mRedPoint = null!;

    public BtnEventsOffer() => dialog = nameof(EventListDialog);

    protected override void Created()
    {
        base.Created();
        foreach (var message in new[] { EventListDataManager.RefreshBtnEventsOfferUIMsg, "LevelUpMag", "OnSceneInit",
            CarouselAdUnitItem.RefreshAds })
            Listen(message, Refresh);
        Refresh();
    }

    /// <summary>As for the daily bonus: the next gift comes with the new day, and that with the next lobby.</summary>
    protected override void Open()
    {
        if (EventListDataManager.HasCollectTodayAward() && NewDay.IsDue)
            DialogManagerInstance.OpenSceneExchange(null, null, "Lobby");
        else base.Open();
    }

    void Refresh()
    {
        button.Interactable = EventListDataManager.Instance.GetValidQMEventList().Count > 0;
        mRedPoint.RefreshUI(EventListDataManager.Instance.GetHasNotShowActivityCount());
    }
}
