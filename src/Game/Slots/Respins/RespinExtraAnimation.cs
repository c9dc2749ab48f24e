using Engine.Animation;
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>The light, panel and background of a <see cref="RespinReelManager"/>. All may be missing.</summary>
public class RespinExtraAnimation : ReelsAnimation
{
    public Node? respinRunAnimation, respinChangeAnimation, respinReelRunAnimation, respinSymbolAppearAnimation;

    /// <summary>They play "bonus", "spin", "idle", "up" and "down"; "in"; "reel1", "reel2" and "hide".</summary>
    public Animator? respinLight, respinPanel, respinBG;

    /// <summary>From the first nudge until the respin starts.</summary>
    public bool nowIsRespin { get; set; }

    protected override void Created()
    {
        base.Created();
        Listen<bool>(RespinReelManager.RESPIN_RUN_ANIMATION, RespinRunAnimation);
        Listen<bool>(RespinReelManager.RESPIN_CHANGE_ANIMATION, RespinChangeAnimation);
        Listen<bool>(RespinReelManager.RESPIN_REEL_RUN_ANIMATION, RespinReelRunAnimation);
    }

    public void RespinRunAnimation(bool play) => Show(play, respinRunAnimation, respinChangeAnimation);
    public void RespinChangeAnimation(bool play) => Show(play, respinSymbolAppearAnimation);
    public void RespinReelRunAnimation(bool play) => Show(play, respinReelRunAnimation, respinChangeAnimation);
    public void SetAnimation(string trigger) => respinLight?.Trigger(trigger);
    public void SetAnimationBG(string trigger) => respinBG?.Trigger(trigger);

    public void EnterRespin()
    {
        nowIsRespin = false;
        respinPanel?.Trigger("in");
        AudioEntity.Instance.PlayRespin1Effect();
        SetAnimation("bonus");
    }

    /// <summary>Without a sound, and also when the player wants the reels to stop.</summary>
    public override void PlayAnticipationAnimation(int reelIndex)
    {
        ShowAnticipation(reelIndex, true);
        machineController.OnAnticipationAnimationPlay(reelIndex);
    }

    static void Show(bool shown, params ReadOnlySpan<Node?> nodes)
    {
        foreach (var node in nodes) MonoFun.SetSceneObject_Active(node, shown);
    }
}
