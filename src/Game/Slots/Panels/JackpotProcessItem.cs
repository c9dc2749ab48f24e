using Engine.Animation;
using Engine.Input;
using Game.Audio;
using Game.Slots.Bonus;

namespace Game.Slots.Panels;

/// <summary>One jackpot above the reels: locked while the bet is too low for it. A tap raises the bet.</summary>
public class JackpotProcessItem : PlayAnimatorMono, IPressable
{
    public int mJackpotIndex;

    /// <summary>Shown when the jackpot unlocks.</summary>
    public JackpotTips? JackpotTips;

    /// <summary>Of the picture alone.</summary>
    public Animator? mJackpotAni;

    /// <summary>Open, there is no bet to raise: it takes no taps.</summary>
    public bool Pressable => IsLocked;

    protected bool IsLocked { get; set; }

    public void OnClick(Touch touch) => OnPointerClick();
    public virtual void OnPointerClick() => Stage.Bus.Send(OnJackpotProcess.OnSetJackpotIndexMsg, mJackpotIndex);

    public virtual void UnLockJackpot()
    {
        UnLockJackpotNoTips();
        AudioManager.Instance.PlayEffectAudio("JackpotUnlock");
        JackpotTips.Living()?.ShowAniTipsPane();
    }

    public virtual void OnInit()
    {
        IsLocked = false;
        MonoFun.PlayAnimation(mJackpotAni, "idle");
        PlayAnimation("nolock");
    }

    public virtual void UnLockJackpotNoTips()
    {
        IsLocked = false;
        PlayAnimation("unlock");
        MonoFun.PlayAnimation(mJackpotAni, "unlock");
    }

    public virtual void LockJackpot()
    {
        IsLocked = true;
        PlayAnimation("lock");
        MonoFun.PlayAnimation(mJackpotAni, "lock");
    }

    public virtual void Win() => MonoFun.PlayAnimation(mJackpotAni, "win");
    public virtual void Idle() => MonoFun.PlayAnimation(mJackpotAni, "idle");
}
