namespace Events.Album;

/// <summary>On both of the album's buttons: announces the season when the configuration asks for it.</summary>
public sealed class NewAlbumTip : CommonAniTipPanel
{
    const string SeasonFormat = "{0} Colection is branded! See more here!";

    protected override void Created()
    {
        base.Created();
        Listen<QMAction>(AlbumMsg.Guide, action =>
        {
            var season = BrixaCardGameManager.Instance.SeasonName.Replace('_', ' ');
            Node.Write("Animation/Text", SeasonFormat.Replace("{0}", season));
            OnOpenAniTipButtonClick();
            action.onEnd();
        });
    }
}
