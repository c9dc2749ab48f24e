/*
 * Builds one node per step of the challenge, placed by its share of the target, and draws bar,
 * count and steps through Show, which a derived dialog can call repeatedly to animate them.
 */
namespace Events.Album.Spin;

/// <summary>The track of lucky cards as far as the player has seen it; by itself, the finished one.</summary>
public class BrixaCardLuckyChallengeDoneDialog : UIDialog
{
    readonly List<LuckyCardChallengeNodeUI> _steps = [];

    protected static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        var (season, strip) = (Album.Season, Node.Get<SliderNodeParentPanel>("ContentPanel/NodePanel")!);
        // Cards beyond the target would push the bar past its end, so the count is capped.
        var seen = Math.Min(Album.HistroyCollectedLuckyCard, season.LuckyCardTarget);
        foreach (var step in season.mLuckyCardChallenge)
        {
            var view = strip.Node.Spawn("", "LuckyChallengeNode").Get<LuckyCardChallengeNodeUI>()!;
            strip.AddNode(view.Node, (float)step.LuckyCard / season.LuckyCardTarget);
            view.InitLuckyCardChallengeNode(step, seen);
            _steps.Add(view);
        }
        Node.OnTap("ContentPanel/BtnAccept", Accept);
        // Steps already reached were marked when they were set up, so this first call pops none of
        // them.
        Show(seen);
    }

    protected virtual void Accept() => Close();

    protected void Show(float cards)
    {
        var target = Album.Season.LuckyCardTarget;
        foreach (var step in _steps) step.Pass(cards);
        Node.Bar("ContentPanel/Slider", cards / target, "");
        Node.Write("ContentPanel/Count/Text", $"{(int)cards}/{target}");
    }
}
