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

    void Refresh()
    {
        var cards = BrixaCardGameManager.Instance.Season.GetAllCardList();
        var held = cards.Count(static card => card.IsCollected());
        Node.Get<SmoothBar>("Slider")?.SetValue((float)held / Math.Max(1, cards.Count));
        Node.Put("Text", $"{held}/{cards.Count}");
        // What a spin has won is told when its reels have stopped.
        if (Game.Slots.Runtime.BetweenSpins.Now) ShowWaiting();
    }

    void ShowWaiting() => Node.Badge("RedPoint", BrixaCardGameManager.Instance.Waiting);
}
