using Game.Account;
using Game.Slots.Data;
using Game.Slots.Respins;
using Support;
using Support.Machines;
using Themes.Links;

namespace Themes.Tests.Links;

/// <summary>Besides the usual: two dolls, each of which hands play to the small machine and gets it back.</summary>
public sealed class RuraZadavaStory() : MachineStory("RuraZadava")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var main = (LockIndepRepinController)game.Machine.machineController;
        main.machineData.Next("Prize,Prize,*; Prize,Prize,*; Prize,Prize,*");
        game.StartSpin();
        Assert.True(game.FinishSpin(() => main.IsGrid));
        var (before, bet) = (game.Coins, game.Machine.currentBetNumber);
        var cells = ((LinkMachineData)main.machineData).LinkAward.its.Values.ToList();
        (cells[0].i, cells[1].i) = (-RuraZadavaFeatureMachineData.StrewnWilds, -RuraZadavaFeatureMachineData.HeldSides);
        for (var doll = 1; doll <= 2; doll++)
        {
            game.Machine.autoRun = doll == 1;
            Assert.True(game.FinishSpin(() => game.Machine.machineController is DiziRedaduMachineController));
            // The respins' last dialog is to count it.
            Assert.NotEqual(0, ComingCoins.Current.ComingWin);
            game.Wait(0.7);
            game.Picture($"doll {doll}");
            Assert.True(game.FinishSpin(() => game.Machine.machineController == main));
        }
        // The win's tier is that of the dolls and the coins together.
        Assert.True(game.FinishSpin(() => !main.IsGrid));
        var total = main.featureGame!.awardInfo.v;
        Assert.Equal(game.Coins - before, total, 20.0);
        game.FinishSpin();
        Assert.Equal(total >= bet * main.machineData.machineSubConfig.bigAnimationTag, game.Machine.isBigwin);
        base.Play(game);
    }
}
