/*
 * Counts a spin label up to the number the season holds, with sound. RefreshUI sets the starting
 * number, and RollUp tweens from it to Held. Hush ends the sound, both when the roll finishes and
 * when the component goes.
 */
using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>The player's lucky spins on a label. It can start lower, and roll up to them.</summary>
public sealed class LuckySpinText : Component
{
    int mLuckySpinNum;
    bool _rolling;

    static int Held => BrixaCardGameManager.Instance.Season.LuckySpinNum;

    public void RefreshUI(int luckySpinNum) =>
        Node.Write("", AlbumViews.Spins(mLuckySpinNum = luckySpinNum, "LUCKY SPIN"));

    public void RollUp()
    {
        if (_rolling || mLuckySpinNum >= Held) return;
        _rolling = true;
        AudioEntity.Instance.PlayRollUp1Effect(0.5f);
        Tween.Run((float)mLuckySpinNum, Held, 1, spins => RefreshUI((int)spins), owner: this).Then(() =>
        {
            Hush();
            // Held is read afresh, so the label ends on the current number even if that changed
            // during the roll.
            RefreshUI(Held);
            AudioEntity.Instance.PlayRollEnd1Effect();
        });
    }

    protected override void Gone() => Hush();

    void Hush()
    {
        if (_rolling) AudioEntity.Instance.StopRollUp1Effect();
        _rolling = false;
    }
}
