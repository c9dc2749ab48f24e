namespace Themes.Wheels.VovizAdar;

/// <summary>The wheels have shown the free spins long enough: their dialog comes at once.</summary>
public class VovizAdarFreeSpinGame : FreespinGame
{
    public override void PlayWinFreespinAnimation(GameCallback? callBack) => callBack?.Invoke();
}
