using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>Some reels run the other way during respins.</summary>
public class RespinReverseReelsAnimation : RespinReelsAnimation
{
    public bool IsNeedReverseInRespin;

    /// <summary>By reel; those beyond it keep their direction.</summary>
    public List<bool> ReelsReverse = [];

    /// <summary>By reel: shown until it stops.</summary>
    public List<Node> RespinReverseGos = [];

    public Node? RespinReverseMask;

    public override void OnInit()
    {
        base.OnInit();
        StopRespinReverseAnimation(-1);
    }

    // The reels may start inside the base's step, and must know their direction by then.
    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        Turn();
        base.PlayPreRunAnimation(process);
    }

    public override void PlayRespinReverse()
    {
        if (IsNeedReverseInRespin && State.currentIsRespin) PlayRespinReverseAnimation();
    }

    public override void PlayFinishRespinAnimation() => StopRespinReverseAnimation(-1);

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        StopRespinReverseAnimation(reelIndex);
    }

    public virtual void PlayRespinReverseAnimation() => ShowMarks(true);

    /// <param name="reelIndex">Below 0 for all, which then run downwards again.</param>
    public void StopRespinReverseAnimation(int reelIndex)
    {
        if (!IsNeedReverseInRespin) return;
        MonoFun.SetSceneObject_Active(RespinReverseGos.ElementAtOrDefault(reelIndex), false);
        if (reelIndex >= 0) return;
        ShowMarks(false);
        ResetReelsRunRespin();
    }

    public virtual void ResetReelsRunRespin()
    {
        foreach (var reel in machineController.Reels) reel.Turn(upwards: false);
    }

    void Turn()
    {
        if (!IsNeedReverseInRespin || !State.currentIsRespin) return;
        foreach (var (reel, reverse) in machineController.Reels.Zip(ReelsReverse)) reel.Turn(reverse);
    }

    void ShowMarks(bool shown)
    {
        foreach (var mark in RespinReverseGos) mark.ActiveSelf = shown;
        MonoFun.SetSceneObject_Active(RespinReverseMask, shown);
    }
}
