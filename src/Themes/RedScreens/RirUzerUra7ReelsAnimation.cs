using Engine.Animation;

namespace Themes.RedScreens;

/// <summary>A lamp for each reel that has stopped, and a sign for the line that is shown.</summary>
public class RirUzerUra7ReelsAnimation : ZuruvUzodeReelsAnimation
{
    public Animator? ReelLight;

    /// <summary>Its children are the lines' signs, in their order.</summary>
    public Node? WinLinePanel;

    public override void StopAnimation()
    {
        base.StopAnimation();
        MonoFun.SetSceneObject_Active(WinLinePanel, false);
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        base.PlayPreRunAnimation(process);
        ReelLight?.Trigger("play");
    }

    public override void PlayUnDrawLineAnimation(int lineIndex)
    {
        if (WinLinePanel is not { Children: var WinLines }) return;
        WinLinePanel.ActiveSelf = true;
        for (var line = 0; line < WinLines.Count; line++) WinLines[line].ActiveSelf = line == lineIndex;
    }

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        ReelLight?.Trigger($"play{reelIndex}");
    }

    public override void CheckSetReelsRunRespin()
    {
        if (State.currentIsRespin) Reverse(static reel => reel % 2 == 0);
    }
}
