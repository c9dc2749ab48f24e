/*
 * Stands in front of two child games, the wheel first and the bags second, and passes calls to the
 * one that the award's t selects. The award must therefore exist before the game is entered or
 * ended.
 */
namespace Themes.Wheels.RodaVudez;

/// <summary>Hands each bonus to the wheel or to the money bags, which credit it themselves.</summary>
public class RodaVudezBonusGame : BonusGame
{
    public RodaVudezBonusAward bonusAward => (RodaVudezBonusAward)GetBonusGameAward()!;

    BonusGame Playing => childrenGames[bonusAward.t == 0 ? 0 : 1];

    /// <summary>
    /// Prepares both children, since either may be the one a later award calls for.
    /// </summary>
    public override void TranIn() => childrenGames.ForEach(static game => game.TranIn());

    public override void PlayWinBonusGameAnimation(GameCallback? callBack) =>
        Playing.PlayWinBonusGameAnimation(callBack);

    public override void OnEnterGame()
    {
        // Handed over before the child starts, so that the child's end reaches whoever waits on
        // this game.
        Playing.OnGameOver = OnGameOver;
        Playing.OnEnterGame();
    }

    public override bool HidesSpinButton => true;

    public override void OnGameEnd() => Playing.OnGameEnd();

    public override void SetJackpotText(int jackpotIndex, long target, float rollingupDuration) =>
        childrenGames[0].SetJackpotText(jackpotIndex, target, rollingupDuration);
}
