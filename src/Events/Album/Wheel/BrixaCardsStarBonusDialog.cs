/*
 * Spawns one item for each of the season's star wheels, then keeps the star total and the daily
 * line current. ShowState runs at the end of InitUI and again on each AlbumMsg.Changed, reading
 * the season afresh.
 */
namespace Events.Album.Wheel;

/// <summary>The star wheels side by side, under the player's stars and the turns left today.</summary>
public sealed class BrixaCardsStarBonusDialog : UIDialog
{
    const string Today = "ContentPanel/Today/Text";

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        foreach (var (i, wheel) in Album.Season.wheelStarList.Index())
            Node.Spawn("ContentPanel/Wheels", "BrixaCardStarWheelItem").Get<BrixaCardStarWheelItem>()!.InitUI(wheel, i);
        Listen(AlbumMsg.Changed, ShowState);
        ShowState();
    }

    void ShowState()
    {
        var season = Album.Season;
        Node.Write("ContentPanel/Stars/Text",
            $"YOU HAVE {AlbumViews.Star} {AlbumViews.Coins(season.GetMoreStarCount())}");
        // A countdown from an earlier call may still own this label, so it is stopped before
        // either branch writes there.
        Node.Get<CountdownText>(Today)?.Stop();
        if (season.dailyWheelNum > 0) Node.Write(Today, AlbumViews.Spins(season.dailyWheelNum) + " LEFT TODAY");
        else CountdownText.Start(Node, Today, ServerTime.Tomorrow, Album.AskStock, "NEXT IN {0}");
    }
}
