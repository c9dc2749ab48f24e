namespace Events.Album;

/// <summary>The album in the lobby's strip: it counts wheels and lucky spins, and announces a new season.</summary>
public sealed class BrixaCardGameButton : LobbyIndieGameButton
{
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(AlbumMsg.Changed, () => OnCardsChanged(false));
        Listen<QMAction>(AlbumMsg.Guide, action =>
        {
            Node.Put("NewAlbumTipPanel/Animation/Text", $"{Album.SeasonName.Replace('_', ' ')} Colection is branded! See more here!");
            Node.Get<CommonAniTipPanel>("NewAlbumTipPanel")?.OnOpenAniTipButtonClick();
            action.onEnd();
        });
    }

    /// <summary>The next season brings a button of its own.</summary>
    protected override void Update()
    {
        if (Album.IsGameValid() && Album.IsIndieGameExpire()) Album.UpdateStatus();
        base.Update();
    }

    protected override void OnCardsChanged(bool bySpin) => Node.Badge("RedPoint", Album.Waiting);
}
