using Engine.Animation;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The win in a machine's bar. It counts up; the panel around it lights up meanwhile.</summary>
public class WinText : PlayAnimationMono
{
    const float RollVolume = 0.5f;

    /// <summary>Shown in place of a win of 0.</summary>
    public string wish = "";

    Animator? mAnimator;
    Label? winText;
    Motion? _rolling, _resting;
    bool _goesAlong;

    /// <summary>Where the win stands: what is added later counts from here.</summary>
    public long winStep { get; private set; }

    protected override void Created()
    {
        mAnimator = Node.Parent?.Get<Animator>();
        winText = Get<Label>();
        Show(0);
        Listen<float, long, long, bool>(SlotControllerConstants.OnChangeWinText, OnWinAnimation);
        Listen<float, long, bool>(SlotControllerConstants.AddWinText, AddWinAnimation);
        Listen<long, bool>(SlotControllerConstants.WinGoesAlong, GoAlong);
    }

    public void AddWinAnimation(float duration, long addwin, bool playSound) =>
        OnWinAnimation(duration, winStep, addwin, playSound);

    /// <param name="from">What has been won before; <paramref name="win"/> is added to it within
    /// <paramref name="duration"/> seconds.</param>
    public void OnWinAnimation(float duration, long from, long win, bool playSound)
    {
        // It is on its way there: a spin that has won nothing more doesn't cut it short.
        if (win <= 0 && _rolling is { Done: false } && Get<IncreaseText>()?.target == from) return;
        if (win <= 0 && BetweenSpins.ReelsRun)
        {
            Keep();
            return;
        }
        Halt();
        // What was counted prize by prize, or by a dialog, isn't counted again as a whole.
        var counted = winStep > from && winStep <= from + win;
        if (counted) (from, win) = (winStep, from + win - winStep);
        winStep = from;
        if (win <= 0)
        {
            if (counted) Rest();
            else MonoFun.PlayAnimation(mAnimator, "idle");
            Get<IncreaseText>()?.SetTo(from, 0);
            Show(from);
            return;
        }
        if (playSound) AudioEntity.Instance.PlayRollUp1Effect(RollVolume);
        MonoFun.PlayAnimation(mAnimator, "win");
        var number = Get<IncreaseText>();
        number?.SetTo(from, 0);
        number?.SetTo(from + win, duration);
        _rolling = Tween.Run(0d, 1d, duration, part => winStep = from + (long)(win * part), ActionCurve.Linear,
            owner: this, end: () =>
        {
            winStep = from + win;
            if (playSound)
            {
                AudioEntity.Instance.StopRollUp1Effect();
                AudioEntity.Instance.PlayRollEnd1Effect();
            }
            Rest();
        });
    }

    /// <summary>
    /// Goes up with the number of a dialog that counts the win. What has been shown before stays.
    /// </summary>
    /// <param name="goesOn">The dialog's number doesn't stand yet.</param>
    public void GoAlong(long win, bool goesOn)
    {
        Halt();
        winStep = Math.Max(winStep, win);
        Get<IncreaseText>()?.Follow(winStep, goesOn, catchesUp: !_goesAlong);
        _goesAlong = goesOn;
        if (winStep == 0) Show(0);
    }

    /// <summary>
    /// A new spin takes the count to its end, and the sum stays until the reels stop: who taps on sees what he has won.
    /// </summary>
    void Keep()
    {
        winStep = 0;
        if (_rolling is not { Done: false }) return;
        Halt();
        Get<IncreaseText>()?.Completed();
        Rest();
    }

    void Halt()
    {
        // The end of a roll that is cut short would else stop the sound of the next one.
        if (_rolling is { Done: false }) AudioEntity.Instance.StopRollUp1Effect();
        _rolling?.Kill();
        _resting?.Kill();
    }

    /// <summary>The win stands: it jumps once and goes out.</summary>
    void Rest()
    {
        MonoFun.PlayAnimation(mAnimator, "end");
        _resting = this.After(0.5, () => MonoFun.PlayAnimation(mAnimator, "idle"));
    }

    void Show(long coins) =>
        MonoFun.SetTextWithEmpty_text(winText,
            coins == 0 && wish != "" ? wish : Utilities.ThousandSeparatorNumber(coins));
}
