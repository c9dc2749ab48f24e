/*
 * Writes each pool times the multiplier last given to SetMulUp, which redraws the texts at once;
 * at 1, or without a room, the base writes them.
 */
namespace Themes.Wheels.VidudurAridiZavor;

/// <summary>Shows the pools multiplied while the bonus game's turn is.</summary>
public class VidudurAridiZavorOnJackpotProcess : OnJackpotProcess
{
    float mul_up = 1;

    public void SetMulUp(float up)
    {
        mul_up = up;
        SetJackpotText();
    }

    public override void SetJackpotText()
    {
        if (mul_up == 1 || jackpotRoom is not { } room)
        {
            base.SetJackpotText();
            return;
        }
        // Multiplied as double, since a float keeps only about seven digits of a large pool.
        for (var i = 0; i < jackpotText.Count; i++)
            SetGameJackpotText(i, (long)(room.GetPoolCoins_WithoutCoins(i, Coins, Bet) * (double)mul_up), 1);
    }
}
