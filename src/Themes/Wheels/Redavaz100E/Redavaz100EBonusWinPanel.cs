/*
 * Rolls the total up as the game reports each shot's coins, starting again from 0 when the bonus
 * is entered.
 */
namespace Themes.Wheels.Redavaz100E;

/// <summary>Adds up what the shots have won.</summary>
public class Redavaz100EBonusWinPanel : PlayAnimatorMono
{
    [Child("Text")] IncreaseText mIncreaseText = null!;

    public void OnEnterBonusGame() => mIncreaseText.SetTo(0, 0);

    public void AddBalanceNumber(long coins)
    {
        mIncreaseText.Add(coins, 1);
        PlayAnimation("add");
    }
}
