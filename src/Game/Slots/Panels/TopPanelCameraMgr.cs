using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// Lets the top bar move as the view does. Where the view stands still, or leaves the bar alone, it goes.
/// </summary>
public class TopPanelCameraMgr : PlayAnimationMono
{
    public EMachineCameraAnticipationShakeType mAnticipationShakeType;

    /// <summary>Above 0 the bar goes back with the next way out.</summary>
    public int AnticipationUpCounter;

    protected override void Created()
    {
        Listen("OnSceneInit", CheckTopPanelSynchronous);
        Listen(SlotControllerConstants.PlayAnticipationIdleAniMsg, Idle);
        Listen(SlotControllerConstants.PlayAnticipationInAniMsg, In);
        Listen(SlotControllerConstants.PlayAnticipationOutAniMsg, Out);
    }

    public void CheckTopPanelSynchronous()
    {
        if (SlotController.Current?.Node.GetBelow<NormalCameraAniMgr>() is { IsTopPanelSynchronous: true } view)
            mAnticipationShakeType = view.mAnticipationShakeType;
        else Destroy();
    }

    void Idle() => PlayAnimation("atc_idle");
    void In() => PlayAnimation(NormalCameraAniMgr.In(mAnticipationShakeType));

    void Out()
    {
        if (AnticipationUpCounter <= 0) return;
        AnticipationUpCounter = 0;
        PlayAnimation(NormalCameraAniMgr.Out(mAnticipationShakeType));
    }
}
