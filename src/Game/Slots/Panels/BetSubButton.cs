/*
 * Plays its sound and asks BetConfig for the previous bet at a click; CanFall decides whether the
 * button is useful.
 */
using Game.Audio;
using Game.Slots.Data;

namespace Game.Slots.Panels;

public class BetSubButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanFall();

    protected override void Created()
    {
        base.Created();
        OnClick(static () =>
        {
            AudioManager.Instance.PlayEffectAudio("Bet-");
            BetConfig.GetInstance().PrevBetting();
        });
    }
}
