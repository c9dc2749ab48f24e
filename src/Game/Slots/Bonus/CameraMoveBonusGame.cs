using Engine.Animation;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>A bonus in a scene above the reels: the view goes up to it and comes down again.</summary>
public class CameraMoveBonusGame : BonusGame
{
    public const string BGM = "Wheel_bgm", Spin = "Wheel_spin", Win = "WheelWin";

    /// <summary>Seconds that the view takes.</summary>
    protected const float MoveTime = 0.9f;

    /// <summary>What moves; without it, the machine's view that the game lies in.</summary>
    public Node? t;

    /// <summary>Plays while the view is up; empty leaves the machine's music on.</summary>
    public string music = BGM;

    protected Animator? camerAnimator, WheelAnimator;

    public override bool HidesSpinButton => true;

    public override void TranIn()
    {
        camerAnimator = (t ?? Node.GetAbove<NormalCameraAniMgr>()?.Node)?.Get<Animator>();
        WheelAnimator = Get<Animator>();
    }

    public override void OnEnterGame() => MoveUp();

    public override void OnGameEnd()
    {
        MoveDown();
        base.OnGameEnd();
    }

    public virtual void MoveUp()
    {
        MonoFun.PlayAnimation(camerAnimator, "Up");
        Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraInAniMsg);
        if (music != "") StartMusic(music);
    }

    public virtual void MoveDown()
    {
        MonoFun.PlayAnimation(camerAnimator, "Down");
        Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraOutAniMsg);
        if (music != "") EndMusic(music);
    }

    /// <summary>Called by a clip of the view through <see cref="BonusGameCameraEvent"/>.</summary>
    public virtual void DoPlay(string aniTrigger) { }

    public virtual void PlayWheelAnimation(string trigger) => MonoFun.PlayAnimation(WheelAnimator, trigger);
}
