/*
 * Turns the anticipation messages of a slot machine into animation names and plays them through
 * the base class. Idle has one fixed animation, while in and out depend on mAnticipationShakeType,
 * which is read as each message arrives.
 */
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// The member names become part of the animation names built by In, so renaming one changes which
/// animation is requested.
/// </summary>
public enum EMachineCameraAnticipationShakeType { Normal = 0, ShakeWeak = 1, ShakeStrong = 2 }

/// <summary>Moves a machine's whole view when something big is coming: the scene's rig carries it.</summary>
public class NormalCameraAniMgr : PlayAnimationMono
{
    public int AnticipationUpCounter;

    /// <summary>The top bar moves with the view.</summary>
    public bool IsTopPanelSynchronous = true;

    public EMachineCameraAnticipationShakeType mAnticipationShakeType = EMachineCameraAnticipationShakeType.ShakeStrong;

    protected override void Created()
    {
        Listen("OnSceneInit", OnSceneInitMsg);
        Listen(SlotControllerConstants.PlayAnticipationIdleAniMsg, OnPlayAnticipationIdleAniMsg);
        Listen(SlotControllerConstants.PlayAnticipationInAniMsg, OnPlayAnticipationInAniMsg);
        Listen(SlotControllerConstants.PlayAnticipationOutAniMsg, OnPlayAnticipationOutAniMsg);
        OnInitAnimator();
    }

    public virtual void OnSceneInitMsg() { }

    void OnPlayAnticipationIdleAniMsg() => PlayAnimation("atc_idle");
    void OnPlayAnticipationInAniMsg() => PlayAnimation(In(mAnticipationShakeType));

    void OnPlayAnticipationOutAniMsg()
    {
        AnticipationUpCounter = 0;
        PlayAnimation(Out(mAnticipationShakeType));
    }

    internal static string In(EMachineCameraAnticipationShakeType type) => $"atc_in_{type}";
    /// <summary>
    /// Both shakes share one way out: ShakeWeak goes in with "atc_in_ShakeWeak" but leaves with
    /// "atc_out_Shake".
    /// </summary>
    internal static string Out(EMachineCameraAnticipationShakeType type) =>
        type == EMachineCameraAnticipationShakeType.Normal ? "atc_out_Normal" : "atc_out_Shake";
}
