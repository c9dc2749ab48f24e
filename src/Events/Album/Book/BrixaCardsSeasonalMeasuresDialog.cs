/*
 * Shows the stars and spins named in the action's data. The event is removed and reported to the
 * server as the dialog opens, not at the tap on the button, which only plays the flights and
 * closes.
 */
namespace Events.Album.Book;

/// <summary>Tells what has come along from the last season.</summary>
public sealed class BrixaCardsSeasonalMeasuresDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var spins = DictionaryUtil.GetIntByKey(qmAction?.para, "LuckySpinNum");
        var stars = DictionaryUtil.GetIntByKey(qmAction?.para, "HistoryBrixaCardStar");
        Node.Write("ContentPanel/AwardPanel/Stars/Text", stars);
        Node.Write("ContentPanel/AwardPanel/Spins/Text", spins < 2 ? $"{spins} Spin" : $"{spins} Spins");
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            // Keeps a second tap from starting the flights again before the dialog closes.
            Node.Enable("ContentPanel/BtnAccept", false);
            if (stars + spins > 0) AlbumViews.Sound("starsfly");
            if (stars > 0)
                Node.Get<CommonBezierPathMove>("ContentPanel/StarFlyPanel")!.DoMissionStarFly(static () => { });
            if (spins > 0)
                Node.Get<CommonBezierPathMove>("ContentPanel/CardFlyPanel")!.DoMissionStarFly(static () => { });
            this.After(1, Close);
        });
        if (qmAction == null) return;
        EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        // The amount is 0: the request carries the event's ID, not coins.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.SeasonSwitch, new() { ["EventID"] = qmAction.eventID });
    }
}
