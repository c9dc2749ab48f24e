/*
 * Shows one devil's hearts and keeps its own count of them, from 0 to Full. Every change of hearts
 * goes through Show, which takes the count before and after, so that only the new hearts play as
 * just won.
 */
namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>A devil above the reels, with the hearts that it has been told of.</summary>
public sealed class RodAzuzeZavizBonusItem : PlayAnimatorMono
{
    const int Full = RodAzuzeZavizData.Full;

    public List<RodAzuzeZavizHeartItem> mHeartItems = [];

    int _hearts;

    public bool IsHitHitFreespin() => _hearts == Full;

    public void OnInit(int c) => Show(c, c);

    public void AddHeart()
    {
        // From 1 heart this is Show(1, 2): the first is held, the second just won, the third
        // awaited. A full devil stays at 3 and plays its last heart again.
        Show(Math.Min(Full - 1, _hearts), Math.Min(Full, _hearts + 1));
        if (IsHitHitFreespin()) Shows.Sound("BonusFull");
    }

    public void AddSuperHeart(int c)
    {
        if (c > 0 && !IsHitHitFreespin()) Show(_hearts, Math.Min(Full, _hearts + c));
    }

    /// <summary>A full one pays, and is empty again.</summary>
    public void HitFreespin()
    {
        if (!IsHitHitFreespin()) return;
        PlayAnimation("win");
        // Emptied at once, so a second call cannot pay again, though the hearts are redrawn only
        // after the win has played.
        _hearts = 0;
        this.After(1, () => OnInit(_hearts));
    }

    void Show(int old, int hearts)
    {
        _hearts = hearts;
        PlayAnimation(IsHitHitFreespin() ? "play" : "idle");
        foreach (var (i, heart) in mHeartItems.Index())
            heart.PlayAnimation(i < old ? "win" : i < hearts ? "play" : hearts == Full - 1 ? "on" : "idle");
    }
}
