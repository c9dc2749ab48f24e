/*
 * Spins the machine's data without a game around it, checking when the small machine grants free
 * spins and how sevens raise the multiplier. The spins build on each other, so their order
 * matters.
 */
using Themes.Classic;

namespace Themes.Tests.Classic;

public sealed class ZevuravUvo7Tests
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

        // The first free spin changes to their strips.
        data.Spin("*;*;*;*;*");
        var before = data.jackpotValue;
        data.Spin($"{Stack};{Stack};Bar1;Bar1;Bar1");
        // Two full stacks are six sevens; the range leaves room for up to three more.
        Assert.InRange(data.jackpotValue - before, 6, 9);
        // A count of 10 gives a multiplier of 3.
        Assert.Equal(1 + data.jackpotValue / 5, data.awardProcess.m);

        data.Spin(Hammers);
        Assert.Equal(granted + Granted(), machine.State.totalFreespinTime);
        Assert.Equal(data.GetJackpotValueByMultipler(data.multiplerValue), data.jackpotValue);

        int Granted() => (int)data.freespinTimesDataSwitch.machineData.awardResult.v;
    }
}
