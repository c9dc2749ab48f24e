/*
 * Tests a machine whose hammers open a small machine that grants free spins. The first test forces
 * results on the data alone and checks the sums of spins, multiplier and jackpot. Play then takes
 * the whole game through a jackpot of sevens, the hammers and the free spins, with a picture at
 * each stage.
 */
using Game.Slots.Panels;
using Themes.ZevuravUvo7;

namespace Themes.Tests.ZevuravUvo7;

public sealed class ZevuravUvo7Story : StoryTest
{
    const string Hammers = "Hammer;*;Hammer;*;Hammer", Stack = "Seven,Seven,Seven";

    [Fact]
    public void The_small_machine_grants_its_spins_once_and_sevens_multiply_their_own_spin()
    {
        var machine = Stops.Alone("zevurav-uvo7");
        using var use = machine.Services.Use();
        var data = (ZevuravUvo7MachineData)machine.Data.Spin(Hammers);
        var granted = Granted();
        Assert.Equal(granted, machine.State.leftFreespinTime);

        // Read before the sevens fall, since their own spin must already count one more: if it was
        // 2, that spin's m is 3.
        var first = (int)data.multiplerValue;
        data.Spin($"{Stack};{Stack};Bar1;Bar1;Bar1");
        Assert.Equal(first + 1, data.awardProcess.m);

        data.Spin(Hammers);
        // The local still holds the first grant while Granted() now reads the second, so 5 and
        // then 8 would have to make 13.
        Assert.Equal(granted + Granted(), machine.State.totalFreespinTime);
        Assert.Equal(data.GetJackpotValueByMultipler(data.multiplerValue), data.jackpotValue);

        int Granted() => (int)data.freespinTimesDataSwitch.machineData.awardResult.v;
    }

    protected override void Play(PlayedGame game)
    {
        game.Enter("ZevuravUvo7");
        game.Picture("at rest");
        var machine = (ZevuravUvo7MachineController)game.Machine.machineController;
        var data = (ZevuravUvo7MachineData)machine.machineData;

        // The result has to be set before StartSpin, which plays it.
        data.Next($"{Stack};{Stack};Bar1;Seven;Bar1");
        game.StartSpin();
        game.Until(() => machine.State == Game.Slots.Runtime.GameState.READY);
        game.Wait(2);
        game.Picture("sevens");
        game.Wait(5);
        game.Picture("ladder");
        game.Meet<JackpotWinDialog>();
        game.Wait(4.5);
        game.Picture("jackpot");

        game.FinishSpin();
        data.Next(Hammers);
        game.StartSpin();
        game.Wait(2.6);
        game.Picture("tension");
        game.FinishSpin(() => game.Shows("Frame/Banner"));
        game.Wait(3);
        game.Picture("banner");
        game.Meet<ZevuravUvo7FreespinStartDialog>();
        game.Wait(3.2);
        game.Picture("small machine");
        // Stops at rest with one free spin to go, so that the panel's number can be compared with
        // the data before the feature ends.
        game.FinishSpin(() => game.Machine is { leftFreespinTime: 1, spinning: false });
        game.Picture("gauge");
        Assert.Equal(data.jackpotValue, machine.awardPanel!.currentValue);
        game.FinishSpin();
        game.Click("BottomBar/BtnInfo");
        game.Meet("PaytableDialog");
    }
}
