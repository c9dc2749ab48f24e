namespace Events.Album;

/// <summary>The album beside the reels, with how full it is.</summary>
public sealed class SlotBrixaCardButton : BackLoadButton
{
    protected override void Created()
    {
        base.Created();
        Listen(AlbumMsg.Changed, Refresh);
        Listen("OneSpinEndMsg", ShowWaiting);
        Refresh();
        ShowWaiting();
    }

    /// <summary>The next season brings a button of its own.</summary>
    protected override void Update()
    {
        BrixaCardGameManager.Instance.CheckSeasonEnd();
        base.Update();
    }

    public override void OnButtonClick()
    {
        Node.GetBelow<NewAlbumTip>()?.OnCloseAniTipButtonClick();
        base.OnButtonClick();
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }

    void Refresh()
    {
        var season = BrixaCardGameManager.Instance.Season;
        Node.Get<SmoothBar>("Slider")?.SetValue(season.GetCollectProgress());
        Node.Write("Text", season.GetBrixaCardCollectProgressText());
        // What a spin has won is told when its reels have stopped.
        if (Game.Slots.Runtime.BetweenSpins.Now) ShowWaiting();
    }

    void ShowWaiting() => Node.Badge("RedPoint", BrixaCardGameManager.Instance.Waiting);
}
