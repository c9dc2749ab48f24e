using Engine.Animation;
using Game.Slots.Kit;

namespace Themes.Locks;

/// <summary>Held wilds show their other face, and the reels that respin are lit.</summary>
public class DoderavirIderizReelsAnimation : HeldReelsAnimation
{
    /// <summary>From a wild to its face in respins.</summary>
    const int OtherFace = 8;

    public ReelMarks? reelRespinAnimationList;
    public List<Animator> respinEffectAnimatorList = [];

    readonly Dictionary<int, BaseSymbolElement> wildSymbolElement = [];

    public override void PlayFirstRespinBeginAnimation()
    {
        foreach (var reel in Data.lockPosition.Keys.Select(key => Utilities.CastValueInt(key)))
        {
            if (machineController.Reels[reel].positionMap.GetValueOrDefault(DrumRules.Middle) is not { } wild) continue;
            Turn(wild, Data.At(reel, DrumRules.Middle)!.Index + OtherFace);
            wildSymbolElement[reel] = wild;
        }
        foreach (var effect in respinEffectAnimatorList) effect.Trigger("bonus");
    }

    public override void PlayEndRespinEndAnimation()
    {
        for (var reel = 0; reel < machineController.Reels.Count; reel++)
            Fade.Switch(reelRespinAnimationList?.At(reel), !wildSymbolElement.ContainsKey(reel));
    }

    /// <summary>Respins that go on because nothing was won have no win to pause on.</summary>
    public override void PlayRespiningAnimation(OnPreRunProcess onPreRunProcess) => this.After(
        wildSymbolElement.ContainsKey(1) ? 1 : 0, () =>
    {
        base.PlayRespiningAnimation(onPreRunProcess);
        PlayEndRespinEndAnimation();
    });

    public override void PlayNormalAwardAnimation()
    {
        reelRespinAnimationList?.HideAll();
        base.PlayNormalAwardAnimation();
    }

    public override void PlayFinishRespinAnimation()
    {
        if (!machineController.HasWin())
            foreach (var (reel, wild) in wildSymbolElement) Turn(wild, Data.At(reel, DrumRules.Middle)!.Index);
        foreach (var effect in respinEffectAnimatorList) effect.Trigger("idle");
        wildSymbolElement.Clear();
    }

    /// <summary>When the next spin sets off meanwhile, a wild keeps the face it has, and is soon whole again.</summary>
    void Turn(BaseSymbolElement wild, int face)
    {
        var group = wild.Node.GetOrAdd<Group>();
        Tween.Run(-1f, 1f, 0.3, way =>
        {
            var leaves = !State.currentIsRespin;
            if (!leaves && way > 0 && wild.symbolValue != face) wild.symbolValue = face;
            group.Alpha = leaves ? Math.Clamp(group.Alpha + 0.15f, MathF.Abs(way), 1) : MathF.Abs(way);
        }, ActionCurve.Linear, owner: wild);
    }
}
