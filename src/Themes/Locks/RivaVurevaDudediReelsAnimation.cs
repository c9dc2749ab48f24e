/*
 * Keeps the base's win displays out of respins and plays a sequence of its own there.
 * PlayPostAwardAnimation queues the plain win, the multiplier if above 1, and the base's win
 * animation, then hands control back through process.OnGameEnd. The machine data must have settled
 * the award first, since the multiplier just used and the next one are both read from it.
 */
using Engine.Animation;
using Game.Slots.Respins;

namespace Themes.Locks;

/// <summary>
/// Shows a respin's win plain, then its multiplier, then the whole, and lights the multiplier that comes next.
/// </summary>
public class RivaVurevaDudediReelsAnimation : RespinReelsAnimation
{
    const string Music = "respin_background";

    /// <summary>Plays "play1" to "play5" and "hide".</summary>
    public Animator? mMultiplier;

    /// <summary>Plays "in", "add" and "out"; it holds <see cref="mText"/> and <see cref="mAddMultiplier"/>.</summary>
    public Animator? mWinText;
    public IncreaseText? mText;
    public Label? mAddMultiplier;

    readonly ActionSequence award = new();

    RivaVurevaDudediMachineData Rules => (RivaVurevaDudediMachineData)machineController.machineData;

    /// <summary>
    /// In a respin this would come too early; the award sequence calls the base version itself
    /// after the counting.
    /// </summary>
    public override void PlayWinAwardAnimation()
    {
        if (!State.currentIsRespin) base.PlayWinAwardAnimation();
    }

    // A respin's win has a counter of its own.
    public override void PlaySmallAnimation()
    {
        if (!State.currentIsRespin) base.PlaySmallAnimation();
    }

    public override void PlayFirstRespinBeginAnimation()
    {
        SlotController.Current?.PlayOtherGameMusic(Music);
        ShowNext(1);
    }

    public override void PlayFinishRespinAnimation()
    {
        SlotController.Current?.PlayBaseGameMusic(Music);
        mMultiplier?.Trigger("hide");
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        award.RemoveAll();
        var (win, times) = ((long)State.onceSpinWinCoins, Rules.awardProcess.m);
        if (State.currentIsRespin && win > 0)
        {
            award.Step(1, () =>
            {
                MonoFun.SetText_text(mAddMultiplier, "");
                mText?.SetTo(0, 0);
                // The win already contains the multiplier, so it is divided out first: 600 at 3
                // times counts to 200 here, and Multiply then takes it on to 600.
                mText?.SetTo(win / times, 0.8f);
                mWinText?.Trigger("in");
            });
            if (times > 1) award.Step(1.6f, () => Multiply(times, win));
            award.Step(0.4f, base.PlayWinAwardAnimation, () =>
            {
                mWinText?.Trigger("out");
                // ReCheckAward has already raised respinM: after a win at 3 times this lights
                // "play4", and at the top it stays "play5".
                ShowNext(Rules.respinM);
            });
        }
        // Queued outside the condition, so that a spin without a win ends too.
        award.Step(0, null, process.OnGameEnd);
        award.Play();
    }

    void Multiply(int times, long win)
    {
        MonoFun.SetText_text(mAddMultiplier, $"{times}X");
        mWinText?.Trigger("add");
        AudioManager.Instance.PlayEffectAudio("multi");
        mText?.SetTo(win, 1);
    }

    void ShowNext(int times)
    {
        AudioManager.Instance.PlayEffectAudio($"Bet{times}");
        mMultiplier?.Trigger($"play{times}");
    }
}
