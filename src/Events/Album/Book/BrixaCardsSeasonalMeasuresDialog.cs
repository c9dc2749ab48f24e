namespace Events.Album.Book;

/// <summary>Tells what has come along from the last season.</summary>
public sealed class BrixaCardsSeasonalMeasuresDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var spins = DictionaryUtil.GetIntByKey(qmAction?.para, "LuckySpinNum");
        Node.Put("ContentPanel/AwardPanel/Stars/Text", $"{DictionaryUtil.GetIntByKey(qmAction?.para, "HistoryBrixaCardStar")}");
        Node.Put("ContentPanel/AwardPanel/Spins/Text", spins < 2 ? $"{spins} Spin" : $"{spins} Spins");
        Node.Tap("ContentPanel/BtnAccept", () =>
        {
            Node.Enable("ContentPanel/BtnAccept", false);
            AlbumViews.Sound("starsfly");
            foreach (var flight in Node.GetAllBelow<CommonBezierPathMove>()) flight.DoMissionStarFly(static () => { });
            this.After(1, Close);
        });
        if (qmAction == null) return;
        EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.SeasonSwitch, new() { ["EventID"] = qmAction.eventID });
    }
}
