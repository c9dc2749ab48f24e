namespace Themes.Wheels;

/// <summary>The ship's wheel: one turn, and a dialog for what it has won.</summary>
public class RadudEzuvedadivBonusGame : WheelBonusGame
{
    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        var reels = machineController.reelsAnimation;
        this.After(reels.GetIsPlayOneLineStartOnBonus() ? 4 : 2, () =>
        {
            callBack?.Invoke();
            this.After(2, reels.Stop);
        });
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        this.After(1.2, bonusAward.vs > 0 ? ShowBonusCashDialog : OnGameEnd);
    }
}
