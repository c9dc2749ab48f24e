using Engine.Animation;
using Game.Slots.Respins;

namespace Themes.RedScreens;

/// <summary>Lights the window while a series of respins runs, in which some reels turn the other way.</summary>
public class ZuruvUzodeReelsAnimation : RespinReelsAnimation
{
    /// <summary>Plays "in" and "out".</summary>
    public Animator? respinAnimator;

    /// <summary>Four patterns, such as "101": which reels run backwards. With fewer none does.</summary>
    public List<string> styleList = [];

    public override void CheckSetReelsRunRespin()
    {
        if (!State.currentIsRespin || styleList.Count < 4) return;
        var pattern = styleList[Stage.Random.Next(4)];
        Reverse(reel => reel < pattern.Length && pattern[reel] == '1');
    }

    public override void PlayNextIsRespinAnimation() => this.After(1, () => respinAnimator?.Trigger("in"));

    public override void PlayFinishRespinAnimation()
    {
        Reverse(static _ => false);
        respinAnimator?.Trigger("out");
    }

    protected void Reverse(Func<int, bool> backwards)
    {
        foreach (var reel in machineController.Reels) reel.Turn(backwards(reel.IndexOfDisplay));
    }
}
