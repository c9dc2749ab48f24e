/*
 * Takes the bet to the maximum at a click, with sound and sparkle through BetText.ToTheTop. It is
 * hidden if the ultra bet is open at creation, or once OnShowUltraBetTipMsg comes.
 */
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>Gives its place to the <see cref="UltraBetButton"/> while that bet is open.</summary>
public class BetMaxButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanRise();

    protected override void Created()
    {
        base.Created();
        Node.ActiveSelf = !UltraBetManager.Instance.IsOpenUltraBet();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnHideMaxButton);
        OnClick(() =>
        {
            var bets = BetConfig.GetInstance();
            // A bet already at the highest index is left alone, without sound.
            if (bets.GetMaxIndexForCurrentLevel() != bets.GetCurrentBetIndex())
                BetText.ToTheTop(Stage, () => bets.MaximumBetting());
        });
    }

    void OnHideMaxButton() => Node.ActiveSelf = false;
}
