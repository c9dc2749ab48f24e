namespace Themes.Classic;

public class ZevuravUvo7MachineController : MachineController
{
    // What the machine's pieces tell each other, and the words of its sign.
    public const string PlayAwardStateType = "PlayAwardStateType", FreeSpinGameEnd = "ZevuravUvo7FreeSpinGameEnd",
        TotalBetAnimation = "TotalBetAnimation", JackpotEndFreespinIN = "JackpotEndFreespinIN";

    public const string YouReOnFire = "YouReOnFire", BigReel = "BigReel", YouRock = "YouRock", FreeGames = "FreeGames",
        Normal = "normal";

    public ZevuravUvo7AwardPanel? awardPanel;

    public override void OnAllReelsStop()
    {
        reelsAnimation.StopAllSymbolAnimation();
        base.OnAllReelsStop();
    }
}
