namespace Events.Album;

/// <summary>The album in the lobby's strip: it counts wheels and lucky spins, and announces a new season.</summary>
public sealed class BrixaCardGameButton : LobbyIndieGameButton
{
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(AlbumMsg.Changed, () => OnCardsChanged(false));
    }

    /// <summary>The next season brings a button of its own.</summary>
    protected override void Update()
    {
        Album.CheckSeasonEnd();
        base.Update();
    }

    public override void OnButtonClick()
    {
        Node.GetBelow<NewAlbumTip>()?.OnCloseAniTipButtonClick();
        base.OnButtonClick();
    }

    protected override void OnCardsChanged(bool bySpin) => Node.Badge("RedPoint", Album.Waiting);
}
