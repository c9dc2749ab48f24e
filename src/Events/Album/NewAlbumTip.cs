namespace Events.Album;

/// <summary>
/// On both of the album's buttons: announces the season when the configuration asks for it. Beside the reels all tips
/// show at the top of the column, so that one has to name the album in its own words.
/// </summary>
public sealed class NewAlbumTip : CommonAniTipPanel
{
    /// <summary>With the season for {0}.</summary>
    public string SeasonFormat = "{0} Collection is brand-new! See more here!";

    bool _waits;

    protected override void Created()
    {
        base.Created();
        Listen<QMAction>(AlbumMsg.Guide, action =>
        {
            if (PlayContext.Current.Machine != null)
            {
                if (BrixaCardGameManager.ToldBesideReels)
                {
                    action.onEnd();
                    return;
                }
                BrixaCardGameManager.ToldBesideReels = true;
            }
            // In the lobby the daily bonus and others would cover it.
            if (PlayContext.Current.Machine == null) _waits = true;
            else Announce();
            action.onEnd();
        });
        Listen("EnterApp", () =>
        {
            if (_waits) Announce();
            _waits = false;
        });
    }

    void Announce()
    {
        var season = BrixaCardGameManager.Instance.SeasonName.Replace('_', ' ');
        Node.Write("Animation/Text", SeasonFormat.Replace("{0}", season));
        OnOpenAniTipButtonClick();
    }
}
