/*
 * Brings up the ladder panel when free spins are won and, if the same spin also won a jackpot,
 * adds that jackpot's coins as a line of the dialog.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>The ladder's panel takes the cauldron's place while they run.</summary>
public sealed class VovoduvUvedodaFreespinGame : FreespinGame
{
    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        ((VovoduvUvedodaReelsAnimation)Reels).ShowLadder(true);
        var data = machineController.machineData;
        showFirstWinFreespin(dialog =>
        {
            // Without a jackpot line the dialog keeps its text.
            if (data.awardResult.GetJackpotWinAwardPayLine() is not { } line) return;
            var coins = Utilities.ThousandSeparatorNumber(data.GetJackpotAwardCoins_test(line.jackpotIndex));
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/ContentPanel/Line", $"AND {coins} COINS");
        }, endCallback);
    }
}
