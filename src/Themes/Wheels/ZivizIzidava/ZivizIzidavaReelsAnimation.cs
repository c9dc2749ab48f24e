/*
 * Replaces the usual win animations in a free spin that has a multiplier above 1 and a win. The
 * three overrides for small, big and award animations then do nothing, and PlayPostAwardAnimation
 * tells the win as a sequence of steps instead. Either way that sequence ends the process.
 */
using Engine.Animation;

namespace Themes.Wheels.ZivizIzidava;

/// <summary>A multiplied win shows first as it is, and then grows.</summary>
public class ZivizIzidavaReelsAnimation : ReelsAnimation
{
    public Animator? mTextPanel;
    public IncreaseText? mText;

    readonly ActionSequence award = new();

    int Multiplier => machineController.machineData.awardProcess.m;

    bool Multiplied => State.currentIsFreespin && Multiplier > 1 && State.hasWincoins;

    public override void PlaySmallAnimation()
    {
        if (!Multiplied) base.PlaySmallAnimation();
    }

    public override void PlayBigAnimation()
    {
        if (!Multiplied) base.PlayBigAnimation();
    }

    public override void PlayWinAwardAnimation()
    {
        if (!Multiplied) base.PlayWinAwardAnimation();
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        award.RemoveAll();
        if (Multiplied)
        {
            // The win is read once, so that the later steps show the same amount.
            var (win, sounds) = ((long)State.onceSpinWinCoins, AudioEntity.Instance);
            award.Step(0.9f, () =>
            {
                sounds.PlayEffect("FreespinCoinsShow");
                mTextPanel!.Trigger("in");
                // The win already holds the multiplier: 500 at 5 shows as 100 at once, and the
                // next step rolls it up to 500.
                mText!.SetTo(win / Multiplier, 0);
            });
            award.Step(1.8f, () =>
            {
                sounds.PlayEffect("FreespinAddCoins");
                Stage.Bus.Send(ZivizIzidavaFreespinPanel.OnZivizIzidavaHitCoinsMsg);
                mText!.SetTo(win, 1.2f);
            });
            award.Step(0.3f, () => mTextPanel!.Trigger("out"), PlayChangeWinTextAnimation);
        }
        // Added with or without a multiplied win, because the process goes on only through
        // OnGameEnd.
        award.Step(0, null, process.OnGameEnd);
        award.Play();
    }
}
