/*
 * Labels the wedges of the wheel by the sign of their value, and after a turn leads on to the
 * dialog or announcement that the result calls for.
 */
namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>The big wheel: bets, free spins, or the respin for a jackpot.</summary>
public class ZovuzEduVidoVevadBonusGame : WheelBonusGame
{
    public override void ChangeText(Label text, double v)
    {
        if (v >= 0) text.Text = $"X{v}";
        else if (v == -1) text.Write("FIZZ", "1f964");
        else text.Write($"{-v} FREE", "1f39f-fe0f");
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        this.After(1.5, () =>
        {
            // A result of −1 or 0 has nothing to announce here and ends the game at once.
            if (bonusAward.vs > 0) ShowBonusCashDialog();
            else if (bonusAward.vs < -1) this.AnnounceFreespins(-bonusAward.vs, OnGameEnd);
            else OnGameEnd();
        });
    }
}
