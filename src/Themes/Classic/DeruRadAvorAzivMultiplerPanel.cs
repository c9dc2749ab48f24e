/*
 * Shows a win at its plain amount, then counts it up to the multiplied one;
 * DeruRadAvorAzivReelsAnimation calls InitWinCoins, PlayHitAnimation and ResetCoins in that order.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>The multiplier of free spins, over the win that it is about to strike.</summary>
public class DeruRadAvorAzivMultiplerPanel : PlayAnimatorMono
{
    public Animator? Coins;
    public IncreaseText? CoinsText;

    public void InitWinCoins(long coins)
    {
        MonoFun.SetSceneObject_Active(Coins?.Node, true);
        CoinsText?.SetTo(coins, 1);
    }

    public void ResetCoins()
    {
        // Back to zero before hiding, so the next win doesn't count from the old amount.
        CoinsText?.SetTo(0, 0);
        MonoFun.SetSceneObject_Active(Coins?.Node, false);
    }

    public void PlayHitAnimation(long coins)
    {
        PlayAnimation("play");
        this.After(0.1, () =>
        {
            Coins?.Trigger("play");
            CoinsText?.SetTo(coins, 1.5f);
        });
    }

    public void PlayRefreshAnimation() => PlayAnimation("in");
}
