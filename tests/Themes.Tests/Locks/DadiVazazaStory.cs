/*
 * Plays the DadiVazaza machine through the usual story, then through one prepared spin. The stored
 * meter and its bets are written before the machine is entered, so that four coins both fill the
 * meter and earn a respin. The spin is then followed in stages: the bonus game with its cash
 * dialog, the respin, and the end.
 */
using Game.Slots.Data;
using Game.Slots.Panels;
using Support;
using Support.Machines;
using Themes.Locks;

namespace Themes.Tests.Locks;

/// <summary>
/// Besides the usual: four coins at a meter of 178 open the pick first, at the bets that have filled it, and respin
/// afterwards.
/// </summary>
public sealed class DadiVazazaStory() : MachineStory("DadiVazaza")
{
    protected override void Play(PlayedGame game)
    {
        base.Play(game);
        var store = SlotServices.Current.Store;
        // The meter and the record of its bets are two stored values that must agree: 178 coins
        // for 178,000,000 make 1,000,000 a coin.
        store.SetLong(DadiVazazaMachineData.DadiVazazaData, 178);
        store.SetStringEncrypt(DadiVazazaMachineData.DadiVazazaData + "Bets",
            """{"spinCount":178,"totalSpent":178000000}""");
        game.Enter(Name);
        SlotServices.Current.ThrownAway = 0;
        var machine = game.Machine.machineController;
        // Reels 0 and 2 carry two coins apiece, which makes the four that call for a respin.
        Stops.Always("Coin,Coin,*; Ace,*,*; Coin,Coin,*; Ace,*,*; Ace,*,*");
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.Count > 0 && game.Machine.IsInBonusGame);
        Assert.NotNull(game.Meet<BonusCashDialog>());
        Assert.Equal(0, store.GetLong(DadiVazazaMachineData.DadiVazazaData));
        // The refresh is sent while the bonus is open; the jackpot text must still aim at the win
        // reckoned from BonusBet, not from the current bet.
        game.Stage.Bus.Send(JackpotData.JackpotRefresh);
        var (pick, data) = (machine.bonusGame!, machine.machineData);
        Assert.NotEqual(game.Machine.currentBetNumber, data.BonusBet);
        Assert.Equal(Math.Round(data.GetBonusGameWin()),
            pick.jackpotText[((JackpotBonusAward)pick.GetBonusGameAward()!).j].target);

        // The respin may start only once the bonus is over, so this wait passes through the whole
        // pick.
        Assert.True(game.FinishSpin(() => game.Machine.currentIsRespin));
        foreach (var (wait, title) in new[] { (1.4, "the ground shakes"), (0.8, "respin"), (1.6, "held reels") })
        {
            game.Wait(wait);
            game.Picture(title);
        }
        // Reels 0 and 2 hold the coins and stand still, so the running order has just the other
        // three.
        Assert.Equal([1, 3, 4], machine.reelRunningSequence.Select(reel => reel.IndexOfDisplay));
        game.FinishSpin();
    }
}
