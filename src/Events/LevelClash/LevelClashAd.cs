using Game.Lobby;

namespace Events.LevelClash;

/// <summary>The banner says when the goal is reached and its games are played: only the next one brings more.</summary>
public sealed class LevelClashAd : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen(LevelClashManager.RefreshLevelClash, Show);
        Listen(LevelClashManager.RefreshLevelClashGame, Show);
    }

    public override void StartSetDown()
    {
        base.StartSetDown();
        Show();
    }

    void Show()
    {
        // Until then the banner names the level that opens the event.
        if (mCarouselAdItem?.IsLocked != false) return;
        var played = LevelClashManager.Instance.IsPlayed;
        Node.Write("Label/Text", played ? "GOAL REACHED" : "LEVEL UP!");
        Node.Write("Play/Text", played ? "DONE" : "PLAY");
    }
}
