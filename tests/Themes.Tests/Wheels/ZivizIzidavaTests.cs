/*
 * Plays a wheel bonus up to its three doors, taps one after another and checks that the first tap
 * alone sets the free spins.
 */
using Themes.Wheels.ZivizIzidava;

namespace Themes.Tests.Wheels;

public sealed class ZivizIzidavaTests
{
    [Fact]
    public void Only_the_first_door_counts() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("ZivizIzidava");
        var machine = game.Machine.machineController;
        machine.machineData.Next("Key,Key,*;Key,Key,*;Key,Key,*");
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs is [.., ZivizIzidavaSelectBonusDialog]);
        var (doors, award) = ((ZivizIzidavaSelectBonusDialog)game.Dialogs[^1],
            ((ZivizIzidavaBonusData)machine.machineData.bonusGameData!).Award);
        // Door 1 comes first, so fc[1] is the number to expect; the tap on door 0 and the direct
        // Select(2) must change nothing.
        doors.selectButtons[1].OnClickGetCoins();
        doors.selectButtons[0].OnClickGetCoins();
        ((ZivizIzidavaBonusGame)machine.bonusGame!).Select(2);
        game.FinishSpin(() => game.Machine.currentIsFreespin);
        Assert.Equal((award.fc[1], 0.0), (game.Machine.totalFreespinTime, award.v));
    });
}
