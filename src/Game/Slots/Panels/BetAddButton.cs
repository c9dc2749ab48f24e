/*
 * Asks BetConfig for the next bet at a click; the callback's flag chooses between the sparkle with
 * its sound and the plain step sound.
 */
using Game.Audio;
using Game.Slots.Data;

namespace Game.Slots.Panels;

public class BetAddButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanRise();

    protected override void Created()
    {
        base.Created();
        OnClick(() => BetConfig.GetInstance().NextBetting(top =>
        {
            if (top) BetText.ToTheTop(Stage, static () => { });
            else AudioManager.Instance.PlayEffectAudio("Bet+");
        }));
    }
}
